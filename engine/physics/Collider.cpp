/*
 * Keeps a Bullet body in step with its scene object and builds the shape for it. Setters only mark
 * the shape as changed; the next Follow creates it with MakeShape, places the body and tells
 * Physics whether it was reshaped or just moved. Shapes are built around their own origin, so the
 * offset from the object goes into the body's place. Triangle meshes are prepared ahead, since
 * sorting them takes long.
 */
#include "engine/physics/Collider.h"

#include <btBulletCollisionCommon.h>

#include <cstring>

#include "engine/core/Log.h"
#include "engine/physics/Physics.h"
#include "engine/physics/Touching.h"
#include "engine/render/MeshRenderer.h"
#include "engine/scene/SceneObject.h"

namespace engine {
Collider::Collider() = default;
Collider::~Collider() = default;

void Collider::OnEnabled() { Physics::Add(*this); }
void Collider::OnDisabled() { Physics::Remove(*this); }

void Collider::MarkShapeChanged() {
    _shapeChanged = true;
    Physics::MarkOutdated();
}

/// Moves and scales the body as its object is.
void Collider::Follow() {
    const Matrix4& toWorld = Object()->ToWorld();
    const bool isReshaped = std::exchange(_shapeChanged, false);
    // The matrix also holds the scale, so comparing its bytes notices each move, turn and resize.
    if (!isReshaped && std::memcmp(&toWorld, &_followed, sizeof(toWorld)) == 0) return;
    if (isReshaped) {
        _shape = MakeShape();
        _shape->setMargin(0);
        // The body only points to its shape, and the old one is gone by now.
        _body->setCollisionShape(_shape.get());
    }
    _followed = toWorld;
    const btVector3 scale = ToBullet(Object()->Scale()).absolute();
    // A new shape starts at scale 1, so it needs this even if the object's scale is unchanged.
    if (scale != _shape->getLocalScaling()) _shape->setLocalScaling(scale);
    const Quaternion turn = Object()->Rotation();
    const btQuaternion rotation(turn.x, turn.y, turn.z, turn.w);
    _body->setWorldTransform(btTransform(rotation, ToBullet(toWorld.Point(Middle()))));
    if (isReshaped)
        Physics::Reshaped(*this);
    else
        Physics::Moved(*this);
}

namespace {

/// A shape that also owns its triangles, since the base class only points to them.
class TriangleShape : public btBvhTriangleMeshShape {
public:
    // The base is initialized before the member, so it gets the pointer while the parameter still
    // owns the triangles.
    explicit TriangleShape(std::unique_ptr<btTriangleMesh> triangles)
        : btBvhTriangleMeshShape(triangles.get(), true), _triangles(std::move(triangles)) {}

private:
    std::unique_ptr<btTriangleMesh> _triangles;
};

}  // namespace

void MeshCollider::TakeMesh() {
    const auto* renderer = Object()->Get<MeshRenderer>();
    if (!_mesh && renderer && renderer->mesh) SetMesh(renderer->mesh);
}

void MeshCollider::SetMesh(engine::Mesh* mesh) {
    _mesh = mesh;
    MarkShapeChanged();  // first: this sets up the physics' memory, which shapes use
    _sorted = mesh ? SortTriangles() : Prepared<Shape>();
}

Prepared<MeshCollider::Shape> MeshCollider::SortTriangles() const {
    // Captures the mesh's data but not the collider, which may change or vanish while a worker
    // runs this.
    return Prepared<Shape>([mesh = _mesh->Shape()]() -> Shape {
        if (mesh->indices.empty()) return nullptr;
        auto triangles = std::make_unique<btTriangleMesh>();
        const auto corner = [&](size_t i) { return ToBullet(mesh->vertices[mesh->indices[i]].position); };
        // Left-over indices are skipped: of 7, the loop uses 0 to 5 as two triangles.
        for (size_t i = 0; i + 2 < mesh->indices.size(); i += 3)
            triangles->addTriangle(corner(i), corner(i + 1), corner(i + 2));
        return std::make_unique<TriangleShape>(std::move(triangles));
    });
}

std::unique_ptr<btCollisionShape> MeshCollider::MakeShape() const {
    if (_mesh && !_sorted) _sorted = SortTriangles();  // for copies, and after being switched off and on
    // The shape is moved out and can be used only once, so _sorted is emptied and a later call
    // sorts again.
    Shape shape = _sorted ? std::move(*_sorted) : nullptr;
    _sorted = {};
    if (shape) return shape;
    Log::Error("this collider has no mesh: nothing can hit it", this);
    return std::make_unique<btEmptyShape>();
}

std::unique_ptr<btCollisionShape> BoxCollider::MakeShape() const {
    return std::make_unique<btBoxShape>(ToBullet(_size / 2));
}

bool BoxCollider::Contains(const Vector3& point) const {
    const Vector3 way = Object()->PointToLocal(point) - _center;
    return std::abs(way.x) <= _size.x / 2 && std::abs(way.y) <= _size.y / 2 && std::abs(way.z) <= _size.z / 2;
}

std::unique_ptr<btCollisionShape> CapsuleCollider::MakeShape() const {
    // Bullet wants the length without the caps: height 2 and radius 0.5 leave 1. A height below
    // two radii gives a sphere.
    const float straight = std::fmax(0.0f, _height - 2 * _radius);
    switch (_direction) {
        case Axis::X:
            return std::make_unique<btCapsuleShapeX>(_radius, straight);
        case Axis::Y:
            return std::make_unique<btCapsuleShape>(_radius, straight);
        case Axis::Z:
            return std::make_unique<btCapsuleShapeZ>(_radius, straight);
    }
    return nullptr;
}

bool CapsuleCollider::Contains(const Vector3& point) const {
    const Vector3 axes[] = {Vector3::Right, Vector3::Up, Vector3::Forward};
    // The order of the axes must match the enum Axis.
    const Vector3& axis = axes[static_cast<int>(_direction)];
    const Vector3 way = Object()->PointToLocal(point) - _center;
    const float reach = std::fmax(0.0f, _height / 2 - _radius);
    // The nearest point of the middle line. With height 2 and radius 0.5 it ends at 0.5, so a
    // point 0.9 up is 0.4 away and inside.
    const float along = Clamp(Vector3::Dot(way, axis), -reach, reach);
    return (way - axis * along).SquaredLength() <= _radius * _radius;
}

}  // namespace engine
