/*
 * Rolls the plane upright once the player eases off, and keeps the nose where it points. A start
 * goes through Prepare, which only lets one call pass, to Running, which goes on until the roll is
 * nearly gone, whatever the input does meanwhile. While a TutorialController exists, LevelNose
 * also brings the nose to the horizon when the stick rests.
 */
#include "game/battle/flight/PlayerBalanceKeeper.h"

#include <cmath>
#include <utility>

#include "engine/maths/Maths.h"
#include "engine/scene/Time.h"
#include "game/battle/tutorial/TutorialController.h"

using namespace engine;

void PlayerBalanceKeeper::AutoKeepBalance(const Vector3& input) {
    if (TutorialController::Exist()) LevelNose(input);
    switch (_state) {
        case KeepBalanceState::None:
            if (NeedAdjustBalance(input)) _state = KeepBalanceState::Prepare;
            break;
        case KeepBalanceState::Prepare:
            _state = KeepBalanceState::Running;
            break;
        case KeepBalanceState::Running:
            Level();
            break;
    }
}

bool PlayerBalanceKeeper::NeedAdjustBalance(const Vector3& input) {
    constexpr int LookEach = 10;
    constexpr float MostRoll = 5, NearVertical = 45, TurnsX = 0.25f, TurnsY = 0.15f;
    // Stored even when the method returns early, so that last is the input of the call before and
    // not of ten calls ago.
    const Vector3 last = std::exchange(_lastInput, input);
    if (++_calls < LookEach) return false;
    _calls = 0;
    const float fromUp = Vector3::Angle(_plane->Forward(), Vector3::Up);
    if (fromUp <= NearVertical || fromUp >= 180 - NearVertical || Roll() <= MostRoll) return false;
    // True when the input moves back towards 0 from either side: 0.3 to 0.2 gives 0.03, while 0.2
    // to 0.3 gives -0.02.
    const auto isReleased = [](float before, float now) { return before * (before - now) > 0; };
    return std::abs(input.x) < TurnsX || std::abs(input.y) < TurnsY || isReleased(last.x, input.x) ||
           isReleased(last.y, input.y);
}

void PlayerBalanceKeeper::Level() {
    constexpr float IsLevel = 0.1f;
    if (Roll() < IsLevel) {
        _state = KeepBalanceState::None;
        return;
    }
    // This keeps the direction of the nose, so the turn towards it takes away roll alone.
    const Quaternion level = Quaternion::LookRotation(_plane->Forward());
    _plane->SetRotation(Quaternion::RotateTowards(_plane->Rotation(), level,
                                                  Time::SmoothDelta() * CalcRotateSpeedToKeepBalance()));
}

/// Beginners let go of the stick while they read, wherever the plane is heading.
void PlayerBalanceKeeper::LevelNose(const Vector3& input) {
    constexpr float Resting = 0.03f, Patience = 1, Length = 1;
    const bool isSteered = std::abs(input.x) > Resting || std::abs(input.y) > Resting;
    _restsFor = isSteered ? 0 : _restsFor + Time::Delta();
    if (_restsFor < Patience) {
        _noseSpeed = 0;
        return;
    }
    const Vector3 now = _plane->Forward();
    const float pitch = DeltaAngle(0, _plane->Angles().x);
    // SmoothDamp only supplies the pace: the difference from pitch is how many degrees the nose
    // may turn in this frame.
    const float next = SmoothDamp(pitch, 0, _noseSpeed, Length, Time::SmoothDelta());
    const Quaternion level = Quaternion::FromTo(now, {now.x, 0, now.z}) * _plane->Rotation();
    _plane->SetRotation(Quaternion::RotateTowards(_plane->Rotation(), level, std::abs(next - pitch)));
}

float PlayerBalanceKeeper::Roll() const { return std::abs(DeltaAngle(0, _plane->Angles().z)); }

float PlayerBalanceKeeper::CalcRotateSpeedToKeepBalance() const {
    // A roll of 60 is undone at 40 degrees a second, 30 at 30 and 10 at 15; the floor of 15 keeps
    // the end from dragging on.
    const float roll = Roll();
    return roll > 40 ? 40 : roll > 20 ? roll : 15;
}
