/*
 * Turns each version into three numbers and compares these, so that 1.2.10 comes after 1.2.9,
 * which an order by text would reverse.
 */
#include "game/common/VersionUtils.h"

#include <array>
#include <charconv>
#include <string>

#include "engine/core/Error.h"

namespace {

std::array<uint64_t, 3> Read(std::string_view version) {
    const std::string text = std::string(version) + ".";  // now a point follows each number
    const char* at = text.data();
    const char* end = at + text.size();
    std::array<uint64_t, 3> numbers{};
    for (uint64_t& number : numbers) {
        // The added point ends the last number too, so next points at a character of the text
        // whenever a number was read. "1.2" fails in the third round, where nothing is left to
        // read.
        const auto [next, error] = std::from_chars(at, end, number);
        if (error != std::errc() || *next != '.') throw engine::Error("version format not correct");
        at = next + 1;
    }
    if (at != end) throw engine::Error("version format not correct");
    return numbers;
}

}  // namespace

namespace GameFramework {

int VersionUtils::VersionCompare(std::string_view first, std::string_view second) {
    const auto a = Read(first), b = Read(second);
    // Arrays compare from the first element on, so a later number counts only when the earlier
    // ones are equal.
    return a < b ? -1 : a > b ? 1 : 0;
}

}  // namespace GameFramework
