#include "engine/scene/Lifecycle.h"

#include "engine/core/Log.h"
#include "engine/scene/Component.h"
#include "engine/scene/DelayedCalls.h"
#include "engine/scene/Graveyard.h"
#include "engine/scene/Routines.h"
#include "engine/scene/SceneObject.h"

namespace engine {

/// Components that get a call each frame. One that leaves while the list is run is skipped at once; each
/// knows its place, so leaving costs nothing.
class Lifecycle::Turns {
public:
    explicit Turns(int Component::*index) : _index(index) {}

    void Add(Component& component) {
        if (component.*_index >= 0) return;
        component.*_index = static_cast<int>(_components.size());
        _components.push_back(&component);
    }

    void Remove(Component& component) {
        if (component.*_index < 0) return;
        _components[component.*_index] = nullptr;
        component.*_index = -1;
        _hasGaps = true;
    }

    template <void (Component::*Method)()>
    void Run() {
        const size_t count = _components.size();
        for (size_t i = 0; i < count; ++i) {
            Component* component = _components[i];
            if (!component) continue;
            try {
                (component->*Method)();
            } catch (const std::exception& error) {
                Log::Exception(error, component);
            }
        }
        if (_hasGaps) CloseGaps();
    }

    void Clear() { _components.clear(); }

private:
    void CloseGaps() {
        std::erase(_components, nullptr);
        for (size_t i = 0; i < _components.size(); ++i) _components[i]->*_index = static_cast<int>(i);
        _hasGaps = false;
    }

    int Component::*_index;
    std::vector<Component*> _components;
    bool _hasGaps = false;
};

namespace {

std::vector<Ref<Component>> pendingStarts;
std::vector<Ref<SceneObject>> doomedObjects;
std::vector<Ref<Component>> doomedComponents;

void Collect(SceneObject& object, std::vector<Ref<Component>>& all) {
    if (!object.IsActive()) return;
    all.insert(all.end(), object.Components().begin(), object.Components().end());
    for (const auto& child : object.Children()) Collect(*child, all);
}

}  // namespace

Lifecycle::Turns& Lifecycle::Updates() {
    static Turns turns(&Component::_updateIndex);
    return turns;
}
Lifecycle::Turns& Lifecycle::LateUpdates() {
    static Turns turns(&Component::_lateUpdateIndex);
    return turns;
}

// Created runs for the whole tree before enabled does: enabled handlers use what others' created set up.
void Lifecycle::Activate(std::span<const Ref<SceneObject>> roots) {
    std::vector<Ref<Component>> all;
    for (const auto& root : roots) Collect(*root, all);
    for (const auto& component : all) Create(*component);
    for (const auto& component : all) Enable(*component);
}

void Lifecycle::Activate(Component& component) {
    Create(component);
    Enable(component);
}

void Lifecycle::Deactivate(SceneObject& root) {
    std::vector<Ref<Component>> all;
    root.Visit(true, [&](SceneObject& object) {
        all.insert(all.end(), object.Components().begin(), object.Components().end());
        return false;
    });
    for (const auto& component : all) Disable(*component);
    for (const auto& component : all) Routines::StopAll(*component);
}

void Lifecycle::Refresh(Component& component) {
    if (component._enabled)
        Enable(component);
    else
        Disable(component);
}

void Lifecycle::Create(Component& component) {
    if (component._created || !component.IsAlive() || !component.Object()->IsActive()) return;
    component._created = true;
    Contain([&] { component.OnCreated(); }, &component);
}

void Lifecycle::Enable(Component& component) {
    const bool ready = component._created && component._enabled && component.IsAlive();
    if (!ready || component._running || !component.Object()->IsActive()) return;
    component._running = true;
    if (component._started) {
        if (component._updates) Updates().Add(component);
        if (component._lateUpdates) LateUpdates().Add(component);
    } else {
        pendingStarts.push_back(&component);
    }
    Contain([&] { component.OnEnabled(); }, &component);
}

void Lifecycle::Disable(Component& component) {
    if (!component._running) return;
    component._running = false;
    Updates().Remove(component);
    LateUpdates().Remove(component);
    Contain([&] { component.OnDisabled(); }, &component);
}

void Lifecycle::Start(Component& component) {
    if (component._started || !component._running) return;
    component._started = true;
    Updates().Add(component);
    LateUpdates().Add(component);
    Contain([&] { component.Start(); }, &component);
}

// Starting one component may bring others to life: they start in the same pass.
void Lifecycle::StartPending() {
    for (size_t i = 0; i < pendingStarts.size(); ++i) Start(*Ref<Component>(pendingStarts[i]));
    pendingStarts.clear();
}

void Lifecycle::UpdateAll() { Updates().Run<&Component::Update>(); }
void Lifecycle::LateUpdateAll() { LateUpdates().Run<&Component::LateUpdate>(); }

void Lifecycle::DropUpdate(Component& component) {
    component._updates = false;
    Updates().Remove(component);
}
void Lifecycle::DropLateUpdate(Component& component) {
    component._lateUpdates = false;
    LateUpdates().Remove(component);
}

void Lifecycle::DestroyLater(SceneObject& object) { doomedObjects.push_back(&object); }
void Lifecycle::DestroyLater(Component& component) { doomedComponents.push_back(&component); }

void Lifecycle::DestroyPending() {
    for (size_t i = 0; i < doomedComponents.size(); ++i) Destroy(*Ref<Component>(doomedComponents[i]));
    doomedComponents.clear();
    for (size_t i = 0; i < doomedObjects.size(); ++i) DestroyNow(*Ref<SceneObject>(doomedObjects[i]));
    doomedObjects.clear();
    Graveyard::Sweep();
}

void Lifecycle::DestroyNow(SceneObject& object) {
    if (!object.IsAlive()) return;
    const Ref<SceneObject> keep = &object;
    object.SetActive(false);
    std::vector<Ref<SceneObject>> tree;
    object.Visit(true, [&](SceneObject& each) {
        tree.push_back(&each);
        return false;
    });
    for (const auto& each : tree)
        for (const auto& component : std::vector(each->_components)) Destroy(*component);
    object.LeaveParent();
    for (const auto& each : tree) Bury(*each);
}

void Lifecycle::Destroy(Component& component) {
    if (!component.IsAlive()) return;
    const Ref<Component> keep = &component;
    Disable(component);
    Routines::StopAll(component);
    if (component._created) Contain([&] { component.OnDestroyed(); }, &component);
    component._remains = component._object;
    component.MarkDestroyed();
    Graveyard::Add(component);
    std::erase(component.Object()->_components, keep);
}

// The tree lets go of its objects, so that each lives on only as long as something else refers to it.
void Lifecycle::Bury(SceneObject& object) {
    object.MarkDestroyed();
    Graveyard::Add(object);
    object._parent = nullptr;
    object._scene = nullptr;
    object._placement = nullptr;
    object._children.clear();
}

void Lifecycle::Reset() {
    pendingStarts.clear();
    doomedObjects.clear();
    doomedComponents.clear();
}

}  // namespace engine
