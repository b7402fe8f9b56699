#pragma once

#include "engine/data/DateTime.h"
#include "engine/data/Json.h"
#include "engine/reflect/TextConversion.h"

// Failed tests show our values as texts, where gtest would show their bytes. The build puts this header
// before all others of each test, since gtest has to know the function before it declares its own.

namespace testing::internal {

template <class T>
concept HasText = requires(const T& value, std::ostream& out) { out << value; };
template <class T>
concept IsRange = requires(const T& value) { value.begin(); };
template <class T>
concept HasOnlyBytes = !HasText<T> && !IsRange<T> && (std::is_class_v<T> || std::is_enum_v<T>);

template <HasOnlyBytes T>
void PrintTo(const T& value, std::ostream* out) {
    if constexpr (std::is_same_v<T, engine::Json>)
        *out << value.Write();
    else if constexpr (std::is_same_v<T, engine::DateTime>)
        *out << value.ToText();
    else if constexpr (std::is_same_v<T, engine::Boxed>)
        *out << (value.IsNone() ? "none" : engine::ToText(*value.Type(), value.Data()));
    else
        *out << engine::ToText(value);
}

}  // namespace testing::internal

#include <gtest/gtest.h>
