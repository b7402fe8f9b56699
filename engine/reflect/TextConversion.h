#pragma once

#include "engine/reflect/TypeInfo.h"

namespace engine {

/// Reads a value as people write it: `3.5`, `true`, an enumerator's name or number, `1, 2, 3` with or without
/// parentheses, `#RRGGBB` or `#RRGGBBAA`, `[a, b]` with or without brackets. False when the text says no such
/// value; the old one then stays.
bool FromText(const TypeInfo& type, void* value, std::string_view text);

/// Read and store whole numbers of every width, and enums. A number that does not fit is not stored, and the
/// answer is false.
int64_t WholeIn(const TypeInfo& type, const void* value);
bool StoreWhole(const TypeInfo& type, void* value, int64_t number);

/// Writes a value so that FromText can read it again. References are written as their class, maps as
/// `{key = value}`.
Text ToText(const TypeInfo& type, const void* value);
template <class T>
Text ToText(const T& value) {
    return ToText(TypeOf<T>(), &value);
}

}  // namespace engine
