#pragma once

#include "engine/reflect/Boxed.h"

namespace engine {

/// The value as exactly this type, where it can be read as one: numbers of any width, enumerators by name or
/// number, texts, and lists and maps of such. Otherwise the value as it was.
Boxed Converted(Boxed value, const TypeInfo& type);

}  // namespace engine
