#pragma once

#include <functional>
#include <vector>

#include "engine/core/Error.h"
#include "engine/core/Text.h"
#include "engine/maths/Matrix4.h"
#include "engine/maths/Quaternion.h"
#include "engine/maths/Vector3.h"
#include "engine/reflect/Boxed.h"
#include "engine/scene/Component.h"

namespace engine {

class ClassInfo;
class Scene;
Text TypeName(const std::type_info& type);

enum class Space { Own, World };

/// A component that decides where its object lies within the parent, as the rectangles of the UI do.
class Placement {
public:
    virtual ~Placement() = default;
    virtual Vector3 LocalPosition() const = 0;
    virtual void SetLocalPosition(const Vector3& position) = 0;
    /// Called when direct children were added, removed, moved or switched on or off.
    virtual void OnChildrenChanged() {}
};

/// A node of the scene: a pose, a place in the tree, and components. Using a destroyed one is an error.
class SceneObject final : public Shared {
public:
    /// Creates an object. Without a parent it belongs to the active scene. The scene owns it: keep a Ref, and
    /// never delete it.
    static SceneObject* Create(std::string_view name, SceneObject* parent = nullptr);
    /// Creates a tree that belongs to no scene. Templates are kept in this form, until Instantiate copies
    /// them.
    static Ref<SceneObject> CreateInert(std::string_view name, SceneObject* parent = nullptr);
    ~SceneObject() override;

    /// Puts an inert tree under the parent, or into the active scene, and runs its callbacks.
    void BringToLife(SceneObject* parent = nullptr);
    void BringToLife(SceneObject* parent, const Vector3& position, const Quaternion& rotation);

    const Text& Name() const { return _name; }
    void SetName(std::string_view name) { _name = name; }
    int Layer() const { return _layer; }
    void SetLayer(int layer) { _layer = layer; }
    /// The object's number. Later objects have greater ones.
    int Id() const { return _id; }
    /// The names from the root down to this object, for messages.
    std::string LogName() const override;

    /// The object's own switch. It is active in the scene when those of all its ancestors are on, too.
    bool IsActiveSelf() const { return _activeSelf; }
    bool IsActive() const { return _active; }
    void SetActive(bool active);

    /// Destroys the object at the end of the frame. Until then it is active.
    void Destroy();
    /// Destroys the object immediately: OnDisabled and OnDestroyed run before this returns.
    void DestroyNow();

    // The tree
    SceneObject* Parent() const { return _parent; }
    SceneObject* Root() const;
    /// Moves the object below another one. Without a parent it becomes a root of its scene.
    void SetParent(SceneObject* parent, bool keepWorldPose = true);
    int ChildCount() const { return static_cast<int>(_children.size()); }
    /// The child with this index; an error when there is none.
    SceneObject* Child(int index) const;
    const std::vector<Ref<SceneObject>>& Children() const { return _children; }
    int ChildIndex() const;
    /// Moves the object among its siblings. -1 means the last place.
    void SetChildIndex(int index);
    void SetFirst() { SetChildIndex(0); }
    void SetLast() { SetChildIndex(-1); }
    /// Whether it lies somewhere below the ancestor, or is the ancestor itself.
    bool IsChildOf(const SceneObject* ancestor) const;
    /// Finds a child by its name, or a descendant by its path, "Panel/Buttons/Ok". Inactive ones are found,
    /// too.
    SceneObject* Find(std::string_view path) const;
    engine::Scene* Scene() const { return _scene; }
    /// Keeps this root and its tree when other scenes are loaded. An error for an object that is no root.
    void KeepAcrossScenes();

    // For these, T is a component class, one of its bases or an interface.
    template <class T>
    T* Add();
    Component* Add(const ClassInfo& type);
    /// Destroys the component at the end of the frame.
    void Remove(Component* component);
    template <class T>
    T* Get() const;
    /// The component; an error when there is none.
    template <class T>
    T* Need() const;
    template <class T>
    std::vector<T*> GetAll() const;
    /// The nearest such component at or above this object, active or not.
    template <class T>
    T* GetInParents(bool includeSelf = true) const;
    template <class T>
    T* GetInChildren(bool includeInactive = false) const;
    template <class T>
    std::vector<T*> GetAllInChildren(bool includeInactive = false) const;
    const std::vector<Ref<Component>>& Components() const { return _components; }
    /// Calls the method of this name on every component that has one. An error ends only the call in which it
    /// happened.
    void Send(std::string_view method, std::initializer_list<Boxed> arguments = {});

    // The pose
    Vector3 LocalPosition() const { return _placement ? _placement->LocalPosition() : _localPosition; }
    void SetLocalPosition(const Vector3& position);
    const Quaternion& LocalRotation() const { return _localRotation; }
    void SetLocalRotation(const Quaternion& rotation);
    const Vector3& LocalScale() const { return _localScale; }
    void SetLocalScale(const Vector3& scale);
    Vector3 LocalAngles() const { return _localRotation.EulerAngles(); }
    void SetLocalAngles(const Vector3& degrees) { SetLocalRotation(Quaternion::Euler(degrees)); }

