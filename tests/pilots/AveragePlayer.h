#pragma once

#include <deque>

#include "game/battle/pilots/AIPlaneAction.h"

/// Flies a plane as an average player would: he sees late what his target does, and shoots in bursts.
class AveragePlayer : public engine::Component {
public:
    /// Takes the plane over from its pilot, and makes it one that a player of that grade's missions has.
    void TakeOver(AIPlaneAction* plane, int grade);
    void Update() override;

private:
    struct Sight {
        double time;
        engine::Quaternion aim;  // to where bullets would meet the target
    };
    void Look();
    void Fly() const;
    void FireCannon();
    void FireMissile();

    engine::Ref<AIPlaneAction> _plane;
    engine::Ref<AIEntity> _pilot;
    std::deque<Sight> _seen;  // the first one is what he knows
    double _burstStart = -10;
    double _lastBullet = -10;
    double _lastMissile = -10;
    float _lockedFor = 0;
};
