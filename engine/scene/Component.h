#pragma once

#include <string_view>

#include "engine/core/Callable.h"
#include "engine/core/Listening.h"
#include "engine/scene/Routine.h"

namespace engine {

struct Contact;
class SceneObject;

/// Behaviour of a scene object. The callbacks below are listed in the order in which the engine calls them. A
/// class overrides those that it needs, and never calls them or the empty bodies here.
class Component : public Shared {
public:
    Component();
    ~Component() override;

    /// Runs when the component has got its object, also in a template. Its settings are not filled yet.
    virtual void OnAttached() {}
    /// Runs when the template or scene of the component was read, to fill references that were left empty. It
    /// runs again in each template that copies this one.
    virtual void OnFilled() {}
    /// Runs once, inside the call that makes or activates the object. The whole tree exists, and
    /// settings are filled.
    virtual void OnCreated() {}
    /// Runs when the object has become active in the scene and the component is enabled.
    virtual void OnEnabled() {}
    /// Runs once, before the first update and the first drawing, but never inside the creating call.
    virtual void Start() {}

    // Subclasses override these, but don't call them: a component that gets to these bodies is not updated
    // any more.
private:
    virtual void Update();
    /// Runs after the updates of all components.
    virtual void LateUpdate();

public:
    virtual void OnDisabled() {}
    virtual void OnDestroyed() {}

    // These are also called while the component is disabled.
    virtual void OnTriggerEnter(const Contact& other) {}
    virtual void OnTriggerStay(const Contact& other) {}
    virtual void OnTriggerExit(const Contact& other) {}
    virtual void OnContactEnter(const Contact& other) {}
    virtual void OnBecameVisible() {}
    virtual void OnBecameInvisible() {}
    virtual void OnApplicationPause(bool paused) {}
    virtual void OnApplicationQuit() {}

    /// The component's object, even after the component was destroyed.
    SceneObject* Object() const { return _object; }
    /// The path of its object and its class, for messages.
    std::string LogName() const override;

    bool Enabled() const { return _enabled; }
    void SetEnabled(bool enabled);
    /// Whether it is enabled and its object is active in the scene.
    bool IsRunning() const { return _running; }

    /// Runs the routine up to its first wait immediately, and the rest in later frames. It ends when the
    /// object is deactivated, but not when only the component is switched off. StopRoutines can find it by
    /// its tag.
    Ref<RoutineRun> StartRoutine(Routine routine, std::string_view tag = {});
    void StopRoutines(std::string_view tag);
    void StopRoutines();

    /// Calls back after so many seconds of game time, and then again after each period if one is given. The
    /// calls go on while the object is inactive, and end when it is destroyed.
    void CallLater(Callable<void()> call, float seconds, float period = 0);
    void CancelCall(const Callable<void()>& call);
    void CancelCalls();

protected:
    /// Calls the method whenever the event happens: from OnEnabled on until the component is disabled, and
    /// from any other moment until it is destroyed. The event must exist as long.
    template <class AnyEvent, class T, class Method>
        requires std::is_base_of_v<Component, T>
    void Listen(AnyEvent& event, Method T::* method) {
        ListenFor(event, static_cast<T*>(this), method);
    }
    /// The same with a method of something that belongs to the component.
    template <class AnyEvent, class Target, class Method>
    void ListenFor(AnyEvent& event, Target* target, Method method) {
        (_isEnabling ? _whileEnabled : LongListening()).Begin(event, target, method);
    }
    /// What begins outside of OnEnabled.
    virtual Listening& LongListening() { return _whileAlive; }

private:
    friend class SceneObject;
    friend class Lifecycle;
    friend class Routines;

    enum class Life : char { New, Created, Ending };

    SceneObject* _object = nullptr;
    Ref<SceneObject> _remains;  // a destroyed component keeps its object with this
    Life _life = Life::New;
    bool _enabled = true;
    bool _isEnabling = false;
    bool _running = false;
    bool _started = false;
    bool _updates = true;
    bool _lateUpdates = true;
    int _updateIndex = -1;
    int _lateUpdateIndex = -1;
    int _routines = 0;  // how many routines of this component are running
    Listening _whileEnabled;
    Listening _whileAlive;
};

}  // namespace engine
