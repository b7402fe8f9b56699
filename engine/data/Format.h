#pragma once

#include <array>
#include <span>
#include <variant>

#include "engine/core/Text.h"
#include "engine/data/DateTime.h"
#include "engine/reflect/TextConversion.h"

namespace engine {

/// A value that replaces a placeholder in a text.
class FormatArgument {
public:
    FormatArgument(bool value) : _value(Text(value ? "True" : "False")) {}
    template <std::integral T>
        requires(!std::is_same_v<T, bool>)
    FormatArgument(T value) : _value(static_cast<int64_t>(value)) {}
    FormatArgument(float value) : _value(value) {}
    FormatArgument(double value) : _value(value) {}
    FormatArgument(const Text& value) : _value(value) {}
    template <PlainText T>
    FormatArgument(const T& value) : _value(Text(std::string_view(value))) {}
    FormatArgument(const DateTime& value) : _value(value) {}
    template <class T>
        requires std::is_enum_v<T>
    FormatArgument(T value) : _value(ToText(value)) {}
    /// Takes the value out of whatever has GetValue(), as the properties of models do.
    template <class T>
        requires requires(const T& holder) { FormatArgument(holder.GetValue()); }
    FormatArgument(const T& holder) : FormatArgument(holder.GetValue()) {}

    /// The value as a text. An unknown style is an error.
    std::string Write(std::string_view style) const;

private:
    std::variant<int64_t, float, double, Text, DateTime> _value;
};

/// Replaces `{0}`, `{1,8}` (width, to the left with -8) and `{2:F1}` (style). Styles of numbers are D, F, N
/// and P with a count of digits, and patterns of 0, #, point and %; those of dates see DateTime::ToText. `{{`
/// is a brace. Texts from outside are safe as patterns: a wrong placeholder is an error.
Text FormatWith(std::string_view pattern, std::span<const FormatArgument> arguments);

template <class... Args>
Text Format(std::string_view pattern, const Args&... arguments) {
    return FormatWith(pattern, std::array<FormatArgument, sizeof...(Args)>{FormatArgument(arguments)...});
}

}  // namespace engine
