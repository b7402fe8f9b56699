#pragma once

#include <cstddef>
#include <cstring>
#include <utility>

#include "engine/core/Error.h"
#include "engine/reflect/ClassInfo.h"
#include "engine/reflect/ClassTables.h"
#include "engine/reflect/PatchSlot.h"

// What the rows of the written tables are made of. Only those files include this.

namespace engine {

namespace detail {

template <class T>
concept SharedClass = requires { sizeof(T); } && std::is_base_of_v<Shared, T>;

/// How a parameter or result is boxed: shared objects as references, texts of every form as Text.
template <class T>
struct BoxedAs {
    using Type = T;
};
template <SharedClass T>
struct BoxedAs<T> {
    using Type = Ref<T>;
};
template <class T>
    requires SharedClass<std::remove_const_t<T>>
struct BoxedAs<T*> {
    using Type = Ref<std::remove_const_t<T>>;
};
template <>
struct BoxedAs<std::string> {
    using Type = Text;
};
template <>
struct BoxedAs<std::string_view> {
    using Type = Text;
};
template <>
struct BoxedAs<const char*> {
    using Type = Text;
};
template <class T>
using BoxedType = typename BoxedAs<std::remove_cvref_t<T>>::Type;

/// What fits into a box: plain values and shared objects, but no pointers to other things.
template <class T>
concept Boxable = std::is_void_v<T> || (requires { sizeof(T); } && !std::is_pointer_v<T> &&
                                        std::is_copy_constructible_v<T> && std::is_copy_assignable_v<T>);
template <class T>
constexpr const TypeInfo* BoxedTypeInfo() {
    if constexpr (Boxable<BoxedType<T>>)
        return &TypeOf<BoxedType<T>>();
    else
        return &TypeOf<void>();
}

/// An argument while its method runs; what the method writes into a plain reference goes back into the box.
template <class T>
class Argument {
public:
    explicit Argument(Boxed& box) : _box(box), _value(Read(box)) {}
    ~Argument() {
        if constexpr (IsOutput) _box = _value;
    }

    operator T() {
        using Bare = std::remove_cvref_t<T>;
        if constexpr (SharedClass<Bare>)
            return *_value;
        else if constexpr (std::is_same_v<Bare, const char*>)
            return _value.CStr();
        else if constexpr (std::is_same_v<Bare, std::string> && std::is_reference_v<T>)
            return _value.Str();
        else if constexpr (std::is_lvalue_reference_v<T>)
            return _value;
        else
            return static_cast<T>(_value);
    }

private:
    static constexpr bool IsOutput = std::is_lvalue_reference_v<T> &&
                                     !std::is_const_v<std::remove_reference_t<T>> &&
                                     !SharedClass<std::remove_cvref_t<T>>;

    static BoxedType<T> Read(const Boxed& box) {
        if constexpr (std::is_same_v<BoxedType<T>, Boxed>)
            return box;
        else if constexpr (std::is_constructible_v<BoxedType<T>, std::nullptr_t>)
            return box.IsNone() ? BoxedType<T>(nullptr) : box.As<BoxedType<T>>();
        else
            return box.As<BoxedType<T>>();
    }

    Boxed& _box;
    BoxedType<T> _value;
};

template <class R, class F>
Boxed BoxResult(F&& call) {
    if constexpr (std::is_void_v<R>)
        return call(), Boxed();
    else if constexpr (std::is_same_v<std::remove_cvref_t<R>, Boxed>)
        return call();
    else if constexpr (SharedClass<std::remove_cvref_t<R>>)
        return Boxed(Ref<std::remove_cvref_t<R>>(const_cast<std::remove_cvref_t<R>*>(&call())));
    else if constexpr (SharedClass<std::remove_cv_t<std::remove_pointer_t<std::remove_cvref_t<R>>>>)
        return Boxed(BoxedType<R>(const_cast<std::remove_cv_t<std::remove_pointer_t<R>>*>(call())));
    else if constexpr (Boxable<BoxedType<R>>)
        return Boxed(BoxedType<R>(call()));
    else
        return (void)call(), Boxed();
}

/// What a replacement gets of an argument: none for what cannot be boxed.
template <class T>
Boxed BoxArgument(T& value) {
    using Bare = std::remove_cvref_t<T>;
    if constexpr (SharedClass<Bare>)
        return Boxed(const_cast<Bare*>(&value));
    else if constexpr (!std::is_same_v<BoxedType<T>, Bare>)
        return Boxed(BoxedType<T>(const_cast<std::remove_cv_t<std::remove_pointer_t<Bare>>*>(value)));
    else if constexpr (Boxable<Bare>)
        return Boxed(value);
    else
        return Boxed();
}
template <class T>
    requires std::is_same_v<std::remove_cvref_t<T>, std::string> ||
             std::is_same_v<std::remove_cvref_t<T>, std::string_view> ||
             std::is_same_v<std::remove_cvref_t<T>, const char*>
Boxed BoxArgument(T& value) {
    return Text(value);
}

template <class R>
constexpr bool CanBeReplaced = std::is_same_v<R, Routine> || Boxable<BoxedType<R>>;

/// Calls the script in place of the method that set the current slot.
template <class R, class... Args>
R RunReplacement(void* object, Args&... args) {
    const PatchSlot& slot = *currentPatchSlot;
    std::vector<Boxed> boxes{BoxArgument(args)...};
    if constexpr (std::is_same_v<R, Routine>) {
        return PatchRunner::Active->RunRoutine(slot, object, std::move(boxes));
    } else {
        Boxed result = PatchRunner::Active->Run(slot, object, boxes);
        size_t place = 0;
        const auto writeBack = [&](auto& value) {
            using Value = std::remove_reference_t<decltype(value)>;
            if constexpr (!std::is_const_v<Value> && !SharedClass<Value> &&
                          std::is_same_v<BoxedType<Value>, Value> && Boxable<Value>)
                if (boxes[place].template Is<Value>()) value = boxes[place].template As<Value>();
            ++place;
        };
        (writeBack(args), ...);
        if constexpr (std::is_reference_v<R>) {
            // What it refers to stays good until the next call of a replacement with these types.
            static Boxed kept;
            static std::optional<Argument<R>> last;
            last.reset();
            kept = std::move(result);
            return last.emplace(kept);
        } else if constexpr (!std::is_void_v<R>) {
            return Argument<R>(result);
        }
    }
}

[[noreturn]] void ThrowUncallable();

/// One for all methods with these types, whatever their class.
template <class R, class... Args>
struct Signature {
    static constexpr const TypeInfo* Parameters[] = {BoxedTypeInfo<Args>()..., nullptr};

