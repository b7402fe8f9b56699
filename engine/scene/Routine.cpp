#include "engine/scene/Routine.h"

#include "engine/scene/Component.h"
#include "engine/scene/Routines.h"

namespace engine {

// When the condition of a wait stops the routine itself, the routine does not continue.
bool Routine::promise_type::Awaiter::await_ready() const {
    return wait.kind == Wait::Kind::Condition && wait.condition() && !promise.run->IsFinished();
}

Routine::promise_type::Awaiter Routine::promise_type::await_transform(Routine inner) {
    if (run->IsFinished()) return {*this, {}};
    return await_transform(Routines::Start(*run->_owner.Last(), std::move(inner), {}));
}

Routine::promise_type::Awaiter Routine::promise_type::await_transform(Ref<RoutineRun> other) {
    return {*this, {Wait::Kind::Run, 0, {}, std::move(other)}};
}

RoutineRun::~RoutineRun() {
    if (_handle) _handle.destroy();
}

void RoutineRun::Stop() { Routines::Stop(*this); }

}  // namespace engine
