#include "engine/script/LuaClasses.h"

namespace engine {
namespace {

/// "Gold" for "_privateGoldProperty"; empty for names of another form.
std::string_view HeldIn(std::string_view name) {
    constexpr std::string_view before = "_private", after = "Property";
    if (!name.starts_with(before) || !name.ends_with(after)) return {};
    return name.substr(before.size(), name.size() - before.size() - after.size());
}

}  // namespace

void LuaClasses::Expose(std::function<bool(const ClassInfo&)> classes, bool withPrivateMembers) {
    _exposes = std::move(classes);
    _showsPrivate = withPrivateMembers;
    _found.clear();
}

void LuaClasses::Reveal(const ClassInfo& type) {
    for (const ClassInfo* each = &type; each; each = each->Base()) _revealed.insert(each);
    _found.clear();
}

const ClassInfo* LuaClasses::Find(std::string_view name) const {
    const ClassInfo* type = FindAny(name);
    return type && _exposes && _exposes(*type) ? type : nullptr;
}

const ClassInfo* LuaClasses::FindAny(std::string_view name) const {
    return ClassInfo::Find(_classFor ? _classFor(name) : name);
}

bool LuaClasses::Shows(const ClassInfo& owner, Access access) const {
    return access == Access::Public || _showsPrivate || _revealed.contains(&owner);
}

const LuaClasses::Member& LuaClasses::FindMember(const ClassInfo& type, std::string_view name) {
    Members& found = _found[&type];
    const auto known = found.find(name);
    if (known != found.end()) return known->second;
    return found[std::string(name)] = SearchMember(type, name);
}

/// The class comes before its bases. Their addresses may differ from that of the object, except for those of
/// the first ones, so the others have only static members here.
LuaClasses::Member LuaClasses::SearchMember(const ClassInfo& type, std::string_view name) const {
    for (const ClassInfo* owner = &type; owner; owner = owner->Base())
        if (const Member own = FindOwn(*owner, name); own.owner) return own;
    for (const ClassInfo* owner = &type; owner; owner = owner->Base())
        for (const std::type_info* other : owner->interfaces) {
            const ClassInfo* base = ClassInfo::Of(*other);
            const Member inherited = base ? SearchMember(*base, name) : Member();
            if (inherited.IsStatic()) return inherited;
        }
    return {};
}

/// A pair of accessors is a property. A getter without a setter is a method, since it may also do something.
LuaClasses::Member LuaClasses::FindOwn(const ClassInfo& owner, std::string_view name) const {
    if (const Member field = FindField(owner, name); field.owner) return field;
    if (const Member held = FindField(owner, HeldIn(name)); held.getter) return {&owner, held.field};
    for (const PropertyInfo& property : owner.properties)
        if (property.name == name && property.setter && Shows(owner, property.getter->access))
            return {&owner, nullptr, nullptr, property.getter, property.setter};
    for (const MethodInfo& method : owner.methods)
        if (method.name == name && Shows(owner, method.access)) return {&owner, nullptr, &method};
    return {};
}

/// A field whose class has GetValue() and SetValue(value), as what pages show, is used like that value.
LuaClasses::Member LuaClasses::FindField(const ClassInfo& owner, std::string_view name) const {
    for (const FieldInfo& field : owner.fields) {
        if (field.name != name || !Shows(owner, field.access)) continue;
        const ClassInfo* type = ClassInfo::Of(*field.type->id);
        const MethodInfo* getter = type ? type->FindMethod("GetValue") : nullptr;
        const MethodInfo* setter = getter ? type->FindMethod("SetValue") : nullptr;
        return setter ? Member{&owner, &field, nullptr, getter, setter} : Member{&owner, &field};
    }
    return {};
}

bool LuaClasses::Member::IsStatic() const {
    if (field) return field->IsStatic();
    return getter ? getter->IsStatic() : method && method->IsStatic();
}

}  // namespace engine
