#include "engine/reflect/ClassInfo.h"

#include <cxxabi.h>

#include <algorithm>
#include <typeindex>

#include "engine/core/Error.h"
#include "engine/reflect/TableRows.h"

namespace engine {
namespace {

struct Registry {
    std::vector<const ClassInfo*> classes;
    std::unordered_map<std::type_index, const ClassInfo*> classById;
    std::unordered_map<std::string_view, const ClassInfo*>
        classByName;  // none where a simple name is not unique
    std::unordered_map<std::type_index, const EnumInfo*> enumById;
    std::unordered_map<std::string_view, const EnumInfo*> enumByName;
};

Registry& Known() {
    static Registry registry;
    return registry;
}

std::string_view Simple(std::string_view name) {
    const size_t colon = name.rfind("::");
    return colon == name.npos ? name : name.substr(colon + 2);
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
    Registry& known = Known();
    classes = classes.first(classes.size() - 1);
    enums = enums.first(enums.size() - 1);
    for (const ClassInfo& info : classes) {
        known.classes.push_back(&info);
        known.classById[*info.id] = &info;
        known.classByName[info.name] = &info;
        const std::string_view simple = info.SimpleName();
        if (simple == info.name) continue;
        const auto [entry, isNew] = known.classByName.try_emplace(simple, &info);
        if (!isNew && entry->second && entry->second->name != simple) entry->second = nullptr;
    }
    for (const EnumInfo& info : enums) {
        known.enumById[*info.id] = &info;
        known.enumByName.try_emplace(Simple(info.name), &info);
        known.enumByName[info.name] = &info;
    }
    return true;
}

Boxed MethodInfo::Invoke(void* object, std::vector<Boxed> arguments) const {
    const auto wanted = signature->parameters;
    if (arguments.size() != wanted.size())
        throw Error(Text(name) + " takes " + std::to_string(wanted.size()) + " arguments, not " +
                    std::to_string(arguments.size()));
    return signature->invoke(object, pointer, arguments);
}

const EnumInfo* EnumInfo::Of(const std::type_info& type) { return Lookup(Known().enumById, type); }
const EnumInfo* EnumInfo::Find(std::string_view name) { return Lookup(Known().enumByName, name); }

const EnumValue* EnumInfo::Find(int64_t value) const {
    const auto found =
        std::find_if(values.begin(), values.end(), [&](auto& each) { return each.value == value; });
    return found == values.end() ? nullptr : &*found;
}

const EnumValue* EnumInfo::FindName(std::string_view name, bool ignoreCase) const {
    const auto equal = [&](char a, char b) {
        return ignoreCase ? std::tolower(a) == std::tolower(b) : a == b;
    };
    for (const EnumValue& each : values)
        if (std::ranges::equal(std::string_view(each.name), name, equal)) return &each;
    return nullptr;
}

const ClassInfo* ClassInfo::Find(std::string_view name) { return Lookup(Known().classByName, name); }
const ClassInfo* ClassInfo::Of(const std::type_info& type) { return Lookup(Known().classById, type); }
std::span<const ClassInfo* const> ClassInfo::All() { return Known().classes; }

std::string_view ClassInfo::SimpleName() const { return Simple(name); }
const ClassInfo* ClassInfo::Base() const { return baseId ? Of(*baseId) : nullptr; }

bool ClassInfo::IsA(const std::type_info& ancestor) const {
    for (const ClassInfo* info = this; info; info = info->Base())
        if (*info->id == ancestor) return true;
    return false;
}

const FieldInfo* ClassInfo::FindField(std::string_view wanted) const {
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
        if (found && found->isOverloaded)
            throw Error(Text(info->name) + " has several methods " + Text(wanted) +
                        ": none can be found by name");
        if (found) return found;
    }
    return nullptr;
}

void detail::ThrowUncallable() { throw Error("this method takes what cannot be given by name"); }

void* StartOf(Shared* object) { return dynamic_cast<void*>(object); }

Text TypeName(const std::type_info& type) {
    if (const auto* info = ClassInfo::Of(type)) return info->name;
    int status = 0;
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
