/*
 * Takes components through their life and runs their callbacks. Activate and Deactivate collect
 * the components of a tree and hand them to Refresh, which compares what should run with
 * `_running` and calls Enable or Disable. Enable queues a component that has not started yet;
 * StartPending starts it and puts it into the two update lists. Destroying can be queued likewise,
 * until DestroyPending. Since a callback can call back into this code, the state is changed before
 * the callback runs, and a second call then finds nothing to do.
 */
#include "engine/scene/Lifecycle.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "engine/scene/Component.h"
#include "engine/scene/DelayedCalls.h"
#include "engine/scene/Graveyard.h"
#include "engine/scene/Routines.h"
#include "engine/scene/SceneObject.h"

namespace engine {

/// The components that get a call in each frame. One that is removed while the list is running is skipped
/// immediately. Each component knows its index, so removing it costs little.
class Lifecycle::Turns {
public:
    explicit Turns(int Component::* index) : _index(index) {}

    // A component that is added during Run goes behind the counted part of the list, so its first
    // call comes in the next pass. An index below zero means that it is not in the list.
    void Add(Component& component) {
        if (component.*_index >= 0) return;
        component.*_index = static_cast<int>(_components.size());
        _components.push_back(&component);
    }

    void Remove(Component& component) {
        if (component.*_index < 0) return;
        // Leaves a gap instead of erasing, so that a loop in Run keeps its place and the other
        // components' indexes stay right.
        _components[component.*_index] = nullptr;
        component.*_index = -1;
        _hasGaps = true;
    }

    template <void (Component::*Method)()>
    void Run(const char* name) {
        const RunningCall call(nullptr, name);
        const size_t count = _components.size();
        for (size_t i = 0; i < count; ++i) {
            Component* component = _components[i];
            if (!component) continue;
            RunningCall::SetOwner(component);
            try {
                (component->*Method)();
            } catch (...) {
                Log::Caught(component);
            }
        }
        if (_hasGaps) CloseGaps();
    }

private:
    void CloseGaps() {
        std::erase(_components, nullptr);
        // With A, a gap and C, the list becomes A, C, and C's index goes from 2 to 1.
        for (size_t i = 0; i < _components.size(); ++i) _components[i]->*_index = static_cast<int>(i);
        _hasGaps = false;
    }

    int Component::* _index;
    std::vector<Component*> _components;
    bool _hasGaps = false;
};

namespace {

std::vector<Ref<Component>> pendingStarts;
std::vector<Ref<SceneObject>> doomedObjects;
std::vector<Ref<Component>> doomedComponents;

}  // namespace

Lifecycle::Turns& Lifecycle::Updates() {
    static Turns turns(&Component::_updateIndex);
    return turns;
}
Lifecycle::Turns& Lifecycle::LateUpdates() {
    static Turns turns(&Component::_lateUpdateIndex);
    return turns;
}

/// The present components of some trees, in the order of the tree, with parents first. Lists use the memory
/// of earlier ones, since bullets and effects come and go all the time.
class Lifecycle::Members {
public:
    // A callback can activate another tree while a list is in use, so each Members takes a list of
    // its own, a used one if there is one.
    Members() {
        if (_unused.empty()) return;
        _list.swap(_unused.back());
        _unused.pop_back();
    }
    Members(const SceneObject& root, bool includeInactive) : Members() { Add(root, includeInactive); }
    Members(const Members&) = delete;
    ~Members() {
        _list.clear();
        _unused.push_back(std::move(_list));
    }

    void Add(const SceneObject& root, bool includeInactive) {
        root.Visit(includeInactive, [this](SceneObject& object) {
            // The copied references keep the components in memory while callbacks remove them from
            // their objects. Returning false lets Visit go on.
            _list.insert(_list.end(), object._components.begin(), object._components.end());
            return false;
        });
    }

    auto begin() const { return _list.begin(); }
    auto end() const { return _list.end(); }

private:
    using List = std::vector<Ref<Component>>;

