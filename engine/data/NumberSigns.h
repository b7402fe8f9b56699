#pragma once

#include <string_view>

namespace engine {

/// How a language writes numbers for people.
struct NumberSigns {
    std::string_view point = ".";
    std::string_view group = ",";    // after thousands
    std::string_view percent = "%";  // with the space before it, if there is one
};

/// Tells Format how the player reads numbers. It does so where a style is for people: N, P, and patterns such
/// as `0.#` and `0%`. Without a style, and with D and F, numbers are the same in every language, as files and
/// requests need them.
void SetNumberSigns(const NumberSigns& signs);

}  // namespace engine
