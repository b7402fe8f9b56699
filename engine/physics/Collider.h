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
    /// Whether the collider is tested on its whole way between two frames, for fast boxes and capsules that
    /// would pass through others. When it meets something, its object stops there for this frame, and the
    /// touch is reported. Switch the collider off while you put its object to another place.
    bool sweeps = false;

    void OnEnabled() override;
    void OnDisabled() override;

    /// Whether a point of the world lies inside.
    virtual bool Contains(const Vector3& point) const { return false; }

protected:
    /// Setters call this when the shape has to be created again.
    void MarkShapeChanged();

private:
    friend class Physics;

    virtual std::unique_ptr<btCollisionShape> MakeShape() const = 0;
    /// The middle of the shape, relative to the object.
    virtual Vector3 Middle() const { return {}; }

    void Follow();

    bool _shapeChanged = true;
    Matrix4 _followed;
    std::optional<Vector3> _lastPlace;  // its place in the last frame; none when it was switched off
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

/// A collider for land and other things that don't move; two of them never touch. By default it uses the mesh
/// of its object's renderer.
class MeshCollider : public Collider {
public:
    const engine::Mesh* Mesh() const { return _mesh; }
    /// A worker sorts the mesh's triangles at once.
    void SetMesh(engine::Mesh* mesh);

    void OnAttached() override { TakeMesh(); }
    void OnCreated() override { TakeMesh(); }

private:
    using Shape = std::unique_ptr<btCollisionShape>;

    void TakeMesh();
    Prepared<Shape> SortTriangles() const;
    Shape MakeShape() const override;

    Ref<engine::Mesh> _mesh;
    mutable Prepared<Shape> _sorted;  // the next shape, if it was made early
};

}  // namespace engine
