#pragma once

#include <string_view>

#include "engine/core/Callable.h"
#include "engine/scene/Routine.h"

namespace engine {

struct Contact;
class SceneObject;

/// Behaviour of a scene object. The callbacks below stand in the order of its life; a class overrides the
/// ones it needs and never calls them itself, nor the base's empty bodies.
class Component : public Shared {
public:
    Component();
    ~Component() override;

    /// The component has got its object, in a template too. Its settings are not filled yet.
    virtual void OnAttached() {}
    /// The template or scene in which it stands was read: here it can fill references that were left empty.
    /// Runs again in each template that copies this one.
    virtual void OnFilled() {}
    /// Runs once, inside the call that makes or activates the object. The whole tree exists, and
    /// settings are filled.
    virtual void OnCreated() {}
    /// The object is active in the scene and the component enabled.
    virtual void OnEnabled() {}
    /// Runs once, before the first update and the first drawing, but never inside the creating call.
    virtual void Start() {}

private:  // to be overridden, not called: a component that gets to these bodies is not updated any more
    virtual void Update();
    /// Runs after the updates of all components.
    virtual void LateUpdate();

public:
    virtual void OnDisabled() {}
    virtual void OnDestroyed() {}

    // These reach disabled components too.
    virtual void OnTriggerEnter(const Contact& other) {}
    virtual void OnTriggerStay(const Contact& other) {}
    virtual void OnTriggerExit(const Contact& other) {}
    virtual void OnContactEnter(const Contact& other) {}
    virtual void OnBecameVisible() {}
    virtual void OnBecameInvisible() {}
    virtual void OnApplicationPause(bool paused) {}
    virtual void OnApplicationQuit() {}

    /// The object that it belongs to, also after the component was destroyed.
    SceneObject* Object() const { return _object; }
    /// The path of its object and its class, for messages.
    std::string LogName() const override;

    bool Enabled() const { return _enabled; }
    void SetEnabled(bool enabled);
    /// Whether it is enabled and its object is active in the scene.
    bool IsRunning() const { return _running; }

    /// Runs the routine up to its first wait now, the rest on later frames. It ends with the object's
    /// deactivation, not with the component's. The tag serves StopRoutines.
    Ref<RoutineRun> StartRoutine(Routine routine, std::string_view tag = {});
    void StopRoutines(std::string_view tag);
    void StopRoutines();

    /// Calls after so many seconds of game time, then once a period if one is given. This goes on while the
    /// object is inactive, and ends with it.
    void CallLater(Callable<void()> call, float seconds, float period = 0);
    void CancelCall(const Callable<void()>& call);
    void CancelCalls();

private:
    friend class SceneObject;
    friend class Lifecycle;
    friend class Routines;

    enum class Life : char { New, Created, Ending };

    SceneObject* _object = nullptr;
    Ref<SceneObject> _remains;  // keeps the object of a destroyed component
    Life _life = Life::New;
    bool _enabled = true;
    bool _running = false;
    bool _started = false;
    bool _updates = true;
    bool _lateUpdates = true;
    int _updateIndex = -1;
    int _lateUpdateIndex = -1;
    int _routines = 0;  // how many of its routines run
};

}  // namespace engine
