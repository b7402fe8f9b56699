/*
 * Keeps a tree of objects, their activity and their poses consistent. LeaveParent and EnterParent
 * change the parent link and the list of siblings as a pair, and EnterParent passes the parent's
 * scene down. An object is active when its own switch is on and its parent is active or, for a
 * root, when it is in a scene; RefreshActive spreads this through the tree before Lifecycle runs
 * callbacks. Poses are stored relative to the parent: MarkMoved marks a subtree stale after a
 * change, and ToWorld computes a matrix when it is next read.
 */
#include "engine/scene/SceneObject.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "engine/core/Log.h"
#include "engine/reflect/ClassInfo.h"
#include "engine/scene/Lifecycle.h"
#include "engine/scene/Scenes.h"

namespace engine {

SceneObject::SceneObject(std::string_view name) : _name(name) {
    static int lastId = 0;
    _id = ++lastId;
}

SceneObject::~SceneObject() {
    // Components and children can outlive the object through other references, so they must not
    // keep pointing to it.
    for (const auto& component : _components)
        if (component.Last()) component->_object = nullptr;
    for (const auto& child : _children)
        if (child.Last()) child->_parent = nullptr;
}

std::string SceneObject::LogName() const {
    return _parent ? _parent->LogName() + "/" + _name.Str() : _name.Str();
}

SceneObject* SceneObject::Create(std::string_view name, SceneObject* parent) {
    if (parent) parent->Require();
    const auto object = Ref<SceneObject>::Adopt(new SceneObject(name));
    if (parent)
        object->_layer = parent->_layer;
    else
        object->_scene = &Scenes::Active();
    // The parent's list or the scene's roots hold the object from here on, so a plain pointer can
    // be returned.
    object->EnterParent(parent);
    object->SpreadActive();
    return object;
}

// Without a parent the object is in no scene and in no list, so only the returned reference holds
// it, and it stays inactive.
Ref<SceneObject> SceneObject::CreateInert(std::string_view name, SceneObject* parent) {
    const auto object = Ref<SceneObject>::Adopt(new SceneObject(name));
    if (parent) object->EnterParent(parent);
    return object;
}

void SceneObject::BringToLife(SceneObject* parent) {
    EnterLife(parent);
    RefreshActive();
}

// The pose is set before the callbacks run, but after the parent, which a rectangle's place depends on.
void SceneObject::BringToLife(SceneObject* parent, const Vector3& position, const Quaternion& rotation) {
    EnterLife(parent);
    SetPosition(position);
    SetRotation(rotation);
    RefreshActive();
}

void SceneObject::EnterLife(SceneObject* parent) {
    if (parent) parent->Require();
    // A root needs its scene first, since EnterParent finds the list of roots through it.
    if (!parent) SetScene(&Scenes::Active());
    EnterParent(parent);
    MarkMoved();
}

void SceneObject::ThrowDestroyed() const {
    throw Error("the destroyed object \"" + _name.Str() + "\" was used");
}

// ---- activity

void SceneObject::SetActive(bool active) {
    Require();
    if (_activeSelf == active) return;
    _activeSelf = active;
    RefreshActive();
}

/// Updates `_active` in the whole tree, then runs the callbacks.
void SceneObject::RefreshActive() {
    // Under an inactive parent, flipping the object's own switch leaves `active` false, equal to
    // `_active`, so no callback runs.
    const bool active = _activeSelf && (_parent ? _parent->_active : _scene != nullptr);
    if (active == _active) return;
    // Lifecycle asks the objects whether they are active, so the whole tree must be up to date
    // before the callbacks.
    SpreadActive();
    TellParent();
    if (active)
        Lifecycle::Activate(std::array{Ref<SceneObject>(this)});
    else
        Lifecycle::Deactivate(*this);
}

void SceneObject::SpreadActive() {
    _active = _activeSelf && (_parent ? _parent->_active : _scene != nullptr);
    for (const auto& child : _children) child->SpreadActive();
}

void SceneObject::Destroy() {
    Require();
    Lifecycle::DestroyLater(*this);
}
void SceneObject::DestroyNow() {
    Require();
    Lifecycle::DestroyNow(*this);
}

// ---- the tree

SceneObject* SceneObject::Root() const {
    const SceneObject* object = this;
    while (object->_parent) object = object->_parent;
    return const_cast<SceneObject*>(object);
}

void SceneObject::SetParent(SceneObject* parent, bool keepWorldPose) {
    Require();
    if (parent == _parent) return;
    if (parent) parent->Require();
    // IsChildOf also holds for the object itself, so this refuses the object as its own parent,
    // too.
    if (parent && parent->IsChildOf(this))
        throw Error("\"" + _name.Str() + "\" cannot become its own descendant");
    const Ref<SceneObject> keep = this;
    const Vector3 position = Position();
    const Quaternion rotation = Rotation();
    const Vector3 scale = Scale();
    LeaveParent();
    EnterParent(parent);
    MarkMoved();
    if (keepWorldPose) {
        SetPosition(position);
        SetRotation(rotation);
        // A world scale of 2 under a parent scaled by 4 gives 0.5. Under 0 the division gives
        // infinity or NaN, the sum is not finite, and the local scale stays as it was.
        const Vector3 local = parent ? scale / parent->Scale() : scale;
        // When the parent is scaled to nothing, no local scale can keep the world pose.
        const bool isPossible = std::isfinite(local.x + local.y + local.z);
        if (isPossible) SetLocalScale(local);
    }
    // Comes last, so that callbacks find the new parent and the final pose.
    RefreshActive();
}

void SceneObject::LeaveParent() {
    const Ref<SceneObject> keep = this;
    if (auto* siblings = Siblings()) std::erase(*siblings, keep);
    // Told before the link is cleared, while the old parent is still known.
    TellParent();
    _parent = nullptr;
}

/// Changes the parent. An object without a parent stays in its scene.
void SceneObject::EnterParent(SceneObject* parent) {
    _parent = parent;
    if (parent && parent->_scene != _scene) SetScene(parent->_scene);
    if (auto* siblings = Siblings()) siblings->push_back(this);
    TellParent();
}

std::vector<Ref<SceneObject>>* SceneObject::Siblings() const {
    if (_parent) return &_parent->_children;
    return _scene ? &_scene->_roots : nullptr;
}

void SceneObject::SetScene(engine::Scene* scene) {
    _scene = scene;
    for (const auto& child : _children) child->SetScene(scene);
}

void SceneObject::KeepAcrossScenes() {
    Require();
    if (_parent) throw Error("\"" + _name.Str() + "\" is no root: only roots can be kept across scenes");
    const Ref<SceneObject> keep = this;
    // Must come before SetScene, or the object would be looked for among the roots of the new
    // scene and stay in the old one's.
    LeaveParent();
    SetScene(&Scenes::Kept());
    EnterParent(nullptr);
}

SceneObject* SceneObject::Child(int index) const {
    if (index < 0 || index >= ChildCount())
        throw Error("\"" + _name.Str() + "\" has no child " + std::to_string(index));
    return _children[index];
}

int SceneObject::ChildIndex() const {
    const auto* siblings = Siblings();
    if (!siblings) return 0;
    const auto self = std::find_if(siblings->begin(), siblings->end(),
                                   [this](const auto& sibling) { return sibling.Last() == this; });
    return static_cast<int>(self - siblings->begin());
}

void SceneObject::SetChildIndex(int index) {
    Require();
    auto* siblings = Siblings();
    if (!siblings) return;
    const Ref<SceneObject> keep = this;
    std::erase(*siblings, keep);
    const int count = static_cast<int>(siblings->size());
    // The count is taken without the object itself. Moving A in A, B, C to 1 gives B, A, C; 7
    // becomes 2, the end, and so does a negative index.
    siblings->insert(siblings->begin() + (index < 0 ? count : std::min(index, count)), keep);
    TellParent();
}

bool SceneObject::IsChildOf(const SceneObject* ancestor) const {
    for (const SceneObject* object = this; object; object = object->_parent)
        if (object == ancestor) return true;
    return false;
}

SceneObject* SceneObject::Find(std::string_view path) const {
    Require();
    const size_t slash = path.find('/');
    for (const auto& child : _children) {
        // For "a/b" the name is "a" and that child looks for "b". When the first child named "a"
        // has no "b", the next one of that name is tried.
        if (child->_name != path.substr(0, slash)) continue;
        SceneObject* found = slash == path.npos ? child.Get() : child->Find(path.substr(slash + 1));
        if (found) return found;
    }
    return nullptr;
}

bool SceneObject::Visit(bool includeInactive, const std::function<bool(SceneObject&)>& visitor) const {
    const bool isActive = _scene ? _active : _activeSelf;  // templates belong to no scene
    if (!includeInactive && !isActive) return false;
    if (visitor(const_cast<SceneObject&>(*this))) return true;
    // The visitor may change the children, so the size is read anew and the child is held while it
    // is visited.
    for (size_t i = 0; i < _children.size(); ++i)
        if (Ref<SceneObject>(_children[i])->Visit(includeInactive, visitor)) return true;
    return false;
}

// ---- components

Component* SceneObject::Add(const ClassInfo& type) {
    Require();
    if (!type.create) throw Error(Text(type.name) + " cannot be created by name");
    // Held at once, so that an object that turns out to be no component is freed when the error is
    // thrown.
    const auto created = Ref<Shared>::Adopt(type.create());
    auto* component = dynamic_cast<Component*>(created.Get());
    if (!component) throw Error(Text(type.name) + " is not a component");
    Attach(component);
    return component;
}

void SceneObject::Attach(Ref<Component> component) {
    component->_object = this;
    _components.push_back(component);
    // Runs on inactive objects, too, and before OnCreated.
    Contain([&] { component->OnAttached(); }, component);
    if (_active) Lifecycle::Activate(*component);
}

void SceneObject::Remove(Component* component) {
    Require();
    if (component && component->Object() == this) Lifecycle::DestroyLater(*component);
}

void SceneObject::Send(std::string_view method, std::initializer_list<Boxed> arguments) {
    Require();
    for (const auto& component : std::vector(_components)) {
        const ClassInfo* type = component ? ClassInfo::Of(*component) : nullptr;
        const auto call = [&] {
            if (const MethodInfo* found = type->FindMethod(method))
                found->Invoke(StartOf(component), arguments);
        };
        if (type) Contain(call, component);
    }
}

// ---- the pose

void SceneObject::MarkMoved() {
    // ToWorld refreshes parents before their children, so below a stale object everything is stale
    // already and the walk can end here. Three moves without a read in between raise `_moves` only
    // once.
    if (_stale) return;
    _stale = true;
    ++_moves;
    for (const auto& child : _children) child->MarkMoved();
}

void SceneObject::SetPlacement(Placement* placement) {
    _placement = placement;
    MarkMoved();
}

void SceneObject::SetLocalPosition(const Vector3& position) {
    Require();
    if (_placement)
        _placement->SetLocalPosition(position);
    else
        _localPosition = position;
    MarkMoved();
}
void SceneObject::SetLocalRotation(const Quaternion& rotation) {
    Require();
    // Otherwise rounding errors would make an object grow that is turned in every frame, and its children
    // with it.
    _localRotation = rotation.Normalized();
    MarkMoved();
}
void SceneObject::SetLocalScale(const Vector3& scale) {
    Require();
    _localScale = scale;
    MarkMoved();
}

const Matrix4& SceneObject::ToWorld() const {
    Require();
    if (_stale) {
        const Matrix4 local = Matrix4::TRS(LocalPosition(), _localRotation, _localScale);
        _toWorld = _parent ? _parent->ToWorld() * local : local;
        _stale = false;
    }
    return _toWorld;
}

Vector3 SceneObject::Position() const { return ToWorld().Position(); }
void SceneObject::SetPosition(const Vector3& position) {
    SetLocalPosition(_parent ? _parent->PointToLocal(position) : position);
}

Quaternion SceneObject::Rotation() const {
    Require();
    // Multiplied from the local rotations rather than read from the matrix, so that scale plays no
    // part.
    return _parent ? _parent->Rotation() * _localRotation : _localRotation;
}
void SceneObject::SetRotation(const Quaternion& rotation) {
    // World is parent times local, so local is the inverse of the parent's rotation times world.
    SetLocalRotation(_parent ? _parent->Rotation().Inverse() * rotation : rotation);
}

Vector3 SceneObject::Scale() const {
    Require();
    return _parent ? _parent->Scale() * _localScale : _localScale;
}

void SceneObject::Move(const Vector3& way, Space space) {
    // Own turns the way by the world rotation but does not scale it, so its length is in world
    // units.
    SetPosition(Position() + (space == Space::Own ? Rotation() * way : way));
}
void SceneObject::Rotate(const Vector3& degrees, Space space) {
    const Quaternion turn = Quaternion::Euler(degrees);
    // A turn on the right is about the object's own axes, one on the left about the world's.
    if (space == Space::Own)
        SetLocalRotation(_localRotation * turn);
    else
        SetRotation(turn * Rotation());
}
void SceneObject::LookAt(const Vector3& point, const Vector3& up) {
    SetRotation(Quaternion::LookRotation(point - Position(), up));
}

}  // namespace engine
