#pragma once

#include <cstdint>
#include <optional>
#include <variant>
#include <vector>

#include "engine/core/Text.h"

namespace engine {

template <class Value>
struct JsonMember {
    std::string name;
    Value value;

    friend bool operator==(const JsonMember&, const JsonMember&) = default;
};

/// A JSON value. Objects keep the order of their members, and double ones; a lookup finds the last.
class Json {
public:
    using Member = JsonMember<Json>;
    using List = std::vector<Json>;
    using Object = std::vector<Member>;

    Json() = default;
    Json(std::nullptr_t) {}
    Json(bool value) : _value(value) {}
    template <std::integral T>
        requires(!std::is_same_v<T, bool>)
    Json(T value) : _value(static_cast<int64_t>(value)) {}
    Json(double value) : _value(value) {}
    Json(const Text& value);
    template <PlainText T>
    Json(const T& value) : _value(std::string(std::string_view(value))) {}
    Json(List value) : _value(std::move(value)) {}
    Json(Object value) : _value(std::move(value)) {}

    /// None for a bad text; `fault` then tells line, column and what is wrong.
    static std::optional<Json> Parse(std::string_view text, Text* fault = nullptr);
    /// The object in the text. An error that says what `name` could not be read, and why, when there is none.
    static Json ParseObject(std::string_view text, std::string_view name);
    /// The text of the value, in one line or indented for people.
    std::string Write(bool indented = false) const;

    bool IsNull() const { return Is<std::monostate>(); }
    /// T is bool, int64_t, double, std::string, Json::List or Json::Object. Nothing is converted: for a value
    /// of another type, As answers none.
    template <class T>
    bool Is() const {
        return std::holds_alternative<T>(_value);
    }
    template <class T>
    const T* As() const {
        return std::get_if<T>(&_value);
    }
    template <class T>
    T* As() {
        return std::get_if<T>(&_value);
    }
    /// The number, whole or with a fraction; none when the value is of another type.
    std::optional<double> Number() const;
    /// The value as a text, whatever its type: "5", "0.25", "True", and a text as it is. Absent for null.
    Text ToText() const;

    /// The member or element; null when there is none, or this is no object or list.
    const Json& operator[](std::string_view name) const;
    const Json& operator[](size_t index) const;
    /// The members of an object, or the elements of a list, to go through. They are empty for
    /// any other value.
    const Object& Members() const;
    const List& Items() const;
    bool Contains(std::string_view name) const { return Find(name) != nullptr; }
    size_t Size() const;

    /// Changes the member, or adds it when it is new. Null becomes an object; any other value is an error.
    Json& Set(std::string_view name, Json value);
    bool Remove(std::string_view name);
    /// Adds an element. Null becomes a list; any other value is an error.
    void Append(Json value);

    friend bool operator==(const Json&, const Json&) = default;

private:
    const Json* Find(std::string_view name) const;
    void WriteTo(std::string& out, int indent) const;

    std::variant<std::monostate, bool, int64_t, double, std::string, List, Object> _value;
};

}  // namespace engine
