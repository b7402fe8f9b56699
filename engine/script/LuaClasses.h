#pragma once

#include <functional>
#include <set>
#include <unordered_map>

#include "engine/reflect/ClassInfo.h"

namespace engine {

/// What the scripts of an environment see of the program's classes.
class LuaClasses {
public:
    /// A field, a property or a method, and the class that declares it.
    struct Member {
        const ClassInfo* owner = nullptr;
        const FieldInfo* field = nullptr;
        const PropertyInfo* property = nullptr;
        const MethodInfo* method = nullptr;
    };

    void Expose(std::function<bool(const ClassInfo&)> classes, bool withPrivateMembers);
    /// Shows scripts the private members of the class and of its bases.
    void Reveal(const ClassInfo& type);

    /// The class of this name; none unless it is exposed.
    const ClassInfo* Find(std::string_view name) const;
    /// When there is no such member, the answer has no owner.
    const Member& FindMember(const ClassInfo& type, std::string_view name);
    bool Shows(const ClassInfo& owner, Access access) const;

private:
    using Members = std::unordered_map<std::string, Member, TextHash, std::equal_to<>>;

    Member SearchMember(const ClassInfo& type, std::string_view name) const;

    std::function<bool(const ClassInfo&)> _exposes;
    bool _showsPrivate = false;
    std::set<const ClassInfo*> _revealed;
    std::unordered_map<const ClassInfo*, Members> _found;
};

}  // namespace engine
