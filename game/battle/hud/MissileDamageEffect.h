#pragma once

#include "engine/ui/Image.h"
#include "game/battle/net/RoomTable.h"

/// The edges of the screen light up when a missile hits the player. Its times are real ones.
class MissileDamageEffect : public engine::Component {
public:
    void OnEnabled() override;
    void OnDisabled() override;

    void Enable();

private:
    void OnUnitDecreaseHP(const RoomTable& hit);
    engine::Routine Flash();
    void SetAlpha(float alpha);

    engine::Ref<engine::Image> _image;
};
