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

/// A pair of accessors is a property. A getter without a setter is a method, since it may also do something.
LuaClasses::Member LuaClasses::SearchMember(const ClassInfo& type, std::string_view name) const {
    for (const ClassInfo* owner = &type; owner; owner = owner->Base()) {
        for (const FieldInfo& field : owner->fields)
            if (field.name == name && Shows(*owner, field.access)) return {owner, &field};
        for (const PropertyInfo& property : owner->properties)
            if (property.name == name && property.setter && Shows(*owner, property.getter->access))
                return {owner, nullptr, &property};
        for (const MethodInfo& method : owner->methods)
            if (method.name == name && Shows(*owner, method.access))
                return {owner, nullptr, nullptr, &method};
    }
    return {};
}

}  // namespace engine
