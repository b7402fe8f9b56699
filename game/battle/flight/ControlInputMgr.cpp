/*
 * Reads the chosen input once per frame into Output, blanks it during the entry film and flips y
 * if the profile says so.
 */
#include "game/battle/flight/ControlInputMgr.h"

#include "game/battle/flight/EnterAnimMgr.h"
#include "game/battle/flight/FlightAcceleration.h"
#include "game/player/LocalUserProfile.h"
#include "game/player/ProfileMgr.h"

using namespace engine;

void ControlInputMgr::Update() {
    // Read even while the film plays, so that stick and tilt keep being updated; only the result
    // is dropped.
    const Vector2 steering = Read();
    Output = EnterAnimMgr::IsPlayingNow() ? Vector2() : steering;
    if (ProfileMgr::LocalUserProfile().IsRevertY()) Output.y = -Output.y;
}

Vector2 ControlInputMgr::Read() {
    if (ProfileMgr::LocalUserProfile().IsControlPad()) {
        if (!JoyStick) JoyStick = Scenes::Find<TouchJoyStick>();
        if (!JoyStick || !JoyStick->IsRunning()) return {};
        JoyStick->Follow();
        return JoyStick->Output;
    }
    FlightAcceleration::OnUpdate();
    const Vector3& tilt = FlightAcceleration::currentAcceleration();
    return {tilt.x, tilt.y};
}
