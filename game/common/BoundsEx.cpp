/*
 * Tests boxes against a camera's picture and against each other. For the picture, the eight
 * corners go through one combined matrix, each gets a code of the sides it lies beyond, and the
 * box is rejected only when all corners share a side.
 */
#include "game/common/BoundsEx.h"

using namespace engine;

namespace {

std::array<Vector3, 8> Corners(const Bounds& bounds) {
    std::array<Vector3, 8> corners;
    // Each bit of i picks the sign on one axis: i = 5 gives +x, -y, +z.
    for (int i = 0; i < 8; ++i)
        corners[static_cast<size_t>(i)] =
            bounds.center + bounds.extents * Vector3(i & 1 ? 1 : -1, i & 2 ? 1 : -1, i & 4 ? 1 : -1);
    return corners;
}

}  // namespace

int BoundsEx::ComputeOutCodeEx(const Vector4& pos, const Matrix4& projection, float leftex, float rightex,
                               float downex, float upex) {
    // Limits are multiplied by w instead of dividing by it, which also works when w is 0. The bits
    // are 1 left, 2 right, 4 below, 8 above, 16 near and 32 far, so a point beyond the left and
    // upper edges gives 9. A leftex of 0.5 moves the left limit from -w to -0.5 w.
    const Vector4 c = projection * pos;
    return (c.x < (leftex - 1) * c.w) | (c.x > (rightex + 1) * c.w) << 1 | (c.y < (downex - 1) * c.w) << 2 |
           (c.y > (upex + 1) * c.w) << 3 | (c.z < -c.w) << 4 | (c.z > c.w) << 5;
}

bool BoundsEx::IsBoundsInCameraEx(const Bounds& bounds, const Camera& camera, float leftex, float rightex,
                                  float downex, float upex) {
    const Matrix4 projection = camera.ProjectionMatrix() * camera.ViewMatrix();
    // All bits start set, so that the first corner's code passes through the AND unchanged.
    int sharedSides = ~0;
    for (const Vector3& corner : Corners(bounds))
        sharedSides &= ComputeOutCodeEx(Vector4(corner, 1), projection, leftex, rightex, downex, upex);
    // Corners with codes 1 and 2 share no bit, so a box that spans the whole picture counts as
    // seen although no corner is inside.
    return sharedSides == 0;
}

bool BoundsEx::IsBoundsContainsAnotherBounds(const Bounds& bounds, const Bounds& compareTo) {
    // Two opposite corners are enough, because the boxes are aligned with the axes.
    return bounds.Contains(compareTo.Min()) && bounds.Contains(compareTo.Max());
}
