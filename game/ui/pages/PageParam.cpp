/*
 * Keeps values by name and moves them to and from the fields of a struct by reflection. Add and
 * ContainsKey share one idea of an empty value, which IsNothing defines.
 */
#include "game/ui/pages/PageParam.h"

#include "engine/core/Error.h"
#include "engine/data/Format.h"
#include "engine/reflect/Conversion.h"

using namespace engine;

namespace {

// The number 0 and false are values; only references, actions and texts can be empty.
bool IsNothing(const Boxed& value) {
    const TypeInfo* type = value.Type();
    if (!type) return true;
    if (type->reference) return !value.Or(Ref<Shared>());
    if (type->callable) return type->callable->isEmpty(value.Data());
    return value.Is<Text>() && value.As<Text>().IsNone();
}

}  // namespace

// Of two values with the same name the later one stays: count 1, then count 2, gives 2.
PageParam::PageParam(std::initializer_list<std::pair<std::string_view, Boxed>> values) {
    for (const auto& [key, value] : values) _values.insert_or_assign(std::string(key), value);
}

const Boxed& PageParam::operator[](std::string_view key) const {
    // Static, because the caller gets a reference that must outlive this call.
    static const Boxed none{};
    const auto found = _values.find(key);
    return found == _values.end() ? none : found->second;
}

bool PageParam::ContainsKey(std::string_view key) const { return !IsNothing((*this)[key]); }

void PageParam::Add(std::string_view key, Boxed value) {
    if (!IsNothing(value))
        _values.insert_or_assign(std::string(key), std::move(value));
    else if (const auto found = _values.find(key); found != _values.end())
        _values.erase(found);
}

void PageParam::Fill(const ClassInfo& type, void* params) const {
    for (const auto& [key, value] : _values) {
        const FieldInfo* field = type.FindField(key);
        // Names without a field are skipped, since an outer and an inner page get the same values
        // and each takes its own.
        if (!field) continue;
        Boxed given = Converted(value, *field->type);
        const void* fitting = given.Fit(*field->type);
        if (!fitting)
            throw Error(
                Format("\"{0}\" is {1}, not {2}", key, TypeName(*value.Type()), TypeName(*field->type)));
        field->type->assign(field->In(params), fitting);
    }
}

PageParam PageParam::From(const ClassInfo& type, const void* params) {
    PageParam param;
    // Empty fields are left out by Add, so Fill later leaves the defaults of the struct in their
    // place.
    for (const FieldInfo& field : type.fields)
        param.Add(field.name, Boxed(*field.type, field.In(const_cast<void*>(params))));
    return param;
}

// The other's values win, and an empty one among them removes the value here.
void PageParam::Merge(const PageParam& other) {
    for (const auto& [key, value] : other._values) Add(key, value);
}
