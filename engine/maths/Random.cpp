/*
 * Draws whole numbers and evenly spread points from one generator. Each draw advances its state,
 * so repeating a sequence takes the same calls in the same order after seeding.
 */
#include "engine/maths/Random.h"

namespace engine {

Random& Random::Shared() {
    // Created on the first call with a seed from the system, so runs differ until Seed is called.
    static Random shared(std::random_device{}());
    return shared;
}

int Random::Range(int low, int high) {
    if (high <= low) return low;
    // Widened first, because high - low can exceed an int.
    const uint64_t span = static_cast<uint64_t>(static_cast<int64_t>(high) - low);
    // Scales the 32-bit draw to the span: for 0 to 10, a draw of 2147483648 gives 5.
    return static_cast<int>(low + static_cast<int64_t>(_generator() * span >> 32));
}

Vector3 Random::OnSphere() {
    // Equal slices of height cover equal areas of a sphere, so an even z spreads the points
    // evenly.
    const float z = Range(-1.0f, 1.0f);
    const float angle = Range(0.0f, 2 * Pi);
    const float radius = std::sqrt(std::fmax(0.0f, 1 - z * z));
    return {radius * std::cos(angle), radius * std::sin(angle), z};
}
// Volume grows with the cube of the radius; without the root, points would crowd at the centre.
Vector3 Random::InSphere() { return OnSphere() * std::cbrt(Unit()); }
Vector2 Random::InCircle() {
    const float angle = Range(0.0f, 2 * Pi);
    // Area grows with the square of the radius, hence the square root here.
    return Vector2(std::cos(angle), std::sin(angle)) * std::sqrt(Unit());
}

}  // namespace engine
