#pragma once

#include <algorithm>

#include "engine/maths/Matrix4.h"

namespace engine {

struct Ray {
    Vector3 origin;
    Vector3 direction;

    Vector3 At(float distance) const { return origin + direction * distance; }
};

/// A box along the axes.
struct Bounds {
    Vector3 center;
    Vector3 extents;  // half the size

    static Bounds Between(const Vector3& low, const Vector3& high) {
        return {(low + high) / 2, (high - low) / 2};
    }

    Vector3 Min() const { return center - extents; }
    Vector3 Max() const { return center + extents; }
    Vector3 Size() const { return extents * 2; }

    /// Points on the surface count as inside.
    bool Contains(const Vector3& point) const {
        const Vector3 low = Min(), high = Max();
        return low.x <= point.x && point.x <= high.x && low.y <= point.y && point.y <= high.y &&
               low.z <= point.z && point.z <= high.z;
    }
    void Include(const Vector3& point) {
        const Vector3 low = Min(), high = Max();
        *this = Between({std::min(low.x, point.x), std::min(low.y, point.y), std::min(low.z, point.z)},
                        {std::max(high.x, point.x), std::max(high.y, point.y), std::max(high.z, point.z)});
    }
    /// The smallest box along the axes that holds this one after the matrix moved and turned it.
    Bounds Transformed(const Matrix4& matrix) const {
        const auto reach = [&](int row) {
            return std::abs(matrix.At(row, 0)) * extents.x + std::abs(matrix.At(row, 1)) * extents.y +
                   std::abs(matrix.At(row, 2)) * extents.z;
        };
        return {matrix.Point(center), {reach(0), reach(1), reach(2)}};
    }
};

}  // namespace engine
