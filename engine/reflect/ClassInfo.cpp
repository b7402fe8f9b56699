/*
 * Keeps one process-wide directory of class and enum tables and answers questions about them by
 * type or by name. The tables come in through ClassTables::AddFile; the directory holds only
 * pointers and string views to their rows, so these must outlive it. Searches for members go from
 * a class to its base through Base(), which looks the base up by type, so an unregistered base
 * ends the walk. MethodInfo::Call checks boxed arguments against a signature before handing their
 * addresses to its invoke function.
 */
#include "engine/reflect/ClassInfo.h"

#include <cxxabi.h>

#include <algorithm>
#include <typeindex>

#include "engine/core/Error.h"
#include "engine/data/Texts.h"
#include "engine/reflect/ClassTables.h"

namespace engine {
namespace {

/// Classes or enums by type and by name.
template <class Info>
struct Directory {
    std::unordered_map<std::type_index, const Info*> byId;
    std::unordered_map<std::string_view, const Info*> byName;  // none for a simple name that is not unique

    /// Adds a class. False when it is known already: a class from a template may stand in the tables of
    /// several files.
    bool Add(const Info& info);
};

struct Registry {
    std::vector<const ClassInfo*> classes;
    std::vector<const EnumInfo*> enums;
    Directory<ClassInfo> byClass;
    Directory<EnumInfo> byEnum;
};

// Built at the first call, so tables can be added even while the statics of other files are still
// being initialised.
Registry& Known() {
    static Registry registry;
    return registry;
}

// Cuts at the first '<' before looking for "::", so that namespaces in template arguments do not
// count: "a::List<b::C>" gives "List<b::C>".
std::string_view Simple(std::string_view name) {
    const size_t colon = name.substr(0, name.find('<')).rfind("::");
    return colon == name.npos ? name : name.substr(colon + 2);
}

template <class Info>
bool Directory<Info>::Add(const Info& info) {
    // The type decides what is known; a second row for it changes nothing.
    if (!byId.try_emplace(*info.id, &info).second) return false;
    byName[info.name] = &info;
    const std::string_view simple = Simple(info.name);
    if (simple == info.name) return true;
    const auto [entry, isNew] = byName.try_emplace(simple, &info);
    // A null entry marks an ambiguous simple name and stays, so a third class cannot claim it:
    // after "a::Map" and "b::Map", "Map" finds nothing. A class whose full name is "Map" keeps the
    // entry, whichever is added first.
    if (!isNew && entry->second && entry->second->name != simple) entry->second = nullptr;
    return true;
}

template <class Map>
auto Lookup(const Map& map, const typename Map::key_type& key) {
    const auto found = map.find(key);
    return found == map.end() ? nullptr : found->second;
}

template <class Info>
const Info* FindNamed(std::span<const Info> all, std::string_view name) {
    const auto found =
        std::find_if(all.begin(), all.end(), [&](const Info& info) { return info.name == name; });
    return found == all.end() ? nullptr : &*found;
}

}  // namespace

bool ClassTables::AddFile(std::span<const ClassInfo> classes, std::span<const EnumInfo> enums) {
    // Leaves out the empty row at the end. A span without even that row is not allowed, since its
    // size minus one would wrap around.
    for (const ClassInfo& info : classes.first(classes.size() - 1))
        if (Known().byClass.Add(info)) Known().classes.push_back(&info);
    for (const EnumInfo& info : enums.first(enums.size() - 1))
        if (Known().byEnum.Add(info)) Known().enums.push_back(&info);
    return true;
}

Boxed MethodInfo::Call(void* object, std::span<Boxed> arguments) const {
    const auto fail = [&](const Text& why) { throw Error(Text(name) + why); };
    const auto wanted = signature->parameters;
    if (!signature->invoke) fail(" cannot be called by name");
    if (arguments.size() != wanted.size())
        fail(" takes " + std::to_string(wanted.size()) + " arguments, not " +
             std::to_string(arguments.size()));
    std::vector<void*> places;
    for (size_t i = 0; i < wanted.size(); ++i) {
        // Nothing is converted here, so a boxed int fails for a float parameter. The pointers lead
        // into the caller's boxes, which is how Call hands back what the method writes.
        places.push_back(arguments[i].Fit(*wanted[i]));
        if (!places[i])
            fail(" takes " + TypeName(*wanted[i]) + ", not " +
                 (arguments[i].IsNone() ? Text("none") : TypeName(*arguments[i].Type())));
    }
    return signature->invoke(object, *this, places.data());
}

const EnumInfo* EnumInfo::Of(const std::type_info& type) { return Lookup(Known().byEnum.byId, type); }
const EnumInfo* EnumInfo::Find(std::string_view name) { return Lookup(Known().byEnum.byName, name); }

std::span<const EnumInfo* const> EnumInfo::All() { return Known().enums; }

const EnumValue* EnumInfo::Find(int64_t value) const {
    const auto found =
        std::find_if(values.begin(), values.end(), [&](auto& each) { return each.value == value; });
    return found == values.end() ? nullptr : &*found;
}

// The first row that matches in either way wins. With ignoreCase, "Red" finds an earlier "red"
// even when an exact "Red" follows.
const EnumValue* EnumInfo::FindName(std::string_view name, bool ignoreCase) const {
    const Text lower = ignoreCase ? ToLower(name) : Text();
    for (const EnumValue& each : values)
        if (each.name == name || (ignoreCase && ToLower(each.name) == lower)) return &each;
    return nullptr;
}

const ClassInfo* ClassInfo::Find(std::string_view name) { return Lookup(Known().byClass.byName, name); }
const ClassInfo* ClassInfo::Of(const std::type_info& type) { return Lookup(Known().byClass.byId, type); }
std::span<const ClassInfo* const> ClassInfo::All() { return Known().classes; }

std::string_view ClassInfo::SimpleName() const { return Simple(name); }
// None both for a class without a base and for a base that is not registered.
const ClassInfo* ClassInfo::Base() const { return baseId ? Of(*baseId) : nullptr; }

bool ClassInfo::IsA(const std::type_info& ancestor) const {
    const auto leadsThere = [&](const std::type_info* base) {
        const ClassInfo* info = Of(*base);
        // An unregistered base has no row to go on from, so it can only be compared itself.
        return info ? info->IsA(ancestor) : *base == ancestor;
    };
    return *id == ancestor || (baseId && leadsThere(baseId)) || std::ranges::any_of(interfaces, leadsThere);
}

const FieldInfo* ClassInfo::FindField(std::string_view wanted) const {
    // The nearest class wins, so a field hides one of the same name in a base. Interfaces are not
    // searched.
    for (const ClassInfo* info = this; info; info = info->Base())
        if (const auto* found = FindNamed(info->fields, wanted)) return found;
    return nullptr;
}
const PropertyInfo* ClassInfo::FindProperty(std::string_view wanted) const {
    for (const ClassInfo* info = this; info; info = info->Base())
        if (const auto* found = FindNamed(info->properties, wanted)) return found;
    return nullptr;
}
const MethodInfo* ClassInfo::FindMethod(std::string_view wanted) const {
    for (const ClassInfo* info = this; info; info = info->Base()) {
        const auto* found = FindNamed(info->methods, wanted);
        // Checked in the nearest class that has the name: overloads there are an error even if a
        // base has a single such method, while a single method hides overloads in a base.
        if (found && found->isOverloaded)
            throw Error(Text(info->name) + " has several methods " + Text(wanted) +
                        ": none can be found by name");
        if (found) return found;
    }
    return nullptr;
}

void* StartOf(Shared* object) { return dynamic_cast<void*>(object); }

Text TypeName(const std::type_info& type) {
    if (const auto* info = ClassInfo::Of(type)) return info->name;
    int status = 0;
    // The demangled name is allocated with malloc and must be released with free. It is null on
    // failure, and then the raw name is used.
    const std::unique_ptr<char, decltype(&std::free)> name(
        abi::__cxa_demangle(type.name(), nullptr, nullptr, &status), std::free);
    return name ? name.get() : type.name();
}

Text TypeName(const TypeInfo& type) {
    if (type.kind == TypeKind::Text) return "Text";
    if (type.kind == TypeKind::List) return "List<" + TypeName(*type.element) + ">";
    if (type.kind == TypeKind::Reference) return TypeName(*type.reference->target);
    return TypeName(*type.id);
}

}  // namespace engine
