#pragma once

#include <functional>
#include <set>
#include <unordered_map>

#include "engine/reflect/ClassInfo.h"

namespace engine {

/// Knows which of the program's classes and members the scripts of an environment can use.
class LuaClasses {
public:
    /// A field, a pair of accessors or a method, and the class that declares it.
    struct Member {
        const ClassInfo* owner = nullptr;
        const FieldInfo* field = nullptr;
        const MethodInfo* method = nullptr;
        // Together with a field these are methods of the object in it, whose value the member is.
        const MethodInfo* getter = nullptr;
        const MethodInfo* setter = nullptr;

        bool IsStatic() const;
    };

    void Expose(std::function<bool(const ClassInfo&)> classes, bool withPrivateMembers);
    /// Sets which class a name of the scripts stands for; by default the one that is called so.
    void SetNames(std::function<std::string_view(std::string_view name)> classFor) {
        _classFor = std::move(classFor);
    }
    /// Lets scripts use the private members of the class and of its bases.
    void Reveal(const ClassInfo& type);

    /// The class of this name; none when scripts may not use it.
    const ClassInfo* Find(std::string_view name) const;
    /// The class of this name, whatever scripts may do with it.
    const ClassInfo* FindAny(std::string_view name) const;
    /// The member of this name. When there is none, the answer has no owner.
    const Member& FindMember(const ClassInfo& type, std::string_view name);
    bool Shows(const ClassInfo& owner, Access access) const;

private:
    using Members = std::unordered_map<std::string, Member, TextHash, std::equal_to<>>;

    Member SearchMember(const ClassInfo& type, std::string_view name) const;
    Member FindOwn(const ClassInfo& owner, std::string_view name) const;
    Member FindField(const ClassInfo& owner, std::string_view name) const;

    std::function<std::string_view(std::string_view)> _classFor;
    std::function<bool(const ClassInfo&)> _exposes;
    bool _showsPrivate = false;
    std::set<const ClassInfo*> _revealed;
    std::unordered_map<const ClassInfo*, Members> _found;
};

}  // namespace engine
