/*
 * Tells whether a box or a capsule touches a mesh of triangles. Bullet picks the triangles near
 * the solid, and Search moves each into the solid's space, where the shape lies around the origin.
 * There a box is tested by looking for a line that separates the two, and a capsule by its
 * distance from the edges and the inside of the triangle. The tests count in double precision, and
 * merely meeting is a touch.
 */
#include "engine/physics/LandTouch.h"

#include <BulletCollision/CollisionDispatch/btCollisionObject.h>
#include <BulletCollision/CollisionShapes/btBoxShape.h>
#include <BulletCollision/CollisionShapes/btBvhTriangleMeshShape.h>
#include <BulletCollision/CollisionShapes/btCapsuleShape.h>

#include <algorithm>
#include <array>
#include <glm/geometric.hpp>
#include <glm/vec3.hpp>

namespace engine {
namespace {

using Point = glm::dvec3;
using Triangle = std::array<Point, 3>;

Point Exact(const btVector3& v) { return {v.x(), v.y(), v.z()}; }

// ---- a box around the origin

/// Whether the shadows of triangle and box on this line are apart. The two touch when no line has such
/// shadows.
bool AreApartAlong(const Point& line, const Triangle& triangle, const Point& half) {
    const double a = dot(line, triangle[0]), b = dot(line, triangle[1]), c = dot(line, triangle[2]);
    // The farthest that a corner of the box gets along the line. The line needs no unit length, as
    // both shadows grow with it. A line of length 0, from parallel edges, separates nothing, since
    // 0 > 0 is false.
    const double reach = dot(abs(line), half);
    return std::min({a, b, c}) > reach || std::max({a, b, c}) < -reach;
}

bool TouchesBox(const Triangle& triangle, const Point& half) {
    const Point axes[] = {{1, 0, 0}, {0, 1, 0}, {0, 0, 1}};
    const Point edges[] = {triangle[1] - triangle[0], triangle[2] - triangle[1], triangle[0] - triangle[2]};
    // For a triangle and a box 13 lines are enough: the triangle's normal, the box's 3 axes and
    // the 9 cross products of axes and edges.
    if (AreApartAlong(cross(edges[0], edges[1]), triangle, half)) return false;
    for (const Point& axis : axes) {
        if (AreApartAlong(axis, triangle, half)) return false;
        for (const Point& edge : edges)
            if (AreApartAlong(cross(axis, edge), triangle, half)) return false;
    }
    return true;
}

// ---- a capsule: all that is near a line

struct Line {
    Point from;
    Point to;
    Point At(double part) const { return from + (to - from) * part; }
};

double SquaredDistance(const Point& point, const Line& line) {
    const Point way = line.to - line.from;
    const double length = dot(way, way);
    // Beyond an end, that end is nearest: from (0,0,0) to (10,0,0), the point (12,3,0) gets 1.2,
    // cut to 1. A line without length counts as a point.
    const double part = length > 0 ? std::clamp(dot(point - line.from, way) / length, 0.0, 1.0) : 0;
    const Point rest = point - line.At(part);
    return dot(rest, rest);
}

double SquaredDistance(const Line& a, const Line& b) {
    const Point wayA = a.to - a.from, wayB = b.to - b.from, between = b.from - a.from;
    const double aa = dot(wayA, wayA), bb = dot(wayB, wayB), ab = dot(wayA, wayB);
    const double span = aa * bb - ab * ab;
    // The nearest pair either includes an end of one line or lies inside both. The ends are enough
    // for parallel lines, whose span is 0.
    double nearest = std::min({SquaredDistance(a.from, b), SquaredDistance(a.to, b),
                               SquaredDistance(b.from, a), SquaredDistance(b.to, a)});
    if (span > 0) {
        // Here the way between the lines is at right angles to both. For (0,0,0) to (2,0,0) and
        // (1,-1,1) to (1,1,1) both parts are 0.5, which gives 1, while the ends give 2.
        const double partA = (dot(between, wayA) * bb - dot(between, wayB) * ab) / span;
        const double partB = (dot(between, wayA) * ab - dot(between, wayB) * aa) / span;
        if (partA >= 0 && partA <= 1 && partB >= 0 && partB <= 1) {
            const Point rest = a.At(partA) - b.At(partB);
            nearest = std::min(nearest, dot(rest, rest));
        }
    }
    return nearest;
}

// The point must be on the inner side of each edge. Its height over the plane makes no difference,
// but the normal must follow the order of the corners.
bool IsOver(const Triangle& triangle, const Point& normal, const Point& point) {
    for (int i = 0; i < 3; ++i)
        if (dot(cross(triangle[(i + 1) % 3] - triangle[i], point - triangle[i]), normal) < 0) return false;
    return true;
}

bool TouchesCapsule(const Triangle& triangle, const Line& line, double radius) {
    for (int i = 0; i < 3; ++i)
        if (SquaredDistance(line, Line{triangle[i], triangle[(i + 1) % 3]}) <= radius * radius) return true;
    const Point normal = cross(triangle[1] - triangle[0], triangle[2] - triangle[0]);
    const double size = length(normal);
    // A triangle without area is nothing but its edges, which were tested above.
    if (size == 0) return false;
    // The edges are too far away. The capsule can only touch the inside of the triangle: it goes through, or
    // one of its ends lies right over it.
    const double from = dot(line.from - triangle[0], normal) / size;
    const double to = dot(line.to - triangle[0], normal) / size;
    // The heights of the ends over the plane have opposite signs when the line goes through: with
    // 3 and -1 it does so at 3 / 4 of its length.
    return (from * to < 0 && IsOver(triangle, normal, line.At(from / (from - to)))) ||
           (std::abs(from) <= radius && IsOver(triangle, normal, line.from)) ||
           (std::abs(to) <= radius && IsOver(triangle, normal, line.to));
}

// ---- the triangles near a shape

class Search : public btTriangleCallback {
public:
    Search(const btTransform& toSolid, const btCollisionShape& solid) : _toSolid(toSolid), _solid(solid) {}

