#include "engine/script/LuaClasses.h"

namespace engine {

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
    for (const FieldInfo& field : owner.fields)
        if (field.name == name && Shows(owner, field.access)) return {&owner, &field};
    for (const PropertyInfo& property : owner.properties)
        if (property.name == name && property.setter && Shows(owner, property.getter->access))
            return {&owner, nullptr, &property};
    for (const MethodInfo& method : owner.methods)
        if (method.name == name && Shows(owner, method.access)) return {&owner, nullptr, nullptr, &method};
    return {};
}

bool LuaClasses::Member::IsStatic() const {
    return field ? field->IsStatic() : property ? property->getter->IsStatic() : method && method->IsStatic();
}

}  // namespace engine
