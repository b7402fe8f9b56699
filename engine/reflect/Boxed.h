#pragma once

#include <cstddef>

#include "engine/reflect/TypeInfo.h"

namespace engine {

/// A value of any type, or none. It keeps its exact type: reading it as another one throws, and a boxed int
/// is never read as a float. Texts of every form are boxed as Text, pointers to shared objects as references.
class Boxed {
public:
    Boxed() = default;
    Boxed(std::nullptr_t) {}
    Boxed(const char* text) : Boxed(Text(text)) {}
    Boxed(std::string text) : Boxed(Text(std::move(text))) {}
    Boxed(std::string_view text) : Boxed(Text(text)) {}
    template <class T>
        requires std::is_base_of_v<Shared, T>
    Boxed(T* object) : Boxed(Ref<Shared>(object)) {}
    template <class T>
        requires(!std::is_same_v<T, Shared>)
    Boxed(const Ref<T>& object) : Boxed(Ref<Shared>(object)) {}
    template <class T>
        requires(!std::is_pointer_v<T>)
    Boxed(const T& value) {
        Copy(TypeOf<T>(), &value);
    }
    Boxed(const TypeInfo& type, const void* value);
    /// The default value of a type.
    static Boxed DefaultOf(const TypeInfo& type);

    Boxed(const Boxed& other);
    Boxed(Boxed&& other) noexcept;
    Boxed& operator=(Boxed other) noexcept;
    ~Boxed();

    /// The value's type; none when there is no value.
    const TypeInfo* Type() const { return _type; }
    bool IsNone() const { return !_type; }
    const void* Data() const;
    void* Data();

    template <class T>
    bool Is() const;
    /// The value as exactly this type, or an error. References are read as any class that the object has.
    template <class T>
    T As() const;
    template <class T>
    T Or(T otherwise) const {
        return Is<T>() ? As<T>() : otherwise;
    }

    /// A pointer to the value as exactly the wanted type; none when it does not fit. An empty box fits as an
    /// absent text, reference or callable, and a reference as one of the wanted class.
    void* Fit(const TypeInfo& wanted);

    friend bool operator==(const Boxed& a, const Boxed& b);

private:
    template <class Constructor>
    void Create(const TypeInfo& type, Constructor construct);
    void Take(Boxed& other);
    void Clear();
    void Copy(const TypeInfo& type, const void* value);
    bool IsSmall() const;
    [[noreturn]] void ThrowMismatch(const std::type_info& wanted) const;

    const TypeInfo* _type = nullptr;
    alignas(16) std::byte _small[16];
    void* _large = nullptr;
};

namespace detail {
template <class T>
struct ReferenceTarget {
    using Type = void;
};
template <class T>
struct ReferenceTarget<Ref<T>> {
    using Type = T;
};
}  // namespace detail

template <class T>
bool Boxed::Is() const {
    using Target = typename detail::ReferenceTarget<T>::Type;
    if constexpr (!std::is_void_v<Target>) {
        if (!_type || !_type->reference) return false;
        Shared* object = _type->reference->get(Data());
        return !object || dynamic_cast<Target*>(object);
    } else {
        return _type && *_type->id == typeid(T);
    }
}

template <class T>
T Boxed::As() const {
    if (!Is<T>()) ThrowMismatch(typeid(T));
    using Target = typename detail::ReferenceTarget<T>::Type;
    if constexpr (!std::is_void_v<Target>)
        return dynamic_cast<Target*>(_type->reference->get(Data()));
    else
        return *static_cast<const T*>(Data());
}

}  // namespace engine

#include "engine/reflect/AnyFunction.h"  // the templates of TypeInfo.h need it
