#pragma once

#include <array>

#include "engine/maths/Quaternion.h"

/// What was last told of a plane that is driven elsewhere. What cannot be true is not believed.
class PlaneStates {
public:
    static constexpr int Capacity = 60;

    struct State {
        double timestamp = 0;  // by the room's clock, in seconds
        engine::Vector3 position;
        engine::Quaternion rotation;
        int ping = 0;  // of the driver, in milliseconds

        friend bool operator==(const State&, const State&) = default;
    };
    struct Pose {
        engine::Vector3 position;
        engine::Quaternion rotation;
    };

    /// False when it was not taken.
    bool Add(const State& state);
    void Clear() { _count = 0; }

    int Count() const { return _count; }
    const State& operator[](int place) const { return _states[place]; }  // the newest is the first
    const State& Newest() const { return _states.front(); }
    /// Whether there was something newer at that time.
    bool IsKnownAfter(double time) const { return _count > 0 && Newest().timestamp > time; }
    /// Where it was then; before the oldest one that is known, there.
    Pose At(double time) const;

    /// Whether the places are further apart than that, on any axis.
    static bool IsPositionException(const engine::Vector3& a, const engine::Vector3& b,
                                    const engine::Vector3& limit);

private:
    bool IsBelievable(const State& state) const;
    void RemoveSpike();

    std::array<State, Capacity> _states;
    int _count = 0;
};