    void processTriangle(btVector3* corners, int, int) override {
        // Bullet goes on to the remaining triangles after a hit, so they are skipped here.
        if (found) return;
        const Triangle triangle = {Move(corners[0]), Move(corners[1]), Move(corners[2])};
        if (_solid.getShapeType() == BOX_SHAPE_PROXYTYPE) {
            const auto& box = static_cast<const btBoxShape&>(_solid);
            found = TouchesBox(triangle, Exact(box.getHalfExtentsWithMargin()));
        } else {
            // Whatever is no box is taken for a capsule, so no other shape may be passed.
            const auto& capsule = static_cast<const btCapsuleShape&>(_solid);
            Point end(0);
            // The half height leaves out the caps, which the radius adds again.
            end[capsule.getUpAxis()] = capsule.getHalfHeight();
            found = TouchesCapsule(triangle, {-end, end}, capsule.getRadius());
        }
    }

    bool found = false;

private:
    Point Move(const btVector3& corner) const {
        const btMatrix3x3& turn = _toSolid.getBasis();
        const Point point = Exact(corner);
        // Written out, as Bullet's own product would round to float in its default build.
        return Point(dot(Exact(turn[0]), point), dot(Exact(turn[1]), point), dot(Exact(turn[2]), point)) +
               Exact(_toSolid.getOrigin());
    }

    // A copy, because the constructor is given a temporary.
    const btTransform _toSolid;
    const btCollisionShape& _solid;
};

}  // namespace

bool TouchesLand(const btCollisionObject& land, const btCollisionObject& solid) {
    // The solid's bounds are needed in the land's space to look up triangles; Search gets the
    // opposite transform.
    const btTransform toLand = land.getWorldTransform().inverseTimes(solid.getWorldTransform());
    btVector3 lower, upper;
    solid.getCollisionShape()->getAabb(toLand, lower, upper);
    Search search(solid.getWorldTransform().inverseTimes(land.getWorldTransform()),
                  *solid.getCollisionShape());
    // The land's shape must be a btConcaveShape. The btEmptyShape of a collider without a mesh is
    // one too, and has no triangles to touch.
    static_cast<const btConcaveShape*>(land.getCollisionShape())->processAllTriangles(&search, lower, upper);
    return search.found;
}

}  // namespace engine
