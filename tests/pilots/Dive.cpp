/*
 * Finds by bisection how long a pilot may hesitate after the crash warning. Each attempt is a new
 * dive with a new plane: push until the warning, wait, pull up, and see whether the plane lives.
 */
#include "tests/pilots/Dive.h"

#include "engine/core/Error.h"
#include "engine/data/Format.h"
#include "engine/physics/Collider.h"
#include "game/battle/flight/CrashForecast.h"
#include "game/battle/flight/FlightAcceleration.h"
#include "game/battle/net/CloudContainer.h"
#include "tests/game/battle/EmptyBattlefield.h"

using namespace engine;

Dive::Dive(const Text& planeCode) : _planeCode(planeCode) {
    // With the manager switched off, the stick's output is what Push sets.
    OpenEmptyBattlefield(_engine)->Get<ControlInputMgr>()->SetEnabled(false);
    Scenes::FindObject("Sea")->Add<MeshCollider>();
}

float Dive::TimeToReact(float height, float angle, float push) {
    _height = height, _angle = angle, _push = push;
    float enough = 0, tooLong = 5;
    // Six dives narrow 5 seconds to 5/64, about 0.08. The result is the longest time survived, or
    // 0 if none was, and stays below 5.
    while (tooLong - enough > 0.1f) {
        const float middle = (enough + tooLong) / 2;
        (Survives(middle) ? enough : tooLong) = middle;
    }
    return enough;
}

bool Dive::Survives(float secondsToReact) {
    Begin();
    Push(_push);
    // The HUD looks ten times a second.
    for (int frame = 0; frame % 6 != 0 || !CrashForecast::WillCrash(*_plane); ++frame) {
        _engine.Step(FrameTime);
        // A plane lost before any warning leaves no time to measure.
        if (!_plane->IsAlive())
            throw Error(Format("{0} was not warned: {1} m, {2} degrees", _planeCode, _height, _angle));
    }
    for (float time = 0; time < secondsToReact && _plane->IsAlive(); time += FrameTime)
        _engine.Step(FrameTime);
    // Full stick up, held until the nose no longer points down.
    Push(-1);
    while (_plane->IsAlive() && _plane->Object()->Forward().y < 0) _engine.Step(FrameTime);
    return _plane->IsAlive();
}

void Dive::Begin() {
    if (_plane) _plane->Object()->DestroyNow();
    Game::CloudContainer().CreatePlayerPlane(_planeCode, "C1", "M1", {0, _height, 0}, {_angle, 0, 0}, 2);
    _plane = dynamic_cast<PlayerPlaneAction*>(BattlefieldUnitsMgr::Inst()->PlayerUnitManager->Action.Get());
}

void Dive::Push(float down) const {
    ControlInputMgr::Inst()->Output = {0, down * FlightAcceleration::maxAcceleration().y};
}
