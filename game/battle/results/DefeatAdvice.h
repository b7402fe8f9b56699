#pragma once

#include "game/battle/net/RoomTable.h"
#include "game/common/MonoSingleton.h"

/// Notes what hurts the player in a battle, and says after a defeat what would have helped.
class DefeatAdvice : public MonoSingletonAC<DefeatAdvice> {
public:
    /// At least one text, the most useful one first.
    std::vector<engine::Text> Get() const;

protected:
    void Construct() override;

private:
    void OnHit(const RoomTable& table);

    float _damage = 0;
    float _missileDamage = 0;
    bool _hasCrashed = false;
};
