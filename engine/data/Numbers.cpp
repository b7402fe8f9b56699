/*
 * Writes numbers as decimal text and reads simple values back, by the same rules in every locale.
 * A Decimal holds a sign, a string of digits and the place of the point, so shifting, rounding and
 * layout work on characters instead of binary fractions. WriteNumber builds one, then picks plain
 * or exponent notation. An empty string of digits stands for zero, whatever the point says.
 */
#include "engine/data/Numbers.h"

#include <algorithm>
#include <cmath>

#include "engine/data/Texts.h"

namespace engine {

std::optional<bool> ReadBool(std::string_view text) {
    const Text word = ToLower(Trim(text));
    if (word != "true" && word != "false") return std::nullopt;
    return word == "true";
}

// The number must be finite, as the text is taken apart at its exponent. 1234.5 with 6 digits is
// written as "1.23450e+03", which leaves the digits "12345" and the point after 4 of them.
Decimal::Decimal(double number, int significant) : _negative(std::signbit(number)) {
    char text[64];
    const auto end = std::to_chars(text, text + sizeof(text), std::abs(number), std::chars_format::scientific,
                                   significant - 1)
                         .ptr;
    const std::string_view written(text, end - text);
    const size_t exponent = written.find('e');
    for (const char digit : written.substr(0, exponent))
        if (digit != '.') _digits += digit;
    // ReadNumber drops the plus of "+03", which std::from_chars would refuse.
    _point = *ReadNumber<int>(written.substr(exponent + 1)) + 1;
    // For zero nothing but '0' is found, and npos + 1 wraps to 0, so the digits become empty.
    _digits.erase(_digits.find_last_not_of('0') + 1);
}

Decimal Decimal::Shifted(int places) const {
    Decimal shifted = *this;
    shifted._point += places;
    return shifted;
}

Decimal Decimal::Rounded(int decimals) const {
    // The index of the first digit to drop. It is negative when even the first digit lies more
    // than one place below the last decimal, as for 0.04 without decimals; that gives zero.
    const int kept = _point + decimals;
    if (kept >= static_cast<int>(_digits.size())) return *this;
    Decimal rounded = *this;
    const bool up = kept >= 0 && _digits[kept] >= '5';
    rounded._digits.resize(std::max(kept, 0));
    if (up) {
        // Nines turn to zeros, which are not stored, so the carry goes to the digit before them:
        // 2.996 with 2 decimals is cut to "299" and becomes "3".
        int last = kept - 1;
        while (last >= 0 && rounded._digits[last] == '9') --last;
        // No digit is left to take the carry, so the number grows by a place: 9.99 with 1 decimal
        // becomes "1" with the point after 2 digits, which is 10.
        if (last < 0) {
            rounded._digits = "1";
            ++rounded._point;
        } else {
            ++rounded._digits[last];
            rounded._digits.resize(last + 1);
        }
    }
    rounded._digits.erase(rounded._digits.find_last_not_of('0') + 1);
    return rounded;
}

std::string Decimal::Fixed(int leastWhole, int decimals) const {
    const Decimal rounded = Rounded(decimals);
    // Places outside the stored digits read as zeros, which pads the number on both sides.
    const auto digit = [&](int place) {
        return place >= 0 && place < static_cast<int>(rounded._digits.size()) ? rounded._digits[place] : '0';
    };
    const int point = rounded.IsZero() ? 0 : rounded._point;
    std::string text;
    // Starts before the first digit if the whole part is too short: 5 with a `leastWhole` of 3
    // runs from place -2 to 0 and gives "005".
    for (int place = std::min(0, point - leastWhole); place < point; ++place) text += digit(place);
    if (decimals > 0) text += '.';
    for (int place = point; place < point + decimals; ++place) text += digit(place);
    return text;
}

Text WriteNumber(double number, int significant) {
    if (std::isnan(number)) return "NaN";
    if (std::isinf(number)) return number > 0 ? "Infinity" : "-Infinity";
    const Decimal decimal(number, significant);
    if (decimal.IsZero()) return "0";
    const std::string sign = decimal._negative ? "-" : "";
    const int exponent = decimal._point - 1;
    const int count = static_cast<int>(decimal._digits.size());
    // Plain notation serves from 0.0001 up to as many whole digits as are significant. Outside of
    // that, 0.00001 becomes "1E-05".
    if (exponent > -5 && exponent < significant)
        return sign + decimal.Fixed(1, std::max(0, count - decimal._point));
    const std::string fraction = count > 1 ? "." + decimal._digits.substr(1) : "";
    const std::string power = std::to_string(std::abs(exponent));
    return sign + decimal._digits[0] + fraction + (exponent < 0 ? "E-" : "E+") +
           (power.size() < 2 ? "0" : "") + power;
}

Text WriteNumber(double number) { return WriteNumber(number, 15); }
// Seven digits hide what the float lacks in precision: 0.1f is about 0.10000000149 as a double,
// yet gives "0.1".
Text WriteNumber(float number) { return WriteNumber(static_cast<double>(number), 7); }

std::string WriteExact(double number) {
    char text[64];
    std::string written(text, std::to_chars(text, text + sizeof(text), number).ptr);
    // A whole number such as "3" gets ".0". The 'e' spares exponents, and the 'n' spares "inf" and
    // "nan".
    return written.find_first_of(".en") == written.npos ? written + ".0" : written;
}

}  // namespace engine
