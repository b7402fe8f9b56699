/*
 * Pairs a string with a flag that tells an absent text from an empty one. The string is empty
 * whenever the flag is off, so plain reading needs no check, while comparisons take the flag into
 * account. Joining goes through += and gives a present text.
 */
#pragma once

#include <compare>
#include <concepts>
#include <functional>
#include <ostream>
#include <string>
#include <string_view>

namespace engine {

class Text;

// Text converts to a string_view as well, and is left out so that two texts are compared with both
// flags.
template <class T>
concept PlainText = std::convertible_to<const T&, std::string_view> && !std::same_as<T, Text>;

/// A text that can also be absent. An absent one reads as empty but is not equal to an empty one.
class Text {
public:
    Text() = default;
    Text(std::nullptr_t) {}
    Text(const char* text) : _present(text != nullptr), _value(text ? text : "") {}
    Text(std::string text) : _present(true), _value(std::move(text)) {}
    Text(std::string_view text) : _present(true), _value(text) {}

    bool IsNone() const { return !_present; }
    bool IsEmpty() const { return _value.empty(); }
    size_t Size() const { return _value.size(); }

    const std::string& Str() const { return _value; }
    operator const std::string&() const { return _value; }
    operator std::string_view() const { return _value; }
    const char* CStr() const { return _value.c_str(); }

    Text& operator+=(std::string_view more) {
        _value += more;
        // Adding even an empty text makes this one present, so the sum of two absent texts is an
        // empty one.
        _present = true;
        return *this;
    }

    friend bool operator==(const Text&, const Text&) = default;
    friend auto operator<=>(const Text&, const Text&) = default;
    template <PlainText T>
    friend bool operator==(const Text& a, const T& b) {
        return a._present && a._value.compare(std::string_view(b)) == 0;
    }

    friend Text operator+(const Text& a, const Text& b) { return Text(a) += b; }
    template <PlainText T>
    friend Text operator+(const Text& a, const T& b) {
        return Text(a) += std::string_view(b);
    }
    template <PlainText T>
    friend Text operator+(const T& a, const Text& b) {
        return Text(std::string_view(a)) += b;
    }
    friend std::ostream& operator<<(std::ostream& out, const Text& text) { return out << text._value; }

private:
    // It comes first because the default comparisons follow this order: absent sorts before empty.
    bool _present = false;
    std::string _value;
};

/// Lets maps with text keys be searched with any kind of text without making a copy.
struct TextHash {
    using is_transparent = void;
    size_t operator()(std::string_view text) const { return std::hash<std::string_view>()(text); }
};

}  // namespace engine

// Absent and empty texts hash alike though they are unequal; a map then tells them apart by
// comparing.
template <>
struct std::hash<engine::Text> : engine::TextHash {};
