/*
 * Passes a component's requests on to the parts of the engine that keep the state: Lifecycle,
 * Routines and DelayedCalls. Each gets the component itself, which the delayed calls use to cancel
 * only their owner's entries.
 */
#include "engine/scene/Component.h"

#include "engine/scene/DelayedCalls.h"
#include "engine/scene/Lifecycle.h"
#include "engine/scene/Routines.h"
#include "engine/scene/SceneObject.h"

namespace engine {

Component::Component() = default;
Component::~Component() = default;

// Only components without an Update of their own get here. They need not be called again.
void Component::Update() { Lifecycle::DropUpdate(*this); }
void Component::LateUpdate() { Lifecycle::DropLateUpdate(*this); }

std::string Component::LogName() const {
    return (_object ? _object->LogName() + ", " : "") + TypeName(typeid(*this)).Str();
}

void Component::SetEnabled(bool enabled) {
    if (_enabled == enabled) return;
    _enabled = enabled;
    // Refresh comes after the change, so that it finds the new value in _enabled.
    Lifecycle::Refresh(*this);
}

Ref<RoutineRun> Component::StartRoutine(Routine routine, std::string_view tag) {
    return Routines::Start(*this, std::move(routine), tag);
}
void Component::StopRoutines(std::string_view tag) { Routines::Stop(*this, tag); }
void Component::StopRoutines() { Routines::StopAll(*this); }

// With 5 seconds and a period of 2 the call is due after 5, 7 and 9 seconds; a period of 0 means
// once. Even with 0 seconds it waits for a later frame.
void Component::CallLater(Callable<void()> call, float seconds, float period) {
    DelayedCalls::Add(*this, std::move(call), seconds, period);
}
void Component::CancelCall(const Callable<void()>& call) { DelayedCalls::Cancel(*this, call); }
void Component::CancelCalls() { DelayedCalls::CancelAll(*this); }

}  // namespace engine
