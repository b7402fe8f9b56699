#pragma once

#include <concepts>
#include <map>
#include <span>
#include <type_traits>
#include <typeinfo>
#include <unordered_map>
#include <vector>

#include "engine/core/Callable.h"
#include "engine/core/Shared.h"
#include "engine/core/Text.h"

namespace engine {

template <class K, class V>
class OrderedMap;

enum class TypeKind {
    Void,
    Bool,
    Byte,
    Short,
    Int,
    Long,
    Float,
    Double,
    Text,
    Enum,
    Reference,  // Ref<T>
    List,       // std::vector<T>
    Map,        // OrderedMap, std::map, std::unordered_map
    Record      // every other class; ClassInfo knows its members when the class stands in a header
};

class AnyFunction;
class Boxed;

/// What can be done with values of a type that is only known at run time.
struct TypeInfo {
    TypeKind kind;
    size_t size;
    bool isSigned;  // for numbers and enums
    bool isPlain;   // whether it has nothing but numbers, as vectors do
    const std::type_info* id;

    void (*construct)(void* at);
    // Copies a value into new memory; none for types that can't be copied.
    void (*copy)(void* at, const void* from);
    void (*assign)(void* to, const void* from);
    void (*destroy)(void* at);
    bool (*equals)(const void* a, const void* b);