    template <class F, size_t... I>
    static Boxed Call(F function, std::span<Boxed> arguments, std::index_sequence<I...>) {
        if constexpr ((Boxable<BoxedType<Args>> && ...))
            return BoxResult<R>([&]() -> R { return function(Argument<Args>(arguments[I])...); });
        else
            ThrowUncallable();
    }

    static Boxed CallMember(void* object, MethodPointer method, std::span<Boxed> arguments) {
        const auto typed = reinterpret_cast<R (AnyClass::*)(Args...)>(method);
        const auto call = [&](Args... args) -> R {
            return (static_cast<AnyClass*>(object)->*typed)(std::forward<Args>(args)...);
        };
        return Call(call, arguments, std::index_sequence_for<Args...>());
    }

    static Boxed CallStatic(void*, MethodPointer method, std::span<Boxed> arguments) {
        R (*function)(Args...);
        std::memcpy(&function, &method, sizeof(function));
        return Call(function, arguments, std::index_sequence_for<Args...>());
    }

    struct Replaced {
        R Call(Args... args) { return RunReplacement<R>(this, args...); }
    };
    static R CallReplacement(Args... args) { return RunReplacement<R>(nullptr, args...); }

    static void* MemberReplacement() {
        if constexpr (CanBeReplaced<R>) {
            const auto method = &Replaced::Call;
            void* address;
            std::memcpy(&address, &method, sizeof(address));
            return address;
        } else {
            return nullptr;
        }
    }
    static void* StaticReplacement() {
        if constexpr (CanBeReplaced<R>)
            return reinterpret_cast<void*>(&CallReplacement);
        else
            return nullptr;
    }

    static constexpr SignatureInfo Member{
        BoxedTypeInfo<R>(), {Parameters, sizeof...(Args)}, CallMember, MemberReplacement};
    static constexpr SignatureInfo Static{
        BoxedTypeInfo<R>(), {Parameters, sizeof...(Args)}, CallStatic, StaticReplacement};
};

}  // namespace detail

struct MethodRow {
    const SignatureInfo* signature;
    MethodPointer pointer;
};

template <class C, class R, class... Args>
MethodRow Row(R (C::*method)(Args...)) {
    return {&detail::Signature<R, Args...>::Member, reinterpret_cast<MethodPointer>(method)};
}
template <class C, class R, class... Args>
MethodRow Row(R (C::*method)(Args...) const) {
    return {&detail::Signature<R, Args...>::Member, reinterpret_cast<MethodPointer>(method)};
}
template <class R, class... Args>
MethodRow Row(R (*function)(Args...)) {
    MethodPointer pointer = nullptr;
    std::memcpy(&pointer, &function, sizeof(function));
    return {&detail::Signature<R, Args...>::Static, pointer};
}

template <class C>
constexpr auto CreatorOf() -> Shared* (*)() {
    if constexpr (std::is_base_of_v<Shared, C> && !std::is_abstract_v<C> &&
                  std::is_default_constructible_v<C>)
        return []() -> Shared* { return new C(); };
    else
        return nullptr;
}

template <class C>
constexpr auto SharedOf() -> Shared* (*)(void*) {
    if constexpr (std::is_base_of_v<Shared, C>)
        return [](void* object) -> Shared* { return static_cast<C*>(object); };
    else
        return nullptr;
}

}  // namespace engine
