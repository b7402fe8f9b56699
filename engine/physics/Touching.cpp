/*
 * Turns Bullet's boxes, capsules and mesh triangles into Convex bodies in the world and tests
 * those for touches, at rest or on a straight way. For a mesh, Bullet only picks the triangles
 * near the body, which needs bounds in the mesh's own space. Triangles then carries each one into
 * the world, where the exact test runs.
 */
#include "engine/physics/Touching.h"

#include <BulletCollision/CollisionDispatch/btCollisionObject.h>
#include <BulletCollision/CollisionShapes/btBoxShape.h>
#include <BulletCollision/CollisionShapes/btBvhTriangleMeshShape.h>
#include <BulletCollision/CollisionShapes/btCapsuleShape.h>

#include <glm/common.hpp>
#include <glm/geometric.hpp>

namespace engine {

btVector3 ToBullet(const Vector3& v) { return {v.x, v.y, v.z}; }
btVector3 ToBullet(const ExactPoint& v) {
    return {static_cast<float>(v.x), static_cast<float>(v.y), static_cast<float>(v.z)};
}

namespace {

ExactPoint Exact(const btVector3& v) { return {v.x(), v.y(), v.z()}; }

// Rotates by the rows of the matrix and then shifts, all in ExactPoint, so the result is not
// rounded to Bullet's floats.
ExactPoint ToWorld(const btCollisionObject& body, const ExactPoint& point) {
    const btTransform& pose = body.getWorldTransform();
    const btMatrix3x3& turn = pose.getBasis();
    return ExactPoint(dot(Exact(turn[0]), point), dot(Exact(turn[1]), point), dot(Exact(turn[2]), point)) +
           Exact(pose.getOrigin());
}

/// Passes the triangles of a mesh as bodies to a visitor, until it returns true.
template <class Visitor>
class Triangles : public btTriangleCallback {
public:
    Triangles(const btCollisionObject& land, Visitor visit) : _land(land), _visit(std::move(visit)) {}

    void processTriangle(btVector3* corners, int, int) override {
        // Bullet goes on passing triangles after the visitor is satisfied, so the rest are skipped
        // here.
        if (_isDone) return;
        Convex triangle;
        for (int i = 0; i < 3; ++i) triangle.corners[triangle.count++] = ToWorld(_land, Exact(corners[i]));
        _isDone = _visit(triangle);
    }

private:
    const btCollisionObject& _land;
    Visitor _visit;
    bool _isDone = false;
};

std::optional<FirstTouch> FindFirstTouchOfLand(const Convex& moving, const ExactPoint& way,
                                               const btCollisionObject& land) {
    std::optional<FirstTouch> first;
    Triangles triangles(land, [&](const Convex& triangle) {
        const auto touch = FindFirstTouch(moving, way, triangle);
        if (touch && (!first || touch->part < first->part)) first = touch;
        // Nothing can come before part 0, so the search ends there.
        return first && first->part == 0;
    });
    const btTransform toLand = land.getWorldTransform().inverse();
    const btVector3 from = toLand * ToBullet(moving.corners[0]);
    btVector3 lower = from, upper = from;
    for (int i = 1; i < moving.count; ++i) {
        const btVector3 corner = toLand * ToBullet(moving.corners[static_cast<size_t>(i)]);
        lower.setMin(corner);
        upper.setMax(corner);
    }
    constexpr double Rounding = 0.01;  // rounding errors of places far from the origin
    // The radius needs no conversion, since the mesh's pose only turns and shifts.
    const btVector3 room = ToBullet(ExactPoint(moving.radius + Rounding));
    auto* shape = const_cast<btCollisionShape*>(land.getCollisionShape());
    // Bullet wants the box relative to the start of the cast, which is the first corner. With
    // corners at x = 2 and 6 and radius 1, it reaches from -1.01 to 5.01 around 2. The way is a
    // direction, so it is turned but not shifted. The shape must be a btBvhTriangleMeshShape.
    static_cast<btBvhTriangleMeshShape*>(shape)->performConvexcast(
        &triangles, from, from + toLand.getBasis() * ToBullet(way), lower - from - room, upper - from + room);
    return first;
}

}  // namespace

Convex ConvexOf(const btCollisionObject& solid) {
    Convex convex;
    if (solid.getCollisionShape()->getShapeType() == BOX_SHAPE_PROXYTYPE) {
        const auto& box = static_cast<const btBoxShape&>(*solid.getCollisionShape());
        convex = Convex::Box(Exact(box.getHalfExtentsWithMargin()));
    } else {
        // Whatever is not a box is taken for a capsule, so callers must pass no other shape.
        const auto& capsule = static_cast<const btCapsuleShape&>(*solid.getCollisionShape());
        ExactPoint end(0);
        // The half height reaches to the middle of the round end. With 2 and a radius of 1, the
        // ends are at 2 and -2 and the capsule is 6 long.
        end[capsule.getUpAxis()] = capsule.getHalfHeight();
        convex = {{end, -end}, 2, capsule.getRadius()};
    }
    for (int i = 0; i < convex.count; ++i) {
        ExactPoint& corner = convex.corners[static_cast<size_t>(i)];
        corner = ToWorld(solid, corner);
    }
    return convex;
}

bool TouchesLand(const btCollisionObject& land, const btCollisionObject& solid) {
    // The solid's pose as seen from the mesh, so that getAabb gives bounds in the space of the
    // triangles.
    const btTransform toLand = land.getWorldTransform().inverseTimes(solid.getWorldTransform());
    btVector3 lower, upper;
    solid.getCollisionShape()->getAabb(toLand, lower, upper);
    const Convex body = ConvexOf(solid);
    bool touches = false;
    // The assignment is also the result, so the first triangle touched ends the search. A solid
    // that crosses no triangle does not touch, even when the mesh surrounds it.
    Triangles triangles(land, [&](const Convex& triangle) { return touches = AreTouching(body, triangle); });
    static_cast<const btConcaveShape*>(land.getCollisionShape())
        ->processAllTriangles(&triangles, lower, upper);
    return touches;
}

std::optional<FirstTouch> FindFirstTouch(const Convex& moving, const ExactPoint& way,
                                         const btCollisionObject& still) {
    const btCollisionShape& shape = *still.getCollisionShape();
    if (shape.isConcave()) return FindFirstTouchOfLand(moving, way, still);
    // A shape that is neither concave nor convex is never met.
    return shape.isConvex() ? FindFirstTouch(moving, way, ConvexOf(still)) : std::nullopt;
}

}  // namespace engine
