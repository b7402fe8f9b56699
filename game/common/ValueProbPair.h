#pragma once

#include "engine/data/Format.h"

/// A value and the probability with which it counts.
struct ValueProbPair {
    float Value = 0;
    float Prob = 0;

    static const ValueProbPair Zero;

    engine::Text ToString() const {
        return engine::Format("[ValueProbPair: value={0}, prob={1}]", Value, Prob);
    }
    friend bool operator==(const ValueProbPair&, const ValueProbPair&) = default;
};

inline constexpr ValueProbPair ValueProbPair::Zero{};
