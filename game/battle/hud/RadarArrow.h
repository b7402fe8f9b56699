#pragma once

#include "engine/ui/GroupOpacity.h"
#include "game/battle/hud/ArrowBehaviour.h"
#include "game/battle/units/UnitManager.h"

/// Points at a unit that is out of sight: green for friends, red for enemies. Those that matter have an icon.
class RadarArrow : public ArrowBehaviour {
public:
    engine::Ref<engine::Image> Fill;  // over ArrowSprite, which is darker and lets no sky shine through
    engine::Ref<engine::Image> IconSprite;
    engine::Ref<engine::GroupOpacity> Group;
    float DistanceModule = 1;  // how much wider than usual the ring is

    void SetUpRadarArrow(UnitManager* unit);
    /// Points at the unit again. False when the unit is dead.
    bool FollowUnit();

    /// Whether the other arrow can go: this one looks the same, stands at nearly the same place, and points
    /// at a nearer unit. Those of other players always stay.
    bool Covers(const RadarArrow& other) const;
    void SetCovered(bool isCovered);

private:
    void SetIcon(const engine::Text& icon);
    void SlideTo(float radius);
    engine::Vector3 Place() const;

    engine::Ref<UnitManager> _unit;
    float _distance = 0;     // of the unit
    bool _isPlayer = false;  // whether the unit is another player's plane
    bool _isCovered = false;
    float _radiusVelocity = 0;
};
