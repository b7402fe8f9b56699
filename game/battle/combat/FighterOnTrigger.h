#pragma once

#include "game/battle/units/UnitManager.h"

/// Makes the player's plane crash into land and sea, also when it was too fast to touch them.
class FighterOnTrigger : public engine::Component {
public:
    bool AntiPenetration = true;  // looks at the way between two frames, too

    /// It crashes. The room's server is told until it answers.
    void ApplyDamage();

    void OnCreated() override;
    void OnDisabled() override { _lastPosition = {}; }
    void Update() override;
    void OnContactEnter(const engine::Contact& other) override;

private:
    bool RaycastCheck();
    void Splash() const;

    float _minY = 0;
    engine::Ref<UnitManager> _unitManager;
    engine::Vector3 _lastPosition;  // zero when it was not there
    RoomTable _applyDamageParameters;
    int _uniqIndex = 0;
};
