/*
 * Carries a plane's state through the room in both directions. On the driver's device
 * SerializeState writes what Describe collects; elsewhere it reads a message, and Take puts it
 * into the buffer under the room's time. Update then shows a mirrored plane a little in the past,
 * between two buffered states, or lets it approach the newest one when nothing later is known.
 * Each accepted state also renews the delay that Update steers towards.
 */
#include "game/battle/net/PlaneAgent.h"

#include <cmath>

#include "engine/scene/Time.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/net/NetworkDisplayParams.h"
#include "game/battle/net/PhotonSettings.h"
#include "game/battle/net/PlaneBridge.h"
#include "game/battle/net/RoomClient.h"
#include "game/battle/net/RoomClock.h"
#include "game/common/DataAsset.h"
#include "game/common/Extensions.h"
#include "game/common/TimeEx.h"

using namespace engine;
using Photon::GameRoomMgr;
using Photon::RoomClient;
using Photon::RoomClock;

void PlaneAgent::Update() {
    if (TimeEx::IsPaused() || !IsThere()) return;
    if (IsAlive()) {
        if (IsMirror()) UpdateMirrorState();
        return;
    }
    // The next life begins elsewhere, so old states are useless.
    _bufferedState.Clear();
    _lastPlace.reset();
    // Keeps IsInactive from counting the time the plane was dead as silence of its player.
    _lastDataCommingTime = Time::SinceStart();
}

bool PlaneAgent::IsThere() const {
    return Bridge && Bridge->RootObject() && GameRoomMgr::Inst()->IsInBattle();
}

bool PlaneAgent::IsExtrapolation() const {
    // The counter goes up with each frame spent in FollowNewest and returns to 0 as soon as a
    // later state is known.
    return IsMirror() &&
           _continuousExtrapolationTimes > NetworkDisplayParams::Inst().ContinuousExtrapolationTimes;
}

bool PlaneAgent::IsInactive() const {
    constexpr double CheckInactiveThreshold = 3;
    // Virtual players are never inactive. For others the time is renewed by Take and while the
    // plane is dead.
    return !IsVirtual(ActorNr) && Time::SinceStart() - _lastDataCommingTime > CheckInactiveThreshold;
}

Ref<UnitBridge> PlaneAgent::CreateBridge(UnitHierarchyKeeper* keeper) const {
    return Make<PlaneBridge>(keeper);
}

// ---- the way through the room

void PlaneAgent::SerializeState(Photon::FieldStream& stream, uint32_t sentAt) {
    // A mirror only reads and a plane driven here only writes; the other two combinations leave
    // here with the stream untouched.
    if (!IsThere() || !IsAlive() || stream.IsWriting() == IsMirror()) return;
    Message message = stream.IsWriting() ? Describe() : Message();
    message.Serialize(stream);
    // A late state from an earlier life would drag the plane back to where it died. Both sides
    // compare only the low 8 bits, so a DieCount of 256 travels as 0 and still matches.
    if (!stream.IsWriting() && message.life == static_cast<uint8_t>(DieCount)) Take(message, sentAt);
}

PlaneAgent::Message PlaneAgent::Describe() const {
    // The three values share no bits, so they can be told apart after being combined: active and
    // speeding up gives 0x14 | 0x01 = 0x15.
    constexpr int Active = 0x14, Aerobatic = 0x0A, SpeedUp = 0x01;
    // Needs the bridge that IsThere has checked, and throws std::bad_cast if it is not a
    // PlaneBridge.
    const auto& plane = dynamic_cast<const PlaneBridge&>(*Bridge);
    const int flags = (plane.IsActive() ? Active : 0) | (plane.IsAerobatic() ? Aerobatic : 0) |
                      (plane.IsSpeedUp() ? SpeedUp : 0);
    if (ShowSerializeInfo)
        Log::Info(Format("Position : {0} EulerAngles : {1} flagBit : {2}",
                         Extensions::ToStringExt(plane.Position()),
                         Extensions::ToStringExt(plane.EulerAngles()), flags));
    return {static_cast<uint8_t>(DieCount), plane.Position(), plane.EulerAngles(),
            RoomClient::Inst()->RoundTripTime(), static_cast<uint8_t>(flags)};
}

