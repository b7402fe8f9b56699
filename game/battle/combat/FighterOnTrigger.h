#pragma once

#include "game/battle/units/UnitManager.h"

/// Makes the player's plane crash into land and sea, also when it was too fast to touch them.
class FighterOnTrigger : public engine::Component {
public:
    bool AntiPenetration = true;  // also finds what a fast plane has passed through between two frames

    /// Lets the plane crash, and tells the room's server until that answers.
    void ApplyDamage();

    void OnCreated() override;
    void OnDisabled() override { _lastPosition = {}; }
    void Update() override;
    void OnContactEnter(const engine::Contact& other) override;

private:
    bool RaycastCheck();
    void HitGround() const;

    float _minY = 0;
    engine::Ref<UnitManager> _unitManager;
    engine::Vector3 _lastPosition;  // of the plane in the last frame; zero when there was none
    RoomTable _applyDamageParameters;
    int _uniqIndex = 0;
};
