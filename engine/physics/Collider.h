#pragma once

#include <memory>
#include <optional>

#include "engine/maths/Matrix4.h"
#include "engine/physics/Contact.h"
#include "engine/render/Mesh.h"
#include "engine/scene/Component.h"

class btCollisionObject;
class btCollisionShape;

namespace engine {

/// A shape that follows its object and tells the components there what it touches. Nothing is ever pushed.
/// When one of the two is a trigger, both hear that the touch begins, lasts and ends; two solid ones hear
/// only that it begins. The colliders of one object do not touch each other.
class Collider : public Component {
public:
    Collider();
    ~Collider() override;

    bool isTrigger = false;
    /// For boxes and capsules so fast that they would pass through others between two frames. In a frame in
    /// which it meets something, its object stops there and the touch is told. It has to be switched off
    /// while its object is put elsewhere.
    bool sweeps = false;

    void OnEnabled() override;
    void OnDisabled() override;

    /// Whether a point of the world lies inside.
    virtual bool Contains(const Vector3& point) const { return false; }

protected:
    /// Setters call it when the shape has to be made anew.
    void MarkShapeChanged();

private:
    friend class Physics;

    virtual std::unique_ptr<btCollisionShape> MakeShape() const = 0;
    /// Where the middle of the shape lies in the object.
    virtual Vector3 Middle() const { return {}; }

    void Follow();

    bool _shapeChanged = true;
    Matrix4 _followed;
    std::optional<Vector3> _lastPlace;  // in the last frame; none when it was not there
    std::unique_ptr<btCollisionShape> _shape;
    std::unique_ptr<btCollisionObject> _body;
};

class BoxCollider : public Collider {
public:
    const Vector3& Center() const { return _center; }
    void SetCenter(const Vector3& center) { _center = center, MarkShapeChanged(); }
    const Vector3& Size() const { return _size; }
    void SetSize(const Vector3& size) { _size = size, MarkShapeChanged(); }

    bool Contains(const Vector3& point) const override;

private:
    std::unique_ptr<btCollisionShape> MakeShape() const override;
    Vector3 Middle() const override { return _center; }

    Vector3 _center;
    Vector3 _size = Vector3::One;
};

enum class Axis { X, Y, Z };

class CapsuleCollider : public Collider {
public:
    const Vector3& Center() const { return _center; }
    void SetCenter(const Vector3& center) { _center = center, MarkShapeChanged(); }
    float Radius() const { return _radius; }
    void SetRadius(float radius) { _radius = radius, MarkShapeChanged(); }
    /// From end to end, the round caps included.
    float Height() const { return _height; }
    void SetHeight(float height) { _height = height, MarkShapeChanged(); }
    Axis Direction() const { return _direction; }
    void SetDirection(Axis direction) { _direction = direction, MarkShapeChanged(); }

    bool Contains(const Vector3& point) const override;

private:
    std::unique_ptr<btCollisionShape> MakeShape() const override;
    Vector3 Middle() const override { return _center; }

    Vector3 _center;
    float _radius = 0.5f;
    float _height = 2;
    Axis _direction = Axis::Y;
};

/// Land and other things that stay where they are; two of them never touch. Without a mesh of its own it
/// takes that of the renderer beside it.
class MeshCollider : public Collider {
public:
    const engine::Mesh* Mesh() const { return _mesh; }
    /// A worker begins to sort its triangles.
    void SetMesh(engine::Mesh* mesh);

    void OnAttached() override { TakeMesh(); }
    void OnCreated() override { TakeMesh(); }

private:
    using Shape = std::unique_ptr<btCollisionShape>;

    void TakeMesh();
    Prepared<Shape> SortTriangles() const;
    Shape MakeShape() const override;

    Ref<engine::Mesh> _mesh;
    mutable Prepared<Shape> _sorted;  // until the collider needs it
};

}  // namespace engine
