/*
 * Keeps a plane's recent states, newest first, and reckons where it was at a given time. Add
 * refuses states that cannot be right, puts the others in front and then removes at most one
 * outlier. At relies on the resulting order, in which timestamps never rise from front to back.
 */
#include "game/battle/net/PlaneStates.h"

#include <algorithm>
#include <cmath>

#include "engine/maths/Maths.h"
#include "game/common/VectorUtils.h"

using namespace engine;

bool PlaneStates::Add(const State& state) {
    if (!IsBelievable(state)) return false;
    // Makes room at place 0; once all 60 places are taken, the oldest state drops out.
    std::shift_right(_states.begin(), _states.end(), 1);
    _states.front() = state;
    _count = std::min(_count + 1, Capacity);
    RemoveSpike();
    return true;
}

bool PlaneStates::IsBelievable(const State& state) const {
    constexpr Vector3 MaxPositionValue{50'000, 10'000, 50'000};
    const Vector3& position = state.position;
    if (!VectorUtils::IsValid(position) || !VectorUtils::IsValid(state.rotation)) return false;
    // With nothing stored there is no newest timestamp to compare with.
    if (_count == 0) return true;
    // Empty states have zeros.
    const bool isEmpty =
        Approximately(position.x, 0) || Approximately(position.y, 0) || Approximately(position.z, 0);
    // Equal timestamps are allowed; At copes with two states that have no time between them.
    return state.timestamp >= Newest().timestamp && !isEmpty &&
           !IsPositionException(position, Vector3::Zero, MaxPositionValue);
}

/// Removes a state that is far from those before and after it.
void PlaneStates::RemoveSpike() {
    constexpr int MinCountForCheckPosition = 5;
    constexpr Vector3 MaxDeltaPositionValue{1000, 1000, 1000};
    // Checking begins with the sixth state.
    if (_count <= MinCountForCheckPosition) return;
    for (int i = 1; i + 1 < _count; ++i) {
        const auto isFarFrom = [&](int other) {
            return IsPositionException(_states[other].position, _states[i].position, MaxDeltaPositionValue);
        };
        // Both neighbours must be far away, so a real jump stays. On one axis 0, 5000, 10 loses
        // the 5000, while 0, 5000, 5010 keeps it. The newest and the oldest state lack a neighbour
        // and are not judged.
        if (!isFarFrom(i - 1) || !isFarFrom(i + 1)) continue;
        std::shift_left(_states.begin() + i, _states.begin() + _count, 1);
        --_count;
        return;
    }
}

bool PlaneStates::IsPositionException(const Vector3& a, const Vector3& b, const Vector3& limit) {
    const Vector3 way = a - b;
    return std::abs(way.x) > limit.x || std::abs(way.y) > limit.y || std::abs(way.z) > limit.z;
}

PlaneStates::Pose PlaneStates::At(double time) const {
    int before = 0;
    while (before + 1 < _count && _states[before].timestamp > time) ++before;
    // The search stops at the first state not later than the time. With stamps 10.2, 10.1 and
    // 10.0, a time of 10.15 stops at 10.1, and the part towards 10.2 is 0.5.
    const State& from = _states[before];
    const State& to = _states[std::max(before - 1, 0)];
    const double length = to.timestamp - from.timestamp;
    // Clamping holds the oldest state for earlier times. For a time after the newest, both states
    // are the same one, the length is 0 and the newest is returned.
    const float part = length > 0.0001 ? Clamp01(static_cast<float>((time - from.timestamp) / length)) : 0.0f;
    return {Vector3::Lerp(from.position, to.position, part),
            Quaternion::Slerp(from.rotation, to.rotation, part)};
}
