#pragma once

#include <deque>

#include "game/battle/combat/CannonRhythm.h"
#include "game/battle/pilots/AIEntity.h"
#include "game/battle/pilots/AIPlaneAction.h"

/// Flies a plane as an average player would: he notices late what his target does, and shoots in bursts.
class AveragePlayer : public engine::Component {
public:
    /// Replaces the plane's pilot, and gives the plane the strength that players have in missions of this
    /// grade.
    void TakeOver(AIPlaneAction* plane, int grade);
    void Update() override;

private:
    struct Sight {
        double time;
        engine::Quaternion aim;  // the direction in which bullets would meet the target
    };
    void Look();
    void Fly() const;
    void FireCannon();
    void FireMissile();

    engine::Ref<AIPlaneAction> _plane;
    engine::Ref<AIEntity> _pilot;
    std::deque<Sight> _seen;  // the first one is what he knows now
    double _burstStart = -10;
    CannonRhythm _cannonRhythm;
    double _lastMissile = -10;
    float _lockedFor = 0;
};
