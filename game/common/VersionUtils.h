#pragma once

#include <string_view>

namespace GameFramework {

/// Compares versions such as "1.2.10", number by number. Texts in another form are an error.
class VersionUtils {
public:
    /// -1 when the first version is older, 0 when both are the same, otherwise 1.
    static int VersionCompare(std::string_view first, std::string_view second);
    /// For scripts.
    static bool BeforVersion(std::string_view first, std::string_view second) {
        return VersionCompare(first, second) < 0;
    }
    static bool AfterVersion(std::string_view first, std::string_view second) {
        return VersionCompare(first, second) > 0;
    }
};

}  // namespace GameFramework
