/*
 * Writes boxed values as text for the log by walking the reflection data of their types. Maps and
 * lists pass each entry through WithType and Inner, which returns to the collection writers for
 * nested ones and goes to Extensions::ToStringExt for the rest. Objects of game classes are
 * written field by field while depth remains; other values end in EngineObjectToString.
 */
#include "game/common/ExtensionsHelper.h"

#include "engine/data/Format.h"
#include "engine/data/Texts.h"
#include "game/common/Extensions.h"

using namespace engine;

namespace {

Text SimpleName(const TypeInfo& type) {
    const std::string name = TypeName(type).Str();
    // Without a colon rfind gives npos, and adding 1 wraps it to 0, so "int" stays whole while
    // "a::B" becomes "B".
    return name.substr(name.rfind(':') + 1);
}

Text Inner(const TypeInfo& type, const void* value, bool includeTypes) {
    const Boxed boxed(type, value);
    if (type.kind == TypeKind::Map) return ExtensionsHelper::DictionaryToString(boxed, includeTypes);
    if (type.kind == TypeKind::List) return ExtensionsHelper::ListToString(boxed, includeTypes);
    return Extensions::ToStringExt(boxed);
}

Text WithType(const TypeInfo& type, const void* value, bool includeTypes) {
    const Text text = Inner(type, value, includeTypes);
    return includeTypes ? "(" + SimpleName(type) + ")" + text : text;
}

/// The class of an object of the game; none for plain values and the engine's objects, which have texts of
/// their own.
const ClassInfo* GameClassOf(const Boxed& value) {
    if (!value.Is<Ref<Shared>>()) return nullptr;
    const ClassInfo* type = ClassInfo::Of(*value.As<Ref<Shared>>().Last());
    // In the name mangling of GCC and Clang, a type inside namespace engine begins with N for a
    // nested name, then 6, the length of "engine". Under another scheme this test would not
    // recognise the engine's classes.
    return type && !std::string_view(type->id->name()).starts_with("N6engine") ? type : nullptr;
}

Text EngineObjectToString(const Boxed& value) {
    if (value.Is<Ref<SceneObject>>()) return Extensions::ToStringExt(value.As<Ref<SceneObject>>().Get());
    if (value.Is<Ref<Rectangle>>()) return Extensions::ToStringExt(value.As<Ref<Rectangle>>().Get());
    if (value.Is<Ref<Camera>>()) return Extensions::ToStringExt(value.As<Ref<Camera>>().Get());
    if (value.Is<Curve>()) return Extensions::ToJson(value.As<Curve>());
    const bool isNone = value.Type()->kind == TypeKind::Reference && !value.Is<Ref<Shared>>();
    return isNone ? "null" : ToText(*value.Type(), value.Data());
}

Text FieldToString(const FieldInfo& field, void* object, int depth) {
    const TypeInfo& type = *field.type;
    Text text = "null";
    // An exception stays within its own field: the text remains "null" and the remaining fields
    // are still written.
    Contain([&] {
        const Boxed value(type, field.In(object));
        const bool isCollection = type.kind == TypeKind::Map || type.kind == TypeKind::List;
        text =
            isCollection ? Inner(type, value.Data(), false) : ExtensionsHelper::ObjectToString(value, depth);
    });
    return Text(field.name) + "=" + text + "\n";
}

}  // namespace

Text ExtensionsHelper::DictionaryToString(const Boxed& dictionary, bool includeTypes) {
    if (dictionary.IsNone()) return "null";
    struct Writer {
        const TypeInfo& type;
        bool includeTypes;
        std::vector<Text> entries;
    } writer{*dictionary.Type(), includeTypes, {}};
    // The callback captures nothing, so the types, the flag and the growing list reach it through
    // the context pointer. The const_cast is there for visit's signature; the callback only reads
    // the entries.
    writer.type.map->visit(const_cast<void*>(dictionary.Data()), &writer,
                           [](void* context, const void* key, void* value) {
                               auto& [type, includeTypes, entries] = *static_cast<Writer*>(context);
                               entries.push_back(WithType(*type.key, key, includeTypes) + "=" +
                                                 WithType(*type.element, value, includeTypes));
                           });
    return "{" + Join(writer.entries, ", ") + "}";
}

Text ExtensionsHelper::ListToString(const Boxed& list, bool includeTypes) {
    if (list.IsNone()) return "null";
    const TypeInfo& type = *list.Type();
    void* data = const_cast<void*>(list.Data());
    std::vector<Text> elements;
    for (size_t i = 0; i < type.list->size(data); ++i)
        elements.push_back(WithType(*type.element, type.list->at(data, i), includeTypes));
    return "[" + Join(elements, ", ") + "]";
}

Text ExtensionsHelper::ObjectToString(const Boxed& value, int depth) {
    if (value.IsNone()) return "null";
    const ClassInfo* type = depth > 0 ? GameClassOf(value) : nullptr;
    if (!type) return EngineObjectToString(value);
    Text text = Text(type->SimpleName()) + "\n";
    void* object = StartOf(value.As<Ref<Shared>>().Last());
    // Each level uses up one step. From depth 1 the fields get 0, so an object held directly in a
    // field isn't opened, but objects in a collection field start again at 1 through
    // Extensions::ToStringExt.
    for (const FieldInfo& field : type->fields) text += FieldToString(field, object, depth - 1);
    return text;
}

Text ExtensionsHelper::ObjectToString(const ClassInfo& type) {
    Text text = Text(type.SimpleName()) + "\n";
    for (const FieldInfo& field : type.fields)
        if (field.IsStatic()) text += FieldToString(field, nullptr, 0);
    return text;
}
