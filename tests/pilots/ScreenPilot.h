#pragma once

#include <deque>

#include "game/battle/flight/TouchJoyStick.h"
#include "game/battle/hud/HUDPage.h"
#include "game/battle/units/BattlefieldUnitsMgr.h"
#include "game/battle/units/PlayerPlaneAction.h"

/// Plays battles with average hands. He knows what the screen shows, learns of it late, and flies with the
/// HUD's own controls.
class ScreenPilot : public engine::Component {
public:
    void Update() override;

private:
    /// Where a target is, seen from the cockpit. Angles are degrees to the right and up.
    struct Sight {
        double time;
        engine::Vector2 aim;  // to where bullets would meet it
        float distance;
    };
    bool CanPlay();
    void LetGo();

    void Look();
    void ChooseTarget();
    float Appeal(const UnitManager& unit) const;
    engine::Vector2 AnglesTo(const engine::Vector3& place) const;

    void Steer(const Sight& seen);
    /// For a new run at a target on the ground, he first has to get away from it.
    bool IsLeaving(const Sight& seen);
    bool IsLandAhead() const;
    void MoveStick(const engine::Vector2& push);
    void FireCannon(const Sight& seen);
    void FireMissile();
    void Hurry(const Sight& seen);
    void Evade();

    void Hold(const char* key, bool isHeld);
    void Tap(const char* key);

    engine::Ref<HUDPage> _hud;
    engine::Ref<PlayerPlaneAction> _plane;
    engine::Ref<UnitManager> _target;
    std::deque<Sight> _sights;  // the first one is what he knows
    std::vector<engine::Text> _held;
    bool _isFingerDown = false;
    float _lead = 1;  // how well he judges it in this burst
    double _nextChoice = 0;
    double _pullUpUntil = 0;
    bool _isLeaving = false;
    double _burstStart = 0;
    double _nextMissile = 0;
    double _alarmSince = 0;  // 0 while none is heard
};
