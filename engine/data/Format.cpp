/*
 * Fills the placeholders of a pattern with values written in a chosen style. FormatWith walks the
 * pattern, ReadPlaceholder splits what stands between braces, FormatArgument::Write picks the
 * writer by the type of the value, and Padded brings the result to its width. Number styles build
 * a plain text with '.', ',' and '%' first. ForPlayer then swaps in the signs set by
 * SetNumberSigns, as the last step, because the steps before it search for the plain signs.
 */
#include "engine/data/Format.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Error.h"
#include "engine/core/PerRun.h"
#include "engine/data/NumberSigns.h"
#include "engine/data/Numbers.h"
#include "engine/data/Utf.h"

namespace engine {
namespace {

PerRun<NumberSigns> playersSigns;

/// Replaces the signs of a number by those of the player's language.
std::string ForPlayer(std::string_view number) {
    // One pass over the characters keeps a replaced sign from being replaced again. With point ","
    // and group ".", "1,234.5" becomes "1.234,5".
    std::string text;
    for (const char sign : number) {
        if (sign == '.')
            text += playersSigns->point;
        else if (sign == ',')
            text += playersSigns->group;
        else if (sign == '%')
            text += playersSigns->percent;
        else
            text += sign;
    }
    return text;
}

std::string WithSign(const Decimal& decimal, const std::string& text) {
    // The sign is decided on the rounded digits, so -0.001 with two decimals is "0.00" and not
    // "-0.00".
    const bool isZero = text.find_first_of("123456789") == text.npos;
    return decimal.IsNegative() && !isZero ? "-" + text : text;
}

std::string Grouped(std::string text) {
    const size_t point = std::min(text.find('.'), text.size());
    // Going from right to left leaves the places still to come unmoved: "1234567.8" gets commas at
    // 4 and then at 1, giving "1,234,567.8". The text must not have its minus yet, or "-123" would
    // become "-,123".
    for (int place = static_cast<int>(point) - 3; place > 0; place -= 3) text.insert(place, ",");
    return text;
}

/// Patterns such as `00`, `0.##` and `0%`.
std::string WritePattern(Decimal decimal, std::string_view pattern) {
    const bool isPercent = pattern.ends_with('%');
    if (isPercent) {
        pattern.remove_suffix(1);
        // A percent style shows hundredths, so 0.25 is written as 25%.
        decimal = decimal.Shifted(2);
    }
    const size_t point = std::min(pattern.find('.'), pattern.size());
    const std::string_view whole = pattern.substr(0, point);
    const std::string_view decimals = pattern.substr(std::min(point + 1, pattern.size()));
    if (whole.empty() || pattern.find_first_not_of("0#.") != pattern.npos)
        throw Error("unknown number style \"" + std::string(pattern) + "\"");
    std::string text =
        decimal.Fixed(static_cast<int>(std::ranges::count(whole, '0')), static_cast<int>(decimals.size()));
    // Drops a final zero for each '#' at the end of the pattern and stops at the first '0' there.
    // With "0.0#", 2.50 becomes "2.5" and 2.00 becomes "2.0".
    for (size_t i = decimals.size(); i > 0 && decimals[i - 1] == '#' && text.ends_with('0'); --i)
        text.pop_back();
    // With "0.##", 2.00 has lost both zeros and would end as "2.".
    if (text.ends_with('.')) text.pop_back();
    return ForPlayer(WithSign(decimal, text) + (isPercent ? "%" : ""));
}

// The style must not be empty, since its first letter is read.
std::string WriteNumberStyle(const Decimal& decimal, std::string_view style) {
    const std::string_view digits = style.substr(1);
    const auto given = ReadNumber<int>(digits);
    // What follows the first letter is no count from 0 to 20, so this can only be a pattern such
    // as "0.##". A pattern like "00" passes here, as "0" is a count, and reaches WritePattern by
    // the default below.
    if (!digits.empty() && (!given || *given > 20 || *given < 0)) return WritePattern(decimal, style);
    const int count = given.value_or(2);
    switch (style[0]) {
        case 'F':
            return WithSign(decimal, decimal.Fixed(1, count));
        case 'N':
            return ForPlayer(WithSign(decimal, Grouped(decimal.Fixed(1, count))));
        case 'P':
            return ForPlayer(WithSign(decimal, Grouped(decimal.Shifted(2).Fixed(1, count))) + "%");
        default:
            return WritePattern(decimal, style);
    }
}

std::string WriteWhole(int64_t number, std::string_view digits) {
    const auto least = digits.empty() ? 1 : ReadNumber<size_t>(digits);
    if (!least || *least > 20) throw Error("unknown number style \"D" + std::string(digits) + "\"");
    // The minus is cut from the text instead of negating the number, which would overflow for the
    // lowest int64_t. It does not count as a digit: -7 with D3 is "-007".
    const std::string text = std::to_string(number).substr(number < 0 ? 1 : 0);
    return (number < 0 ? "-" : "") + std::string(text.size() < *least ? *least - text.size() : 0, '0') + text;
}

template <class T>
std::string WriteFraction(T number, int significant, std::string_view style) {
    // Infinity and NaN have no digits to arrange, so they ignore the style.
    if (style.empty() || !std::isfinite(number)) return WriteNumber(number);
    return WriteNumberStyle(Decimal(number, significant), style);
}

struct Placeholder {
    size_t index;
    int width = 0;
    std::string_view style;
};

Placeholder ReadPlaceholder(std::string_view inner) {
    const size_t colon = inner.find(':');
    // A comma counts as the mark of a width only before the colon. In "0:d, M" it belongs to the
    // style.
    const size_t comma = inner.substr(0, colon).find(',');
    const auto index = ReadNumber<size_t>(inner.substr(0, std::min(comma, colon)));
    // For "2,8:F1" the comma is at 1 and the colon at 3, so the width is the one character "8".
    // Without a colon the length wraps to a huge number, which substr cuts to the rest.
    const auto width = comma == inner.npos ? 0 : ReadNumber<int>(inner.substr(comma + 1, colon - comma - 1));
    if (!index || !width || std::abs(*width) > 1000)
        throw Error("unknown placeholder {" + std::string(inner) + "}");
    return {*index, *width, colon == inner.npos ? std::string_view() : inner.substr(colon + 1)};
}

std::string Padded(std::string text, int width) {
    const size_t wanted = static_cast<size_t>(std::abs(width));
    // Widths count UTF-16 units and not bytes, so "é" fills one place. Longer texts are not cut.
    const size_t length = Utf16Length(text);
    if (length >= wanted) return text;
    return text.insert(width < 0 ? text.size() : 0, wanted - length, ' ');
}

}  // namespace

// The signs are views, so the characters behind them must live as long as they are in use.
void SetNumberSigns(const NumberSigns& signs) { *playersSigns = signs; }

std::string FormatArgument::Write(std::string_view style) const {
    // Texts ignore the style, and so do booleans and enums, which are stored as texts.
    if (const auto* text = std::get_if<Text>(&_value)) return text->Str();
    if (const auto* time = std::get_if<DateTime>(&_value))
        return style.empty() ? time->ToText() : time->ToText(style);
    if (const auto* whole = std::get_if<int64_t>(&_value)) {
        if (style.empty()) return std::to_string(*whole);
        // D works on the integer itself. Fractions do not know it, and for them it ends as an
        // unknown style.
        if (style[0] == 'D') return WriteWhole(*whole, style.substr(1));
        return WriteNumberStyle(Decimal(static_cast<double>(*whole), 17), style);
    }
    if (const auto* single = std::get_if<float>(&_value)) return WriteFraction(*single, 7, style);
    return WriteFraction(std::get<double>(_value), 15, style);
}

Text FormatWith(std::string_view pattern, std::span<const FormatArgument> arguments) {
    std::string text;
    while (!pattern.empty()) {
        const size_t brace = std::min(pattern.find_first_of("{}"), pattern.size());
        text += pattern.substr(0, brace);
        pattern.remove_prefix(brace);
        if (pattern.empty()) break;
        // Doubled braces must be handled before the search for a partner, or "{{" would be read as
        // the start of a placeholder.
        if (pattern.size() > 1 && pattern[0] == pattern[1]) {
            text += pattern[0];
            pattern.remove_prefix(2);
            continue;
        }
        const size_t end = pattern.find('}');
        if (pattern[0] == '}' || end == pattern.npos)
            throw Error("a brace has no partner: " + std::string(pattern));
        const Placeholder placeholder = ReadPlaceholder(pattern.substr(1, end - 1));
        if (placeholder.index >= arguments.size())
            throw Error("the placeholder {" + std::to_string(placeholder.index) + "} has no value");
        // The value goes straight to the result and is not searched again, so braces inside it
        // stay as they are.
        text += Padded(arguments[placeholder.index].Write(placeholder.style), placeholder.width);
        pattern.remove_prefix(end + 1);
    }
    return text;
}

}  // namespace engine
