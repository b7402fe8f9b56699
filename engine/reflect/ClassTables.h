#pragma once

#include "engine/reflect/ClassInfo.h"

namespace engine {

/// The tables that the build writes register themselves here.
class ClassTables {
public:
    /// Each list ends with an empty row.
    static bool AddFile(std::span<const ClassInfo> classes, std::span<const EnumInfo> enums);
};

}  // namespace engine
