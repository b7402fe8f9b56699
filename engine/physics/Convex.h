#pragma once

#include <array>
#include <glm/vec3.hpp>
#include <optional>

namespace engine {

using ExactPoint = glm::dvec3;

/// A solid body: all points whose distance from the hull of its corners is at most its radius. A box has 8
/// corners, a triangle 3, a capsule 2 and a sphere 1. In double precision, as triangles of the sea are many
/// kilometres long.
struct Convex {
    std::array<ExactPoint, 8> corners;
    int count = 0;
    double radius = 0;

    static Convex Box(const ExactPoint& half);
    Convex Moved(const ExactPoint& way) const;
    /// The corner that lies farthest in a direction.
    const ExactPoint& Farthest(const ExactPoint& direction) const;
};

/// The distance between two bodies, without their radii.
struct Gap {
    double width = 0;
    ExactPoint normal{0};  // from the second body to the first; none where they touch
    ExactPoint point{0};   // the point of the second body that is nearest to the first
};

Gap GapBetween(const Convex& a, const Convex& b, const ExactPoint& moveOfA = ExactPoint(0));
bool AreTouching(const Convex& a, const Convex& b);

struct FirstTouch {
    double part = 0;  // the share of the way; 0 when they touch from the beginning
    ExactPoint normal{0};
    ExactPoint point{0};
};

/// Where a body that moves straight on first touches another one.
std::optional<FirstTouch> FindFirstTouch(const Convex& moving, const ExactPoint& way, const Convex& still);

}  // namespace engine
