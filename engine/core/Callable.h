#pragma once

#include <array>
#include <cstring>
#include <functional>
#include <memory>

#include "engine/core/Shared.h"

namespace engine {

template <class Signature>
class Callable;

/// A target and one of its methods: `Callable<void(int)>(this, &HudPage::OnHit)`. Two are equal when both
/// agree. A plain function needs no target; a lambda may name an owner, and equals only its own copies.
template <class R, class... Args>
class Callable<R(Args...)> {
public:
    Callable() = default;
    Callable(std::nullptr_t) {}

    /// The method may take its arguments in another form, such as a text by reference.
    template <class T, class Base, class Result, class... Params>
        requires std::is_base_of_v<Base, T> &&
                 std::is_invocable_r_v<R, Result (Base::*)(Params...), Base&, Args...>
    Callable(T* target, Result (Base::*method)(Params...)) : _target(target) {
        static_assert(sizeof(method) <= sizeof(_method));
        std::memcpy(_method.data(), &method, sizeof(method));
        _invoke = [](const Callable& self, Args... args) -> R {
            Result (Base::*method)(Params...);
            std::memcpy(&method, self._method.data(), sizeof(method));
            return (static_cast<Base*>(static_cast<T*>(self._target.Last()))->*method)(
                std::forward<Args>(args)...);
        };
    }

    template <class T, class F>
        requires std::is_base_of_v<Shared, T> && std::is_invocable_r_v<R, F&, Args...>
    Callable(T* owner, F function) : Callable(std::move(function)) {
        _target = owner;
    }

    template <class F>
        requires(!std::is_same_v<F, Callable> && std::is_invocable_r_v<R, F&, Args...>)
    Callable(F function) : _function(std::make_shared<std::function<R(Args...)>>(std::move(function))) {
        _invoke = [](const Callable& self, Args... args) -> R {
            return (*self._function)(std::forward<Args>(args)...);
        };
    }

    explicit operator bool() const { return _invoke != nullptr; }

    /// False once the target was destroyed; then it must no longer be called by anyone who kept it.
    bool IsAlive() const { return _invoke && (!_target.Last() || _target.Last()->IsAlive()); }
    Shared* Target() const { return _target.Last(); }

    R operator()(Args... args) const {
        if (!_invoke) ThrowNone();
        return _invoke(*this, std::forward<Args>(args)...);
    }

    friend bool operator==(const Callable& a, const Callable& b) {
        return a._target == b._target && a._method == b._method && a._function == b._function;
    }

    template <class Visitor>
    void VisitReferences(Visitor& visitor) {
        visitor.Visit(_target);
    }

private:
    Ref<Shared> _target;
    std::array<std::byte, 16> _method{};
    std::shared_ptr<std::function<R(Args...)>> _function;
    R (*_invoke)(const Callable&, Args...) = nullptr;
};

}  // namespace engine
