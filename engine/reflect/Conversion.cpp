/*
 * Turns a boxed value into one of another type, trying an exact fit first and reading its text
 * last. Converted fills a default value of the wanted type through Convert, which calls itself for
 * the elements of lists and maps. When an element fails, the half-filled value is dropped and the
 * caller gets the original back.
 */
#include "engine/reflect/Conversion.h"

#include "engine/reflect/TextConversion.h"

namespace engine {
namespace {

/// Writes the value into memory of the type. False when it does not fit.
bool Convert(Boxed value, const TypeInfo& type, void* into);

bool ConvertList(Boxed& list, const TypeInfo& type, void* into) {
    const TypeInfo& from = *list.Type();
    for (size_t i = 0; i < from.list->size(list.Data()); ++i)
        if (!Convert(Boxed(*from.element, from.list->at(list.Data(), i)), *type.element,
                     type.list->append(into)))
            return false;
    return true;
}

bool ConvertMap(Boxed& map, const TypeInfo& type, void* into) {
    struct Context {
        const TypeInfo &from, &type;
        void* into;
        bool fits;
    } context{*map.Type(), type, into, true};
    context.from.map->visit(map.Data(), &context, [](void* data, const void* key, void* element) {
        auto& [from, type, into, fits] = *static_cast<Context*>(data);
        Boxed newKey = Converted(Boxed(*from.key, key), *type.key);
        // Converted returns a key that it cannot convert as it was, so only this fit shows whether
        // it worked.
        const void* fitting = newKey.Fit(*type.key);
        // The visit cannot be stopped early; after a failure the remaining elements are just not
        // inserted.
        fits = fits && fitting &&
               Convert(Boxed(*from.element, element), *type.element, type.map->insert(into, fitting));
    });
    return context.fits;
}

bool IsEmpty(Boxed& map) {
    bool isEmpty = true;
    map.Type()->map->visit(map.Data(), &isEmpty,
                           [](void* flag, const void*, void*) { *static_cast<bool*>(flag) = false; });
    return isEmpty;
}

bool Convert(Boxed value, const TypeInfo& type, void* into) {
    if (const void* fitting = value.Fit(type)) return type.assign(into, fitting), true;
    const TypeInfo* from = value.Type();
    if (!from) return false;
    if (const auto function = value.Or(Ref<AnyFunction>()); function && type.callable)  // a script's
        return type.callable->assign(into, function), true;
    if (from->list && type.list) return ConvertList(value, type, into);
    if (from->map && type.map) return ConvertMap(value, type, into);
    // Nothing is written for an empty map, and one with entries does not become a list.
    if (from->map && type.list) return IsEmpty(value);  // a script has one table for both
    // Relies on the order of TypeKind. An int wanted as a float takes this way through text.
    const bool isPlain = from->kind <= TypeKind::Enum;
    return isPlain && FromText(type, into, ToText(*from, value.Data()));
}

}  // namespace

Boxed Converted(Boxed value, const TypeInfo& type) {
    if (value.Fit(type) || !type.construct) return value;
    Boxed converted = Boxed::DefaultOf(type);
    return Convert(value, type, converted.Data()) ? converted : value;
}

}  // namespace engine
