#pragma once

#include <span>
#include <vector>

#include "engine/reflect/Boxed.h"

namespace engine {

enum class Access : uint8_t { Public, Protected, Private };

struct FieldInfo {
    const char* name;
    const TypeInfo* type;
    Access access;
    bool isConst;
    void* address;  // only for a static field
    size_t offset;  // for other fields, counted from the start of the object

    bool IsStatic() const { return address != nullptr; }
    void* In(void* object) const { return address ? address : static_cast<char*>(object) + offset; }
};

/// A pointer to a method of whatever class; its signature knows how to call it.
class AnyClass {};
using MethodPointer = void (AnyClass::*)();

/// What a method takes and returns. All methods with the same types share one.
struct SignatureInfo {
    const TypeInfo* result;
    std::span<const TypeInfo* const> parameters;  // void for types that fit into no box
    /// Calls a method. The arguments are pointers to values of exactly the parameters' types. None when one
    /// of these types fits into no box.
    Boxed (*invoke)(void* object, const struct MethodInfo& method, void* const* arguments);
};

struct MethodInfo {
    const char* name;
    const SignatureInfo* signature;
    MethodPointer pointer;
    void (*function)();  // for a static method, which has no `pointer`
    Access access;
    bool isOverloaded;  // whether other methods have the same name
    uint16_t written;   // the arguments that the method can write into, each a bit; 1 is the first

    bool IsStatic() const { return function != nullptr; }
    bool WritesInto(size_t argument) const { return written >> argument & 1; }
    /// Calls the method. Arguments must have exactly its types; an empty box stands for an absent text,
    /// reference or callable. Errors of the method are not caught.
    Boxed Invoke(void* object, std::vector<Boxed> arguments = {}) const { return Call(object, arguments); }
    /// Does the same, and the arguments get what the method writes into them.
    Boxed Call(void* object, std::span<Boxed> arguments) const;
};

/// `Gold()` and `SetGold(value)` are the one property "Gold"; one without a setter can only be read.
struct PropertyInfo {
    const char* name;
    const MethodInfo* getter;
    const MethodInfo* setter;
};

/// A method, or one of its overloads, that a script may replace. Constructors have the name of their class.
struct PatchInfo {
    const char* name;
    const SignatureInfo* signature;
    // The function that calls the script; none when no script could replace the method.
    void* replacement;
    struct PatchSlot* slot;  // none when the compiler has added no hook to the method
};

struct EnumValue {
    const char* name;
    int64_t value;
};

struct EnumInfo {
    const char* name;
    const std::type_info* id;
    std::span<const EnumValue> values;

    static const EnumInfo* Of(const std::type_info& type);
    static const EnumInfo* Find(std::string_view name);
    static std::span<const EnumInfo* const> All();
    const EnumValue* Find(int64_t value) const;
    const EnumValue* FindName(std::string_view name, bool ignoreCase = false) const;
};

/// The members of one class by name, in the order of their declaration. The tables are written by the build
/// from the headers: a class needs no line anywhere to be found here.
class ClassInfo {
public:
    const char* name;  // with its namespaces, such as "UIBinding::ModelView"
    const std::type_info* id;
    const std::type_info* baseId;  // the first base class; its members count from the same address
    std::span<const std::type_info* const> interfaces;  // the other base classes
    std::span<const FieldInfo> fields;
    std::span<const MethodInfo> methods;
    std::span<const MethodInfo> shortMethods;  // the same without last arguments that have defaults
    std::span<const PropertyInfo> properties;
    std::span<const PatchInfo> patches;
    // None for abstract classes, and for those whose constructors need arguments.
    Shared* (*create)();
    Shared* (*toShared)(void* object);  // none for plain classes
    const TypeInfo* record;             // only for plain classes that can be copied

    static const ClassInfo* Find(
        std::string_view name);  // the full name, or the simple one when no other class has it
    static const ClassInfo* Of(const std::type_info& type);
    static const ClassInfo* Of(const Shared& object) { return Of(typeid(object)); }
    static std::span<const ClassInfo* const> All();

    std::string_view SimpleName() const;
    const ClassInfo* Base() const;
    bool IsA(const std::type_info& ancestor) const;

    /// These search the class first, and then its bases.
    const FieldInfo* FindField(std::string_view name) const;
    const PropertyInfo* FindProperty(std::string_view name) const;
    /// An overloaded name is an error.
    const MethodInfo* FindMethod(std::string_view name) const;
};

/// The start of an object's most derived class, which the members of its ClassInfo count from.
void* StartOf(Shared* object);

/// Names for people and logs: "int", "Vector3", "List<Text>".
Text TypeName(const TypeInfo& type);
Text TypeName(const std::type_info& type);

}  // namespace engine
