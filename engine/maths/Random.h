#pragma once

#include <cstdint>
#include <random>

#include "engine/maths/Vector3.h"

namespace engine {

/// Random numbers that can be repeated: the same seed gives the same ones on every machine.
class Random {
public:
    explicit Random(uint32_t seed) : _generator(seed) {}

    /// The generator that all of the game shares; tests seed it.
    static Random& Shared();
    void Seed(uint32_t seed) { _generator.seed(seed); }

    /// A number from low to high, without high itself; an empty range gives low.
    int Range(int low, int high);
    /// A number from low to high, including both.
    float Range(float low, float high) { return low + (high - low) * Unit(); }
    float Unit() { return static_cast<float>(_generator() / 4294967295.0); }
    /// Always true for 1, and never for 0.
    bool Chance(float probability) { return _generator() < probability * 4294967296.0; }

    Vector3 OnSphere();
    Vector3 InSphere();
    Vector2 InCircle();

private:
    std::mt19937 _generator;
};

}  // namespace engine
