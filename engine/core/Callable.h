#pragma once

#include <array>
#include <cstring>
#include <functional>
#include <memory>

#include "engine/core/Shared.h"

namespace engine {

template <class Signature>
class Callable;

/// A target and one of its methods: `Callable<void(int)>(this, &HUDPage::OnHit)`. Two are equal when both
/// agree. A plain function needs no target; a lambda may name an owner, and equals only its own copies.
template <class R, class... Args>
class Callable<R(Args...)> {
public:
    Callable() = default;
    Callable(std::nullptr_t) {}

    /// The method's parameters may have another form, such as a text by reference. Without a target the
    /// callable is none.
    template <class T, class Base, class Method>
        requires std::is_base_of_v<Base, T> && std::is_function_v<Method> &&
                     std::is_invocable_r_v<R, Method Base::*, Base&, Args...>
    Callable(T* target, Method Base::* method) : _target(target), _self(static_cast<Base*>(target)) {
        if (!target) return;
        static_assert(sizeof(method) <= sizeof(_method));
        std::memcpy(_method.data(), &method, sizeof(method));
        _invoke = [](const Callable& callable, Args... args) -> R {
            Method Base::* method;
            std::memcpy(&method, callable._method.data(), sizeof(method));
            auto* self = static_cast<Base*>(callable._self);
            if constexpr (std::is_void_v<R>)
                (self->*method)(std::forward<Args>(args)...);
            else
                return (self->*method)(std::forward<Args>(args)...);
        };
    }

    template <class T, class F>
        requires std::is_base_of_v<Shared, T> && std::is_invocable_r_v<R, F&, Args...>
    Callable(T* owner, F function) : Callable(std::move(function)) {
        _target = owner;
    }

    template <class F>
        requires(!std::is_base_of_v<Callable, F> && std::is_invocable_r_v<R, F&, Args...>)
    Callable(F function) : _function(std::make_shared<std::function<R(Args...)>>(std::move(function))) {
        _invoke = [](const Callable& callable, Args... args) -> R {
            return (*callable._function)(std::forward<Args>(args)...);
        };
    }

    explicit operator bool() const { return _invoke != nullptr; }

    /// Whether the target still exists. If not, the callable must not be called any more.
    bool IsAlive() const { return WasAliveAt(Shared::Deaths()); }
    bool WasAliveAt(int deaths) const {
        return _invoke && (!_target.Last() || _target.Last()->WasAliveAt(deaths));
    }
    Shared* Target() const { return _target.Last(); }

    R operator()(Args... args) const {
        if (!_invoke) ThrowNone();
        return _invoke(*this, std::forward<Args>(args)...);
    }

    friend bool operator==(const Callable& a, const Callable& b) {
        return a._self == b._self && a._method == b._method && a._function == b._function;
    }

    template <class Visitor>
    void VisitReferences(Visitor& visitor) {
        const bool hadTarget = _target.Last();
        visitor.Visit(_target);
        const bool lostTarget = hadTarget && !_target.Last();
        if (lostTarget || (_function && visitor.TakesFunctions())) *this = nullptr;
    }

private:
    Ref<Shared> _target;
    void* _self = nullptr;  // the target, converted to the class that declares the method
    std::array<std::byte, 16> _method{};
    std::shared_ptr<std::function<R(Args...)>> _function;
    R (*_invoke)(const Callable&, Args...) = nullptr;
};

}  // namespace engine
