#pragma once

#include <string_view>

namespace GameFramework {

/// Compares versions such as "1.2.10", number by number. Other texts are an error.
class VersionUtils {
public:
    /// -1 when the first is the older one, 0 when they are the same, else 1.
    static int VersionCompare(std::string_view first, std::string_view second);
    static bool BeforVersion(std::string_view first, std::string_view second) {
        return VersionCompare(first, second) < 0;
    }
    static bool AfterVersion(std::string_view first, std::string_view second) {
        return VersionCompare(first, second) > 0;
    }
};

}  // namespace GameFramework
