/*
 * Works out which fields of a class are settings, and finds the references inside values.
 * SettingsOf collects the settings once for each class, and FindSetting searches that list.
 * HoldsReferences answers from the type alone, and its answer is stored with each setting;
 * VisitReferences walks an actual value along the same tables.
 */
#include "engine/reflect/Settings.h"

#include <algorithm>

namespace engine {
namespace {

// A list or map can be set if its elements can. A record needs a ClassInfo, without which its
// fields are unknown.
bool CanBeSet(const TypeInfo& type) {
    if (!type.assign) return false;
    if (type.kind == TypeKind::List || type.kind == TypeKind::Map) return CanBeSet(*type.element);
    return type.kind != TypeKind::Record || ClassInfo::Of(*type.id);
}

char Lower(char letter) { return letter >= 'A' && letter <= 'Z' ? letter - 'A' + 'a' : letter; }

// Ignores case in the first letter only: "gold" matches "Gold" but not "GOLD". An empty name
// matches nothing.
bool SameName(std::string_view a, std::string_view b) {
    return !a.empty() && !b.empty() && Lower(a[0]) == Lower(b[0]) && a.substr(1) == b.substr(1);
}

bool HasAccessorPair(const ClassInfo& type, std::string_view name) {
    for (const PropertyInfo& property : type.properties)
        if (property.setter && SameName(property.name, name)) return true;
    return false;
}

/// The name under which a field is a setting; empty when it is none.
std::string_view SettingName(const ClassInfo& type, const FieldInfo& field) {
    if (field.IsStatic() || field.isConst || !CanBeSet(*field.type)) return {};
    const std::string_view name = field.name;
    if (field.access == Access::Public) return name;
    // A field that is not public needs a property with a setter in the same class: `_gold` is the
    // setting "gold" if there is a "Gold" that can be set.
    const std::string_view bare = name.substr(name.starts_with('_') ? 1 : 0);
    return HasAccessorPair(type, bare) ? bare : std::string_view();
}

void Collect(const ClassInfo& type, std::vector<SettingInfo>& settings) {
    // Settings of bases come first, so FindSetting prefers them when names match.
    if (const ClassInfo* base = type.Base()) Collect(*base, settings);
    for (const FieldInfo& field : type.fields)
        if (const auto name = SettingName(type, field); !name.empty())
            settings.push_back({name, field.type, field.offset, HoldsReferences(*field.type)});
}

/// Whether values of the type may contain references. `records` are those around this type, since a record
/// may contain a list of its own type.
bool HoldsReferences(const TypeInfo& type, std::vector<const TypeInfo*>& records) {
    if (type.kind == TypeKind::Reference || type.visitReferences) return true;
    if (type.element) return HoldsReferences(*type.element, records);
    // A record met again adds nothing: its fields are already being checked, or were checked
    // without finding a reference. This also ends the recursion for a record that contains a list
    // of itself.
    if (type.kind != TypeKind::Record || std::ranges::count(records, &type)) return false;
    records.push_back(&type);
    for (const ClassInfo* record = ClassInfo::Of(*type.id); record; record = record->Base())
        for (const FieldInfo& field : record->fields)
            if (!field.IsStatic() && HoldsReferences(*field.type, records)) return true;
    return false;
}

}  // namespace

bool HoldsReferences(const TypeInfo& type) {
    std::vector<const TypeInfo*> records;
    return HoldsReferences(type, records);
}

std::span<const SettingInfo> SettingsOf(const ClassInfo& type) {
    // Entries are never removed or changed once filled, so the returned spans and the pointers
    // from FindSetting stay valid.
    static std::unordered_map<const ClassInfo*, std::vector<SettingInfo>> known;
    const auto [entry, isNew] = known.try_emplace(&type);
    if (isNew) Collect(type, entry->second);
    return entry->second;
}

const SettingInfo* FindSetting(const ClassInfo& type, std::string_view name) {
    for (const SettingInfo& setting : SettingsOf(type))
        if (SameName(setting.name, name)) return &setting;
    return nullptr;
}

void VisitReferences(const TypeInfo& type, void* value, ReferenceVisitor& visitor) {
    if (type.kind == TypeKind::Reference) {
        visitor.Visit(*type.reference, value);
    } else if (type.visitReferences) {
        type.visitReferences(value, visitor);
    } else if (type.kind == TypeKind::List) {
        for (size_t i = 0; i < type.list->size(value); ++i)
            VisitReferences(*type.element, type.list->at(value, i), visitor);
    } else if (type.kind == TypeKind::Map) {
        struct Each {
            const TypeInfo& element;
            ReferenceVisitor& visitor;
        } each{*type.element, visitor};
        // Only the elements are visited, not the keys.
        type.map->visit(value, &each, [](void* context, const void*, void* found) {
            auto& [element, visitor] = *static_cast<Each*>(context);
            VisitReferences(element, found, visitor);
        });
    } else if (type.kind == TypeKind::Record) {
        // Fields of bases can be reached from the same address, since the first base starts where
        // the object does. A record without a ClassInfo is passed over.
        for (const ClassInfo* record = ClassInfo::Of(*type.id); record; record = record->Base())
            for (const FieldInfo& field : record->fields)
                if (!field.IsStatic()) VisitReferences(*field.type, field.In(value), visitor);
    }
}

}  // namespace engine
