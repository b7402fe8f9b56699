#pragma once

#include <deque>

#include "game/battle/flight/TouchJoyStick.h"
#include "game/battle/hud/HUDPage.h"
#include "game/battle/units/BattlefieldUnitsMgr.h"
#include "game/battle/units/PlayerPlaneAction.h"

/// Plays battles as an average player. He only knows what the screen shows, reacts late, and uses the HUD's
/// own controls.
class ScreenPilot : public engine::Component {
public:
    void Update() override;

private:
    /// The place of a target, seen from the cockpit. Angles are degrees to the right and up.
    struct Sight {
        double time;
        engine::Vector2 aim;  // where bullets would meet it
        float distance;
    };
    bool CanPlay();
    void LetGo();

    void Look();
    void ChooseTarget();
    float Appeal(const UnitManager& unit) const;

    void Steer(const Sight& seen);
    /// Whether he flies away from a target on the ground, to attack it again from further away.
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
    std::deque<Sight> _sights;  // the first one is what he knows now
    std::vector<engine::Text> _held;
    bool _isFingerDown = false;
    float _lead = 1;  // how well he estimates the target's way in this burst
    double _nextChoice = 0;
    double _pullUpUntil = 0;
    bool _isLeaving = false;
    double _burstStart = 0;
    double _nextMissile = 0;
    double _nextSpeed = 0;
    double _alarmSince = 0;  // 0 while there is no alarm
};
