#pragma once

#include "engine/ui/Image.h"
#include "game/battle/net/RoomTable.h"

/// Lights up the edges of the screen when a missile hits the player. It follows the real time.
class MissileDamageEffect : public engine::Component {
public:
    void OnEnabled() override;

    void Enable();

private:
    void OnUnitDecreaseHP(const RoomTable& table);
    engine::Routine Flash();
    void SetAlpha(float alpha);

    engine::Ref<engine::Image> _image;
};