    const TypeInfo* element;  // for a list or map
    const TypeInfo* key;      // for a map
    const struct ListAccess* list;
    const struct MapAccess* map;
    const struct ReferenceAccess* reference;
    /// Only for classes that show their references to a visitor themselves, as events do.
    void (*visitReferences)(void* value, class ReferenceVisitor& visitor);
    const struct CallableAccess* callable;
};

struct ListAccess {
    size_t (*size)(const void* list);
    void* (*at)(void* list, size_t index);
    void* (*append)(void* list);
    void (*clear)(void* list);
};

struct MapAccess {
    void (*visit)(void* map, void* context, void (*each)(void* context, const void* key, void* value));
    void* (*insert)(void* map, const void* key);
    void (*clear)(void* map);
};

struct ReferenceAccess {
    const std::type_info* target;
    Shared* (*get)(const void* ref);  // the object, even if it was destroyed
    /// Sets the reference. False, and no change, when the object is of another class.
    bool (*set)(void* ref, Shared* object);
};

struct CallableAccess {
    std::span<const TypeInfo* const> parameters;
    /// Calls the callable. The arguments are pointers to values of exactly the parameters' types. None when
    /// one of these types fits into no box.
    Boxed (*call)(const void* callable, void* const* arguments);
    bool (*isEmpty)(const void* callable);
    /// Makes the callable call this function.
    void (*assign)(void* callable, AnyFunction* function);
};

/// VisitReferences shows it the references inside a value, one by one.
class ReferenceVisitor {
public:
    virtual ~ReferenceVisitor() = default;
    virtual void Visit(const ReferenceAccess& access, void* ref) = 0;
    /// Whether the visitor wants functions to be removed from their callables, since their references can't
    /// be visited.
    virtual bool TakesFunctions() const { return false; }
    template <class T>
    void Visit(Ref<T>& ref);
};

namespace detail {

template <class T>
constexpr TypeKind KindOf() {
    if constexpr (std::is_void_v<T>)
        return TypeKind::Void;
    else if constexpr (std::is_same_v<T, bool>)
        return TypeKind::Bool;
    else if constexpr (std::is_enum_v<T>)
        return TypeKind::Enum;
    else if constexpr (std::is_same_v<T, float>)
        return TypeKind::Float;
    else if constexpr (std::is_same_v<T, double>)
        return TypeKind::Double;
    else if constexpr (std::is_same_v<T, Text> || std::is_same_v<T, std::string>)
        return TypeKind::Text;
    else if constexpr (!std::is_integral_v<T>)
        return TypeKind::Record;
    else if constexpr (sizeof(T) == 1)
        return TypeKind::Byte;
    else if constexpr (sizeof(T) == 2)
        return TypeKind::Short;
    else if constexpr (sizeof(T) == 4)
        return TypeKind::Int;
    else
        return TypeKind::Long;
}

struct PlainTraits {
    using Element = void;
    using Key = void;
    static constexpr const ListAccess* List = nullptr;
    static constexpr const MapAccess* Map = nullptr;
    static constexpr const ReferenceAccess* Reference = nullptr;
};

template <class T>
struct TypeTraits : PlainTraits {
    static constexpr TypeKind Kind = KindOf<T>();
};

template <class T>
struct TypeTraits<Ref<T>> : PlainTraits {
    static constexpr TypeKind Kind = TypeKind::Reference;
    static constexpr ReferenceAccess Access{
        &typeid(T), [](const void* ref) -> Shared* { return static_cast<const Ref<T>*>(ref)->Last(); },
        [](void* ref, Shared* object) {
            T* target = dynamic_cast<T*>(object);
            if (object && !target) return false;
            *static_cast<Ref<T>*>(ref) = target;
            return true;
        }};
    static constexpr const ReferenceAccess* Reference = &Access;
};

template <class T>
    requires std::default_initializable<T>
struct TypeTraits<std::vector<T>> : PlainTraits {
    static constexpr TypeKind Kind = TypeKind::List;
    using Element = T;
    using All = std::vector<T>;
    static constexpr ListAccess Access{
        [](const void* list) { return static_cast<const All*>(list)->size(); },
        [](void* list, size_t index) -> void* { return &(*static_cast<All*>(list))[index]; },
        [](void* list) -> void* { return &static_cast<All*>(list)->emplace_back(); },
        [](void* list) { static_cast<All*>(list)->clear(); }};
    static constexpr const ListAccess* List = &Access;
};

// Lists can't grow here when their elements need arguments to be created, so these are opaque. So are lists
// of bool, whose packed bits have no addresses: use std::vector<uint8_t>.
template <>
struct TypeTraits<std::vector<bool>> : PlainTraits {
    static constexpr TypeKind Kind = TypeKind::Record;
};

template <class M, class K, class V>
struct MapTraits : PlainTraits {
    static constexpr TypeKind Kind = TypeKind::Map;
    using Element = V;
    using Key = K;
    static constexpr MapAccess Access{[](void* map, void* context, void (*each)(void*, const void*, void*)) {
                                          for (auto& [key, value] : *static_cast<M*>(map))
                                              each(context, &key, &value);
                                      },
                                      [](void* map, const void* key) -> void* {
                                          return &(*static_cast<M*>(map))[*static_cast<const K*>(key)];
                                      },
                                      [](void* map) { static_cast<M*>(map)->clear(); }};
    static constexpr const MapAccess* Map = &Access;
};
template <class K, class V, class... Rest>
struct TypeTraits<std::map<K, V, Rest...>> : MapTraits<std::map<K, V, Rest...>, K, V> {};
template <class K, class V, class... Rest>
struct TypeTraits<std::unordered_map<K, V, Rest...>> : MapTraits<std::unordered_map<K, V, Rest...>, K, V> {};
template <class K, class V>
struct TypeTraits<OrderedMap<K, V>> : MapTraits<OrderedMap<K, V>, K, V> {};

template <class T>
constexpr TypeInfo Describe();

template <class T>
constexpr bool IsCallable = false;
template <class Signature>
constexpr bool IsCallable<Callable<Signature>> = true;
template <class T>
struct CallableCalls;

}  // namespace detail

template <class T>
inline constexpr TypeInfo typeInfo = detail::Describe<T>();

template <class T>
constexpr const TypeInfo& TypeOf() {
    return typeInfo<std::remove_cvref_t<T>>;
}

namespace detail {

template <class T>
constexpr const TypeInfo* Optional() {
    if constexpr (std::is_void_v<T>)
        return nullptr;
    else
        return &typeInfo<T>;
}

template <class T>
constexpr bool IsFromTemplate = false;
template <template <class...> class Template, class... Args>
constexpr bool IsFromTemplate<Template<Args...>> = true;

/// Templates of the standard library seem to be comparable even when their content is not.
template <class T>
concept HasEquality = !IsFromTemplate<T> && requires(const T& a, const T& b) {
    { a == b } -> std::same_as<bool>;
};

template <class T>
constexpr bool IsSigned() {
    if constexpr (std::is_enum_v<T>)
        return std::is_signed_v<std::underlying_type_t<T>>;
    else
        return std::is_signed_v<T>;
}

template <class T>
constexpr TypeInfo Describe() {
    using Traits = TypeTraits<T>;
    TypeInfo info{};
    info.kind = Traits::Kind;
    info.isSigned = IsSigned<T>();
    info.id = &typeid(T);
    info.element = Optional<typename Traits::Element>();
    info.key = Optional<typename Traits::Key>();
    info.list = Traits::List;
    info.map = Traits::Map;
    info.reference = Traits::Reference;
    if constexpr (!std::is_void_v<T>) {
        info.size = sizeof(T);
        info.isPlain = std::is_trivially_copyable_v<T>;
        if constexpr (std::is_default_constructible_v<T>) info.construct = [](void* at) { new (at) T(); };
        if constexpr (std::is_copy_constructible_v<T>)
            info.copy = [](void* at, const void* from) { new (at) T(*static_cast<const T*>(from)); };
        if constexpr (std::is_copy_assignable_v<T>)
            info.assign = [](void* to, const void* from) {
                *static_cast<T*>(to) = *static_cast<const T*>(from);
            };
        if constexpr (std::is_destructible_v<T>) info.destroy = [](void* at) { static_cast<T*>(at)->~T(); };
        if constexpr (requires(T& value, ReferenceVisitor& visitor) { value.VisitReferences(visitor); })
            info.visitReferences = [](void* value, ReferenceVisitor& visitor) {
                static_cast<T*>(value)->VisitReferences(visitor);
            };
        if constexpr (IsCallable<T>) info.callable = &CallableCalls<T>::Access;
        if constexpr (HasEquality<T> || Traits::Kind == TypeKind::Text || Traits::Kind == TypeKind::Reference)
            info.equals = [](const void* a, const void* b) {
                return *static_cast<const T*>(a) == *static_cast<const T*>(b);
            };
    }
    return info;
}

}  // namespace detail

template <class T>
void ReferenceVisitor::Visit(Ref<T>& ref) {
    Visit(*TypeOf<Ref<T>>().reference, &ref);
}

}  // namespace engine

#include "engine/reflect/Boxed.h"  // the templates above need it
