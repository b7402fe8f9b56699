#pragma once

#include "engine/core/Callable.h"
#include "engine/reflect/Boxed.h"

namespace engine {

/// A function that takes and returns values of any type, as those of scripts do.
class AnyFunction : public Shared {
public:
    virtual Boxed Call(std::vector<Boxed> arguments) = 0;
    /// With the result as this very type, or an error.
    virtual Boxed Call(std::vector<Boxed> arguments, const TypeInfo& result) = 0;
};

namespace detail {

template <class R, class... Args>
void AssignFunction(Callable<R(Args...)>& callable, Ref<AnyFunction> function) {
    callable = [function](Args... args) -> R {
        const Boxed result = function->Call({Boxed(args)...}, TypeOf<R>());
        if constexpr (!std::is_void_v<R>) return result.As<std::remove_cvref_t<R>>();
    };
}

template <class T>
void AssignFunction(void* callable, AnyFunction* function) {
    AssignFunction(*static_cast<T*>(callable), function);
}

}  // namespace detail
}  // namespace engine