    Vector3 Position() const;
    void SetPosition(const Vector3& position);
    Quaternion Rotation() const;
    void SetRotation(const Quaternion& rotation);
    Vector3 Angles() const { return Rotation().EulerAngles(); }
    void SetAngles(const Vector3& degrees) { SetRotation(Quaternion::Euler(degrees)); }
    Vector3 Scale() const;

    Vector3 Right() const { return Rotation() * Vector3::Right; }
    Vector3 Up() const { return Rotation() * Vector3::Up; }
    Vector3 Forward() const { return Rotation() * Vector3::Forward; }

    void Move(const Vector3& way, Space space = Space::Own);
    void Rotate(const Vector3& degrees, Space space = Space::Own);
    void LookAt(const Vector3& point, const Vector3& up = Vector3::Up);

    const Matrix4& ToWorld() const;
    Vector3 PointToWorld(const Vector3& point) const { return ToWorld().Point(point); }
    Vector3 PointToLocal(const Vector3& point) const { return ToWorld().Inverse().Point(point); }
    Vector3 DirectionToWorld(const Vector3& direction) const { return Rotation() * direction; }
    Vector3 DirectionToLocal(const Vector3& direction) const { return Rotation().Inverse() * direction; }

    /// A counter that grows when the pose of an object changes that was read since its last change.
    static uint64_t CountOfMoves() { return _moves; }

    /// Placements call this when the object's place has changed.
    void MarkMoved();
    void SetPlacement(Placement* placement);
    Placement* OwnPlacement() const { return _placement; }

private:
    friend class Lifecycle;
    friend class engine::Scene;
    friend class Scenes;
    friend class Cloner;

    explicit SceneObject(std::string_view name);

    void Require() const {
        if (!IsAlive()) ThrowDestroyed();
    }
    [[noreturn]] void ThrowDestroyed() const;
    void Attach(Ref<Component> component);
    void EnterLife(SceneObject* parent);
    void RefreshActive();
    void SpreadActive();
    void SetScene(engine::Scene* scene);
    /// The list that contains this object; none for the root of an inert tree.
    std::vector<Ref<SceneObject>>* Siblings() const;
    void LeaveParent();
    void EnterParent(SceneObject* parent);
    void TellParent() const {
        if (_parent && _parent->_placement) _parent->_placement->OnChildrenChanged();
    }
    /// Visits this object first and then the tree below it, depth first, until the visitor returns true.
    bool Visit(bool includeInactive, const std::function<bool(SceneObject&)>& visitor) const;

    Text _name;
    int _id;
    int _layer = 0;
    bool _activeSelf = true;
    bool _active = false;
    SceneObject* _parent = nullptr;
    engine::Scene* _scene = nullptr;
    std::vector<Ref<SceneObject>> _children;
    std::vector<Ref<Component>> _components;

    Placement* _placement = nullptr;
    Vector3 _localPosition;
    Quaternion _localRotation;
    Vector3 _localScale = Vector3::One;
    inline static uint64_t _moves = 0;
    mutable bool _stale = true;
    mutable Matrix4 _toWorld;
};

template <class T>
T* SceneObject::Add() {
    Require();
    auto component = Make<T>();
    Attach(component);
    return component;
}

template <class T>
T* SceneObject::Get() const {
    Require();
    for (const auto& component : _components)
        if (T* found = dynamic_cast<T*>(component.Get())) return found;
    return nullptr;
}

template <class T>
T* SceneObject::Need() const {
    T* found = Get<T>();
    if (!found) throw Error("\"" + _name.Str() + "\" lacks a " + TypeName(typeid(T)).Str());
    return found;
}

template <class T>
std::vector<T*> SceneObject::GetAll() const {
    Require();
    std::vector<T*> all;
    for (const auto& component : _components)
        if (T* found = dynamic_cast<T*>(component.Get())) all.push_back(found);
    return all;
}

template <class T>
T* SceneObject::GetInParents(bool includeSelf) const {
    Require();
    for (const SceneObject* object = includeSelf ? this : _parent; object; object = object->_parent)
        if (T* found = object->Get<T>()) return found;
    return nullptr;
}

template <class T>
T* SceneObject::GetInChildren(bool includeInactive) const {
    Require();
    T* found = nullptr;
    Visit(includeInactive, [&](SceneObject& object) {
        found = object.Get<T>();
        return found != nullptr;
    });
    return found;
}

template <class T>
std::vector<T*> SceneObject::GetAllInChildren(bool includeInactive) const {
    Require();
    std::vector<T*> all;
    Visit(includeInactive, [&](SceneObject& object) {
        for (T* found : object.GetAll<T>()) all.push_back(found);
        return false;
    });
    return all;
}

}  // namespace engine
