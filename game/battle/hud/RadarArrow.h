#pragma once

#include "game/battle/hud/ArrowBehaviour.h"
#include "game/battle/units/UnitManager.h"

/// Points at a unit that is out of sight: green for friends, red for enemies. Those that matter have an icon.
class RadarArrow : public ArrowBehaviour {
public:
    engine::Ref<engine::Image> Fill;  // over ArrowSprite, which is darker and lets no sky shine through
    engine::Ref<engine::Image> IconSprite;
    float DistanceModule = 1;  // how much wider than usual the ring is

    void SetUpRadarArrow(UnitManager* unit);
    /// Points at the unit again. False when the unit is dead.
    bool FollowUnit();

private:
    void SetIcon(const engine::Text& icon);
    void SlideTo(float radius);

    engine::Ref<UnitManager> _unit;
    float _radiusVelocity = 0;
};
