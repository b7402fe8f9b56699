#pragma once

#include <memory>
#include <utility>

#include "engine/reflect/ClassInfo.h"
#include "engine/reflect/ClassTables.h"
#include "engine/reflect/HeldRoutine.h"
#include "engine/reflect/PatchSlot.h"
#include "engine/reflect/StaticSignature.h"

// The building blocks of the tables that the build writes; only those files include this header. There are
// tens of thousands of rows, so as little code as possible is created for each signature. The rest is in
// Boxed and PatchSlot.cpp.

namespace engine {

namespace detail {

template <auto Value>
inline constexpr auto constant = Value;

/// Calls a method or function with the arguments behind the pointers.
template <class Places, class R, class... Args>
struct Call;
template <size_t... I, class R, class... Args>
struct Call<std::index_sequence<I...>, R, Args...> {
    static Boxed Member(void* object, const MethodInfo& method, void* const* arguments) {
        const auto typed = reinterpret_cast<R (AnyClass::*)(Args...)>(method.pointer);
        AnyClass& target = *static_cast<AnyClass*>(object);
        if constexpr (std::is_void_v<R>)
            return (target.*typed)(Unbox<Args>(arguments[I])...), Boxed();
        else
            return Box<R>((target.*typed)(Unbox<Args>(arguments[I])...));
    }
    static Boxed Static(void*, const MethodInfo& method, void* const* arguments) {
        const auto typed = reinterpret_cast<R (*)(Args...)>(method.function);
        if constexpr (std::is_void_v<R>)
            return typed(Unbox<Args>(arguments[I])...), Boxed();
        else
            return Box<R>(typed(Unbox<Args>(arguments[I])...));
    }
};

/// The function for StaticSignature::find.
template <class R, class... Args>
constexpr auto FinderOf() -> void* (*)(const MethodInfo&) {
    using Record = std::remove_reference_t<R>;
    if constexpr (sizeof...(Args) == 0 && std::is_lvalue_reference_v<R> && !std::is_const_v<Record> &&
                  CopiedRecord<Record>)
        return
            [](const MethodInfo& method) -> void* { return &reinterpret_cast<R (*)()>(method.function)(); };
    else
        return nullptr;
}

/// Whether a method can write a new value into an argument of this type.
template <class T>
constexpr bool IsWritten = std::is_lvalue_reference_v<T> && Boxable<std::remove_reference_t<T>> &&
                           std::is_same_v<BoxedType<T>, std::remove_reference_t<T>>;

/// The description that all methods with these types share, whatever their class.
template <class R, class... Args>
struct Signature {
    using Calls = Call<std::index_sequence_for<Args...>, R, Args...>;
    static constexpr bool IsCallable = (Boxable<BoxedType<Args>> && ...);
    static constexpr const TypeInfo* Parameters[] = {BoxedTypeInfo<Args>()..., nullptr};

