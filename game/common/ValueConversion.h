#pragma once

#include "engine/core/Error.h"
#include "engine/data/Json.h"
#include "engine/data/Numbers.h"
#include "engine/reflect/TypeInfo.h"

/// Reads the whole text as a number; an error when it is none.
template <class T>
T NumberIn(std::string_view text) {
    const auto number = engine::ReadNumber<T>(text);
    if (!number) throw engine::Error("a text is no number, or one that does not fit");
    return *number;
}

/// Writes a value into a flag, number, enum or text of the type. Fractions become the nearest whole number,
/// halves the even one; null is 0. False when it does not fit, and then nothing changes.
bool ConvertValue(const engine::Json& value, const engine::TypeInfo& type, void* into);
/// Does the same, but throws an error when the value does not fit.
void RequireValue(const engine::Json& value, const engine::TypeInfo& type, void* into);
template <class T>
T RequireValue(const engine::Json& value) {
    T read{};
    RequireValue(value, engine::TypeOf<T>(), &read);
    return read;
}

/// Names the kind of a value for messages, such as "a number": the value itself may be secret.
const char* KindOf(const engine::Json& value);
