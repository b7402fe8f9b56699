#pragma once

#include <string_view>

#include "engine/reflect/Boxed.h"

namespace engine::detail {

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
/// Plain records that can be copied. A pointer to one is boxed as a copy of it, none as an empty box.
template <class T>
concept CopiedRecord =
    requires { sizeof(T); } && std::is_class_v<T> && !SharedClass<std::remove_const_t<T>> &&
    std::is_copy_constructible_v<T> && std::is_copy_assignable_v<std::remove_const_t<T>> &&
    std::is_default_constructible_v<std::remove_const_t<T>>;
template <CopiedRecord T>
struct BoxedAs<T*> {
    using Type = Boxed;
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

/// A pointer to the record in the box; none for an empty box. Any other value is an error.
void* RecordIn(Boxed& box, const TypeInfo& type);

/// The argument for a method, or its result, from the value in a box. A method that writes into a reference
/// writes into the box.
template <class T>
T Unbox(void* held) {
    using Bare = std::remove_cvref_t<T>;
    auto& value = *static_cast<BoxedType<T>*>(held);
    if constexpr (CopiedRecord<std::remove_pointer_t<Bare>> && std::is_pointer_v<Bare>)
        return static_cast<Bare>(RecordIn(value, TypeOf<std::remove_pointer_t<Bare>>()));
    else if constexpr (SharedClass<Bare>)
        return *value;
    else if constexpr (std::is_same_v<Bare, const char*>)
        return value.CStr();
    else if constexpr (std::is_same_v<Bare, std::string>)
        return const_cast<std::string&>(value.Str());
    else
        return value;
}

template <class T>
Boxed Box(T&& value) {
    using Bare = std::remove_cvref_t<T>;
    if constexpr (std::is_same_v<Bare, Boxed>)
        return value;
    else if constexpr (SharedClass<Bare>)
        return Boxed(const_cast<Bare*>(&value));
    else if constexpr (std::is_pointer_v<Bare> && SharedClass<std::remove_cv_t<std::remove_pointer_t<Bare>>>)
        return Boxed(BoxedType<T>(const_cast<std::remove_cv_t<std::remove_pointer_t<Bare>>*>(value)));
    else if constexpr (std::is_pointer_v<Bare> && CopiedRecord<std::remove_pointer_t<Bare>>)
        return value ? Boxed(*value) : Boxed();
    else if constexpr (Boxable<BoxedType<T>>)
        return Boxed(BoxedType<T>(value));
    else
        return Boxed();
}

}  // namespace engine::detail
