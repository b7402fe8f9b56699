/*
 * Reads and writes a property of unknown type as a number or a text. UseNumber tries the numeric
 * types through UseAs and hands the typed property to a lambda, which does the actual work. Writes
 * use the property's own assignment, so its listeners, thread handling and comparison with the old
 * value still apply.
 */
#include "game/ui/binding/PropertyValues.h"

#include <algorithm>

#include "engine/data/Numbers.h"

using engine::FormatArgument;
using engine::Text;

namespace UIBinding {
namespace {

// Follows the constness of the pointer, so readers and writers share it. A NearProperty matches
// too, as it derives from Property<T>; a null pointer matches nothing.
template <class T, class Use>
bool UseAs(auto* property, Use& use) {
    using Wanted = std::conditional_t<std::is_const_v<std::remove_pointer_t<decltype(property)>>,
                                      const Property<T>, Property<T>>;
    auto* typed = dynamic_cast<Wanted*>(property);
    if (typed) use(*typed);
    return typed;
}

/// Calls `use` with the property in its own type; false when it is no number.
template <class Use>
bool UseNumber(auto* property, Use use) {
    // Stops at the first match, so `use` runs at most once.
    return UseAs<int>(property, use) || UseAs<float>(property, use) || UseAs<double>(property, use) ||
           UseAs<int64_t>(property, use) || UseAs<int16_t>(property, use) || UseAs<uint8_t>(property, use);
}

template <class T>
T Saturate(double value) {
    if constexpr (std::is_floating_point_v<T>) return static_cast<T>(value);
    // Negated so that NaN, which fails the comparison, ends here too and not in the cast. For
    // uint8_t, -5 gives 0.
    if (!(value > static_cast<double>(std::numeric_limits<T>::min()))) return std::numeric_limits<T>::min();
    // The largest int64_t becomes 2^63 as a double, which no longer fits, so an equal value must
    // also stop here.
    if (value >= static_cast<double>(std::numeric_limits<T>::max())) return std::numeric_limits<T>::max();
    return static_cast<T>(value);
}

}  // namespace

bool IsNumeric(const AnyProperty* property) {
    return UseNumber(property, [](auto&) {});
}

double GetNumericValue(const AnyProperty* property) {
    double value = 0;
    UseNumber(property, [&](auto& number) { value = static_cast<double>(number.Value); });
    return value;
}

void SetNumericValue(AnyProperty* property, double value) {
    UseNumber(property, [&]<class T>(Property<T>& number) { number = Saturate<T>(value); });
}

bool IsText(const AnyProperty* property) {
    return dynamic_cast<const Property<Text>*>(property) || IsNumeric(property);
}

FormatArgument GetTextValue(const AnyProperty* property) {
    if (const auto* text = dynamic_cast<const Property<Text>*>(property)) return text->Value;
    FormatArgument argument = "";
    UseNumber(property, [&](auto& number) { argument = number.Value; });
    return argument;
}

void SetTextValue(AnyProperty* property, const Text& text) {
    if (auto* own = dynamic_cast<Property<Text>*>(property))
        *own = text;
    else
        UseNumber(property, [&]<class T>(Property<T>& number) {
            if (const auto value = engine::ReadNumber<T>(text)) number = *value;
        });
}

}  // namespace UIBinding
