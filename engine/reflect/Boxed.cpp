#include "engine/reflect/Boxed.h"

#include <new>

#include "engine/core/Error.h"
#include "engine/reflect/ClassInfo.h"

namespace engine {

Boxed::Boxed(const TypeInfo& type, const void* value) { Copy(type, value); }

Boxed::Boxed(const Boxed& other) {
    if (other._type) Copy(*other._type, other.Data());
}

Boxed::Boxed(Boxed&& other) noexcept { Take(other); }

Boxed& Boxed::operator=(Boxed other) noexcept {
    Clear();
    Take(other);
    return *this;
}

Boxed::~Boxed() { Clear(); }

/// Large values change hands; small ones are copied, and stay behind to be destroyed there.
void Boxed::Take(Boxed& other) {
    if (!other._type) return;
    if (other.IsSmall()) return Copy(*other._type, other.Data());
    _type = std::exchange(other._type, nullptr);
    _large = other._large;
}

void Boxed::Clear() {
    if (!_type) return;
    _type->destroy(Data());
    if (!IsSmall()) ::operator delete(_large);
    _type = nullptr;
}

const void* Boxed::Data() const {
    return !_type ? nullptr : IsSmall() ? static_cast<const void*>(_small) : _large;
}
void* Boxed::Data() { return const_cast<void*>(std::as_const(*this).Data()); }

void Boxed::Copy(const TypeInfo& type, const void* value) {
    if (!type.copy) throw Error(TypeName(type) + " cannot be copied into a boxed value");
    _type = &type;
    if (!IsSmall()) _large = ::operator new(type.size);
    type.copy(Data(), value);
}

bool Boxed::IsSmall() const { return _type->size <= sizeof(_small); }

void Boxed::ThrowMismatch(const std::type_info& wanted) const {
    throw Error("a boxed " + (_type ? TypeName(*_type) : Text("none")) + " was read as " + TypeName(wanted));
}

bool operator==(const Boxed& a, const Boxed& b) {
    if (!a._type || !b._type) return a._type == b._type;
    if (a._type->reference && b._type->reference)
        return a._type->reference->get(a.Data()) == b._type->reference->get(b.Data());
    return *a._type->id == *b._type->id && a._type->equals && a._type->equals(a.Data(), b.Data());
}

}  // namespace engine
