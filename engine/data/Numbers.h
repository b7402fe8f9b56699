#pragma once

#include <charconv>
#include <concepts>
#include <cstdint>
#include <optional>
#include <string_view>

#include "engine/core/Text.h"

namespace engine {

// These read and write numbers in the same way in every locale of the process.

/// The whole text must be a number; blanks around it are allowed. None for anything else.
template <class T>
std::optional<T> ReadNumber(std::string_view text) {
    while (!text.empty() && static_cast<unsigned char>(text.front()) <= ' ') text.remove_prefix(1);
    while (!text.empty() && static_cast<unsigned char>(text.back()) <= ' ') text.remove_suffix(1);
    if (text.starts_with('+') && !text.starts_with("+-")) text.remove_prefix(1);
    T number;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    if (error != std::errc() || end != text.data() + text.size()) return std::nullopt;
    return number;
}

/// Reads "true" or "false" in any case, with blanks around it; none for anything else.
std::optional<bool> ReadBool(std::string_view text);

/// Up to 15 significant digits for doubles and 7 for floats, without zeros at the end: "0.1", "1E+20".
Text WriteNumber(double number);
Text WriteNumber(float number);
template <std::integral T>
    requires(!std::is_same_v<T, bool>)
Text WriteNumber(T number) {
    return std::to_string(number);
}

/// As many digits as it takes to read the very same number back.
std::string WriteExact(double number);

/// A number in decimal digits, to be rounded and laid out. Halves are rounded away from zero.
class Decimal {
public:
    Decimal(double number, int significant);

    bool IsNegative() const { return _negative; }
    bool IsZero() const { return _digits.empty(); }
    Decimal Shifted(int places) const;
    Decimal Rounded(int decimals) const;

    /// The digits without the sign: at least `leastWhole` before the point, and exactly `decimals` after it.
    std::string Fixed(int leastWhole, int decimals) const;

private:
    friend Text WriteNumber(double, int);

    bool _negative;
    std::string _digits;  // without zeros at either end
    int _point = 0;       // the number of digits before the decimal point
};

}  // namespace engine