    static constexpr SignatureInfo Describe(bool isStatic) {
        SignatureInfo info{BoxedTypeInfo<R>(), {Parameters, sizeof...(Args)}, nullptr};
        if constexpr (IsCallable) info.invoke = isStatic ? Calls::Static : Calls::Member;
        return info;
    }
    static constexpr SignatureInfo Member = Describe(false);
    static constexpr StaticSignature Static = {Describe(true), FinderOf<R, Args...>()};
};

template <class C, class R, class... Args>
constexpr const SignatureInfo* SignatureOf(R (C::*)(Args...)) {
    return &Signature<R, Args...>::Member;
}
template <class C, class R, class... Args>
constexpr const SignatureInfo* SignatureOf(R (C::*)(Args...) const) {
    return &Signature<R, Args...>::Member;
}
template <class R, class... Args>
constexpr const SignatureInfo* SignatureOf(R (*)(Args...)) {
    return &Signature<R, Args...>::Static;
}

/// The arguments that a method can write into, each a bit.
template <class... Args>
constexpr uint16_t WrittenAmong() {
    uint16_t bits = 0, bit = 1;
    ((bits |= IsWritten<Args> ? bit : 0, bit <<= 1), ...);
    return bits;
}
template <class C, class R, class... Args>
constexpr uint16_t WrittenBy(R (C::*)(Args...)) {
    return WrittenAmong<Args...>();
}
template <class C, class R, class... Args>
constexpr uint16_t WrittenBy(R (C::*)(Args...) const) {
    return WrittenAmong<Args...>();
}
template <class R, class... Args>
constexpr uint16_t WrittenBy(R (*)(Args...)) {
    return WrittenAmong<Args...>();
}

/// How an argument of this type is passed to a script and back.
template <class T>
constexpr ArgumentAccess AccessTo() {
    using Value = std::remove_reference_t<T>;
    ArgumentAccess access{[](void* argument) { return Box<Value&>(*static_cast<Value*>(argument)); },
                          nullptr};
    if constexpr (IsWritten<T>)
        access.write = [](void* argument, Boxed& box) {
            if (void* value = box.Fit(TypeOf<Value>())) *static_cast<Value*>(argument) = Unbox<Value&>(value);
        };
    return access;
}
template <class T>
inline constexpr ArgumentAccess accessTo = AccessTo<T>();

/// The replacement for all methods with these types. The object of a method is passed like the first argument
/// of a function.
template <class R, class... Args>
struct Replacement {
    static constexpr bool IsPossible = std::is_same_v<R, Routine> || Boxable<BoxedType<R>>;
    static constexpr bool IsKept =
        std::is_pointer_v<R> && !SharedClass<std::remove_const_t<std::remove_pointer_t<R>>>;
    static constexpr const ArgumentAccess* Accesses[] = {&accessTo<Args>..., nullptr};

    static R Member(void* object, Args... args) {
        void* places[] = {const_cast<void*>(static_cast<const void*>(std::addressof(args)))..., nullptr};
        if constexpr (std::is_same_v<R, Routine>)
            return RunReplacedRoutine(object, Accesses, places);
        else if constexpr (std::is_void_v<R>)
            RunReplacement(object, Accesses, places, TypeOf<void>());
        else
            return Unbox<R>(RunReplacement(object, Accesses, places, *BoxedTypeInfo<R>(), IsKept));
    }
    static R Static(Args... args) { return Member(nullptr, std::forward<Args>(args)...); }

    using MemberType = R (*)(void* object, Args... args);
    using StaticType = R (*)(Args... args);
    static constexpr MemberType MemberOrNone() {
        if constexpr (IsPossible) return Member;
        return nullptr;
    }
    static constexpr StaticType StaticOrNone() {
        if constexpr (IsPossible) return Static;
        return nullptr;
    }
};

}  // namespace detail

/// The distance from the beginning of the class to that of its base.
template <class C, class Base>
constexpr size_t OffsetOfBase =
    __builtin_constant_p(reinterpret_cast<size_t>(static_cast<Base*>(reinterpret_cast<C*>(0x1000))))
        ? reinterpret_cast<size_t>(static_cast<Base*>(reinterpret_cast<C*>(0x1000))) - 0x1000
        : 1;

template <class C, class Base>
constexpr const std::type_info* BaseOf() {
    static_assert(OffsetOfBase<C, Base> == 0,
                  "its members cannot be found by name: give the first base a virtual destructor");
    static_assert(std::is_base_of_v<Shared, Base> || !std::is_base_of_v<Shared, C>,
                  "its members cannot be found by name: name its base first and interfaces after it");
    return &typeid(Base);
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
constexpr const TypeInfo* RecordOf() {
    if constexpr (!std::is_base_of_v<Shared, C> && std::is_default_constructible_v<C> &&
                  std::is_copy_constructible_v<C> && std::is_copy_assignable_v<C>)
        return &TypeOf<C>();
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