    inline static std::vector<List> _unused;
    List _list;
};

// OnCreated runs for the whole tree before OnEnabled does, so that handlers of the latter can use everything
// that the former have set up.
void Lifecycle::Activate(std::span<const Ref<SceneObject>> roots) {
    Members all;
    for (const auto& root : roots) all.Add(*root, false);
    for (const auto& component : all) Create(*component);
    for (const auto& component : all) Refresh(*component);
}

void Lifecycle::Activate(Component& component) {
    Create(component);
    Refresh(component);
}

void Lifecycle::Deactivate(SceneObject& root) {
    // Includes inactive objects, since the tree is marked inactive before this call and would
    // otherwise yield nothing.
    const Members all(root, true);
    for (const auto& component : all) Routines::StopAll(*component);
    for (const auto& component : all) Refresh(*component);
}

// The callbacks below may do anything, even switch off or destroy this component.
void Lifecycle::Refresh(Component& component) {
    // Needs Created, so that OnEnabled cannot come before OnCreated, and so that a component that
    // is Ending counts as off, which is how Destroy disables it.
    const bool runs =
        component._life == Component::Life::Created && component._enabled && component._object->IsActive();
    if (runs == component._running) return;
    if (runs)
        Enable(component);
    else
        Disable(component);
}

void Lifecycle::Create(Component& component) {
    // On an inactive object the component stays New, and OnCreated waits for the first activation.
    if (component._life != Component::Life::New || !component._object->IsActive()) return;
    component._life = Component::Life::Created;
    Contain([&] { component.OnCreated(); }, &component, "OnCreated");
}

void Lifecycle::Enable(Component& component) {
    component._running = true;
    if (component._started) {
        if (component._updates) Updates().Add(component);
        if (component._lateUpdates) LateUpdates().Add(component);
    } else {
        // Switching off and on before the start queues the component twice; Start ignores the
        // second entry because of `_started`.
        pendingStarts.push_back(&component);
    }
    component._isEnabling = true;
    Contain([&] { component.OnEnabled(); }, &component, "OnEnabled");
    component._isEnabling = false;
}

// An entry in `pendingStarts` stays, and Start skips it while the component is not running. The
// next Enable queues it again.
void Lifecycle::Disable(Component& component) {
    component._running = false;
    Updates().Remove(component);
    LateUpdates().Remove(component);
    component._whileEnabled.End();
    Contain([&] { component.OnDisabled(); }, &component, "OnDisabled");
}

void Lifecycle::Start(Component& component) {
    if (component._started || !component._running) return;
    component._started = true;
    Updates().Add(component);
    LateUpdates().Add(component);
    Contain([&] { component.Start(); }, &component, "Start");
}

// Starting one component may create others. They are started in the same pass.
void Lifecycle::StartPending() {
    for (size_t i = 0; i < pendingStarts.size(); ++i) Start(*Ref<Component>(pendingStarts[i]));
    pendingStarts.clear();
}

void Lifecycle::UpdateAll() { Updates().Run<&Component::Update>("Update"); }
void Lifecycle::LateUpdateAll() { LateUpdates().Run<&Component::LateUpdate>("LateUpdate"); }

// Clearing the flag keeps Enable from adding the component again after it was switched off and on.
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
    // The size is read again in each step, so what callbacks doom meanwhile is destroyed in this
    // pass. But a component that is doomed while the objects are destroyed waits for the next
    // pass.
    for (size_t i = 0; i < doomedComponents.size(); ++i) Destroy(*Ref<Component>(doomedComponents[i]));
    doomedComponents.clear();
    for (size_t i = 0; i < doomedObjects.size(); ++i) DestroyNow(*Ref<SceneObject>(doomedObjects[i]));
    doomedObjects.clear();
    Graveyard::Sweep();
}

void Lifecycle::DestroyNow(SceneObject& object) {
    if (!object.IsAlive()) return;
    const Ref<SceneObject> keep = &object;
    // Switches the tree off first, so that OnDisabled runs before the loop destroys the first
    // component.
    object.SetActive(false);
    for (const auto& component : Members(object, true)) {
        const bool wasSaved = !component->_object->IsChildOf(&object);  // a callback has moved it away
        if (!wasSaved) Destroy(*component);
    }
    if (!object.IsAlive()) return;
    // Must come before Bury, which clears the parent and the scene through which the list of
    // siblings is found.
    object.LeaveParent();
    Bury(object);
}

void Lifecycle::Destroy(Component& component) {
    // The old state still tells below whether the component was ever created; if not, it gets no
    // OnDestroyed.
    const auto life = std::exchange(component._life, Component::Life::Ending);
    if (life == Component::Life::Ending) return;
    // The object's list gives up its reference below, so this one holds the component until the
    // end.
    const Ref<Component> keep = &component;
    Routines::StopAll(component);
    // With `_life` at Ending this can only disable, so OnDisabled comes before OnDestroyed.
    Refresh(component);
    component._whileAlive.End();
    if (life == Component::Life::Created)
        Contain([&] { component.OnDestroyed(); }, &component, "OnDestroyed");
    component.MarkDestroyed();
    Graveyard::Add(component);
    SceneObject& object = *component._object;
    component._remains = &object;
    if (object._placement && object._placement == dynamic_cast<Placement*>(&component))
        object.SetPlacement(nullptr);
    std::erase_if(object._components, [&](const auto& each) { return each.Last() == &component; });
}

/// Removes a destroyed object from its tree, so that it exists only as long as something else refers to it.
void Lifecycle::Bury(SceneObject& object) {
    const Ref<SceneObject> keep = &object;
    // Components that were added while the others were destroyed.
    for (const auto& late : std::vector(object._components)) Destroy(*late);
    object.MarkDestroyed();
    Graveyard::Add(object);
    object._active = false;
    object._parent = nullptr;
    object._scene = nullptr;
    for (const auto& child : std::exchange(object._children, {})) Bury(*child);
}

void Lifecycle::Reset() {
    pendingStarts.clear();
    doomedObjects.clear();
    doomedComponents.clear();
}

}  // namespace engine
