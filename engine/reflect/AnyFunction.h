#pragma once

#include <utility>

#include "engine/core/Callable.h"
#include "engine/reflect/Boxing.h"

namespace engine {

/// A function that takes and returns values of any type, as those of scripts do.
class AnyFunction : public Shared {
public:
    virtual Boxed Call(std::vector<Boxed> arguments) = 0;
    /// Calls the function. Returns the result as exactly this type; one that does not fit is an error.
    virtual Boxed Call(std::vector<Boxed> arguments, const TypeInfo& result) = 0;
};

namespace detail {

template <class R, class... Args>
void AssignFunction(Callable<R(Args...)>& callable, Ref<AnyFunction> function) {
    callable = [function](Args... args) -> R {
        Boxed result = function->Call({Box<Args>(std::forward<Args>(args))...}, *BoxedTypeInfo<R>());
        if constexpr (!std::is_void_v<R>) return Unbox<R>(result.Fit(*BoxedTypeInfo<R>()));
    };
}

/// How scripts call and create callables of one signature.
template <class R, class... Args>
struct CallableCalls<Callable<R(Args...)>> {
    using Function = Callable<R(Args...)>;

    template <size_t... I>
    static Boxed CallWith(const Function& function, void* const* arguments, std::index_sequence<I...>) {
        if constexpr (std::is_void_v<R>)
            return function(Unbox<Args>(arguments[I])...), Boxed();
        else
            return Box<R>(function(Unbox<Args>(arguments[I])...));
    }
    static Boxed Call(const void* callable, void* const* arguments) {
        return CallWith(*static_cast<const Function*>(callable), arguments,
                        std::index_sequence_for<Args...>());
    }
    static bool IsEmpty(const void* callable) { return !*static_cast<const Function*>(callable); }
    static void Assign(void* callable, AnyFunction* function) {
        AssignFunction(*static_cast<Function*>(callable), function);
    }

    static constexpr const TypeInfo* Parameters[] = {BoxedTypeInfo<Args>()..., nullptr};
    static constexpr CallableAccess Describe() {
        CallableAccess access{{Parameters, sizeof...(Args)}, nullptr, IsEmpty, Assign};
        if constexpr ((Boxable<BoxedType<Args>> && ...)) access.call = Call;
        return access;
    }
    static constexpr CallableAccess Access = Describe();
};

}  // namespace detail
}  // namespace engine
