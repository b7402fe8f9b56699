/*
 * Holds one value of a type known only at run time, in the box itself when it is small and on the
 * heap otherwise. The TypeInfo supplies the functions that construct, copy and destroy it, and a
 * null type means none. Copy and Create fill an empty box, Clear empties it, and Fit converts it
 * in place to what a caller wants.
 */
#include "engine/reflect/Boxed.h"

#include <new>

#include "engine/core/Error.h"
#include "engine/reflect/ClassInfo.h"

namespace engine {

Boxed::Boxed(const TypeInfo& type, const void* value) { Copy(type, value); }

Boxed Boxed::DefaultOf(const TypeInfo& type) {
    if (!type.construct) throw Error(TypeName(type) + " has no default value");
    Boxed box;
    box.Create(type, type.construct);
    return box;
}

Boxed::Boxed(const Boxed& other) {
    if (other._type) Copy(*other._type, other.Data());
}

Boxed::Boxed(Boxed&& other) noexcept { Take(other); }

Boxed& Boxed::operator=(Boxed other) noexcept {
    // The argument is already a copy of its own, so clearing is harmless even when a box is
    // assigned to itself.
    Clear();
    Take(other);
    return *this;
}

Boxed::~Boxed() { Clear(); }

/// Large values are moved. Small ones are copied, and the old copy is destroyed with its box.
void Boxed::Take(Boxed& other) {
    if (!other._type) return;
    if (other.IsSmall()) return Copy(*other._type, other.Data());
    // Without its type the other box counts as empty and does not free the memory that now belongs
    // to this one.
    _type = std::exchange(other._type, nullptr);
    _large = other._large;
}

void Boxed::Clear() {
    if (!_type) return;
    _type->destroy(Data());
    if (!IsSmall()) ::operator delete(_large);
    // Reset last, because Data and IsSmall both read the type.
    _type = nullptr;
}

const void* Boxed::Data() const {
    return !_type ? nullptr : IsSmall() ? static_cast<const void*>(_small) : _large;
}
void* Boxed::Data() { return const_cast<void*>(std::as_const(*this).Data()); }

void Boxed::Copy(const TypeInfo& type, const void* value) {
    if (*type.id == typeid(Boxed)) {  // boxing a box gives the same box
        *this = *static_cast<const Boxed*>(value);
        return;
    }
    if (*type.id == typeid(std::string)) {
        // Strings are stored as Text, and Fit can still hand them out as std::string.
        const Text text = *static_cast<const std::string*>(value);
        return Copy(TypeOf<Text>(), &text);
    }
    if (!type.copy) throw Error(TypeName(type) + " cannot be copied into a boxed value");
    Create(type, [&](void* at) { type.copy(at, value); });
}

/// When the constructor throws, the box stays empty.
template <class Constructor>
void Boxed::Create(const TypeInfo& type, Constructor construct) {
    // The box must be empty here, since an old value would be overwritten without being destroyed.
    if (type.size <= sizeof(_small)) {
        construct(_small);
    } else {
        const auto release = [](void* memory) { ::operator delete(memory); };
        std::unique_ptr<void, decltype(release)> memory(::operator new(type.size), release);
        construct(memory.get());
        _large = memory.release();
    }
    // Set last, as Clear would otherwise destroy a value that was never built.
    _type = &type;
}

void* Boxed::Fit(const TypeInfo& wanted) {
    if (*wanted.id == typeid(Boxed)) return this;
    if (_type && *_type->id == *wanted.id) return Data();
    // Points to the string inside the Text, so the box keeps its type.
    if (Is<Text>() && *wanted.id == typeid(std::string))
        return const_cast<std::string*>(&static_cast<const Text*>(Data())->Str());
    const bool isNone = !_type;
    // None can become a reference, a text or a callable, but not a number, say. A value of another
    // type fits only when both types are references.
    if (isNone ? !wanted.reference && wanted.kind != TypeKind::Text && !wanted.callable
               : !wanted.reference || !_type->reference)
        return nullptr;
    Boxed fitting = DefaultOf(wanted);
    // The new box is filled first, so a reference that is refused leaves this one as it was.
    if (!isNone && !wanted.reference->set(fitting.Data(), _type->reference->get(Data()))) return nullptr;
    *this = std::move(fitting);
    return Data();
}

void* detail::RecordIn(Boxed& box, const TypeInfo& type) {
    // None gives a null pointer, while a value of the wrong type is an error.
    void* record = box.IsNone() ? nullptr : box.Fit(type);
    if (!record && !box.IsNone())
        throw Error("a " + TypeName(*box.Type()) + " was given in place of a " + TypeName(type));
    return record;
}

bool Boxed::IsSmall() const { return _type->size <= sizeof(_small); }

void Boxed::ThrowMismatch(const std::type_info& wanted) const {
    throw Error("a boxed " + (_type ? TypeName(*_type) : Text("none")) + " was read as " + TypeName(wanted));
}

bool operator==(const Boxed& a, const Boxed& b) {
    // Two empty boxes are equal, but none differs from a null reference.
    if (!a._type || !b._type) return a._type == b._type;
    if (a._type->reference && b._type->reference)
        return a._type->reference->get(a.Data()) == b._type->reference->get(b.Data());
    // Types must match exactly, so an int 1 differs from a float 1. Values of a type without
    // equals are unequal even to themselves.
    return *a._type->id == *b._type->id && a._type->equals && a._type->equals(a.Data(), b.Data());
}

}  // namespace engine
