#pragma once

#include "engine/reflect/ClassInfo.h"

namespace engine {

/// A value that templates can set and copies take over: a public field, or a private field `_color`
/// behind an accessor pair `Color()` and `SetColor(value)`, which is called "color". The first letter's
/// case does not matter.
struct SettingInfo {
    std::string_view name;
    const TypeInfo* type;
    size_t offset;         // counted from the start of the most derived object
    bool holdsReferences;  // whether it is, or may contain, a Ref
};
/// The settings in the order of their declaration, beginning with those of the base class.
std::span<const SettingInfo> SettingsOf(const ClassInfo& type);
const SettingInfo* FindSetting(const ClassInfo& type, std::string_view name);

bool HoldsReferences(const TypeInfo& type);

/// Shows the visitor every reference in a value, also those in lists, maps and records.
void VisitReferences(const TypeInfo& type, void* value, ReferenceVisitor& visitor);

}  // namespace engine