void PlaneAgent::Take(const Message& message, uint32_t sentAt) {
    // Set before the state is judged, so even one that the buffer refuses counts as a sign of
    // life.
    _lastDataCommingTime = Time::SinceStart();
    // Brings the sender's whole-number stamp onto the clock of ServerTime, with which
    // UpdateMirrorState compares it.
    const double time = RoomClock::ClosestTo(RoomClient::Inst()->ServerTime(), static_cast<int>(sentAt));
    if (_bufferedState.Add({time, message.position, Quaternion::Euler(message.angles), message.ping}))
        CheckNetworkHealth();
}

/// Adapts the delay with which the plane is shown, so that there is nearly always a newer state.
void PlaneAgent::CheckNetworkHealth() {
    const PhotonParams& params = PhotonParams::Inst();
    const int itsPing = _bufferedState.Newest().ping;
    const auto rate = static_cast<float>(PhotonSettings::GetSendRateOnSerialize(itsPing, params));
    // Both round trips are added up in seconds: 60 ms here and 100 ms at the driver give 0.16.
    const float way =
        (static_cast<float>(RoomClient::Inst()->RoundTripTime()) + static_cast<float>(itsPing)) / 1000;
    // The delay covers a fixed base, a share of the interval between two states, and the way. With
    // a base of 0.05, a modulus of 1, a rate of 10 and an unclamped way of 0.16 it is 0.05 + 0.1 +
    // 0.16 = 0.31 seconds. The rate must not be 0.
    _lastInterpolationDelay =
        params.BaseDelay + params.PlayBackModulus / rate + params.PlayBackPingThreshold.Clamp(way);
    // Zero means that no delay has been used yet; the first one is taken at once instead of being
    // approached from 0.
    if (_currentInterpolationDelay == 0) _currentInterpolationDelay = _lastInterpolationDelay;
}

// ---- how a plane is shown that is driven elsewhere

void PlaneAgent::UpdateMirrorState() {
    if (_bufferedState.Count() == 0) return;
    const PhotonParams& params = PhotonParams::Inst();
    _currentInterpolationDelay =
        SmoothDamp(_currentInterpolationDelay, _lastInterpolationDelay, _interpolationDelayVelocity,
                   params.InterpolationDelaySmoothTime, Time::Delta());
    // The moment to be shown: with a server time of 100.0 and a delay of 0.3 it is 99.7.
    const double time = RoomClient::Inst()->ServerTime() - _currentInterpolationDelay;
    if (!_bufferedState.IsKnownAfter(time)) return FollowNewest(time);
    _continuousExtrapolationTimes = 0;
    const auto [position, rotation] = _bufferedState.At(time);
    // The plane moves as it did on its driver's device. What it has missed while nothing arrived, it makes up
    // for bit by bit.
    const Vector3 moved =
        Bridge->Position() + position - std::exchange(_lastPlace, position).value_or(position);
    // The shown place first makes the same step as the states, then closes part of the remaining
    // gap. On one axis, shown at 98 while the states go from 100 to 103, it moves to 101, and a
    // lerp value of 0.1 makes that 101.2. Without a last place the step is zero.
    Bridge->SetPositionAndRotation(Vector3::Lerp(moved, position, params.InterpolationLerpValue), rotation);
}

void PlaneAgent::FollowNewest(double time) {
    ++_continuousExtrapolationTimes;
    // When states arrive again, the distance flown meanwhile must not be added as one step; the
    // lerp closes it gradually.
    _lastPlace.reset();
    const PlaneStates::State& newest = _bufferedState.Newest();
    // The exchange runs whether or not logging is on, and lets each newest state be logged once
    // rather than in every frame.
    if (std::exchange(_lastTimestamp, newest.timestamp) < newest.timestamp && ShowLog)
        Log::Warning(Format("外插 : lastInterpolationDelay : {0:F4} currentInterpolationDelay {1:F4} {2:F4}",
                            _lastInterpolationDelay, _currentInterpolationDelay, time - newest.timestamp));
    // Clamped so that a long frame ends on the newest state and not beyond it: 0.1 seconds with a
    // modulus of 15 would give 1.5.
    const float part = Clamp01(Time::Delta() * PhotonParams::Inst().ExtrapolationLerpModulus);
    Bridge->SetPositionAndRotation(Vector3::Lerp(Bridge->Position(), newest.position, part),
                                   Quaternion::Slerp(Bridge->Rotation(), newest.rotation, part));
}
