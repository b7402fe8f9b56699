#pragma once

#include <array>

#include "engine/maths/Quaternion.h"

/// The last states of a plane that is driven elsewhere. Impossible ones are not added.
class PlaneStates {
public:
    static constexpr int Capacity = 60;

    struct State {
        double timestamp = 0;  // seconds of the room's clock
        engine::Vector3 position;
        engine::Quaternion rotation;
        int ping = 0;  // the driver's round trip, in milliseconds

        friend bool operator==(const State&, const State&) = default;
    };
    struct Pose {
        engine::Vector3 position;
        engine::Quaternion rotation;
    };

    /// False when the state is impossible or too old, and was not added.
    bool Add(const State& state);
    void Clear() { _count = 0; }

    int Count() const { return _count; }
    const State& operator[](int place) const { return _states[place]; }  // 0 is the newest one
    const State& Newest() const { return _states.front(); }
    /// Whether there is a state from after that time.
    bool IsKnownAfter(double time) const { return _count > 0 && Newest().timestamp > time; }
    /// Where the plane was at that time; for times before the oldest state, where it was then.
    Pose At(double time) const;

    /// Whether two places are further apart than that, on any axis.
    static bool IsPositionException(const engine::Vector3& a, const engine::Vector3& b,
                                    const engine::Vector3& limit);

private:
    bool IsBelievable(const State& state) const;
    void RemoveSpike();

    std::array<State, Capacity> _states;
    int _count = 0;
};
