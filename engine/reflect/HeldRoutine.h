#pragma once

#include <optional>

#include "engine/core/Error.h"
#include "engine/reflect/Boxing.h"
#include "engine/scene/Routine.h"

namespace engine {

/// A routine that was not started yet, as a value: scripts get and give them like this.
class HeldRoutine {
public:
    HeldRoutine() = default;
    HeldRoutine(Routine& routine) : _routine(std::make_shared<std::optional<Routine>>(std::move(routine))) {}

    /// Hands the routine over, so that it can be started. A second call is an error.
    operator Routine() const {
        if (!_routine || !*_routine) throw Error("this routine was started already");
        Routine routine = std::move(**_routine);
        _routine->reset();
        return routine;
    }

private:
    std::shared_ptr<std::optional<Routine>> _routine;
};

template <>
struct detail::BoxedAs<Routine> {
    using Type = HeldRoutine;
};

}  // namespace engine
