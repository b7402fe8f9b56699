/*
 * Judges a watched value by the chosen condition, and writes a view's state back for plain
 * booleans. The caller applies Invert to the result of Check, so a default result is inverted too.
 */
#include "game/ui/binding/BooleanBinding.h"

#include "game/ui/binding/PropertyValues.h"

using engine::Text;

namespace UIBinding {

bool BooleanBinding::Check() const {
    const auto* flag = dynamic_cast<const Property<bool>*>(_property);
    const auto* text = dynamic_cast<const Property<Text>*>(_property);
    if (!_property) return DefaultValue;
    // A text condition on a number, or a boolean one on a text, falls back to DefaultValue.
    switch (CheckType) {
        case CHECK_TYPE::Boolean:
            return flag ? flag->Value : DefaultValue;
        case CHECK_TYPE::EqualToString:
            return text ? text->Value.Str() == StringReference.Str() : DefaultValue;
        case CHECK_TYPE::IsEmpty:
            return text ? text->Value.IsEmpty() : DefaultValue;
        case CHECK_TYPE::EqualToReference:
            return GetNumericValue(_property) == Reference;
        case CHECK_TYPE::GreaterThanReference:
            return GetNumericValue(_property) > Reference;
        case CHECK_TYPE::LessThanReference:
            return GetNumericValue(_property) < Reference;
        case CHECK_TYPE::Between: {
            const double value = GetNumericValue(_property);
            // With bounds 1 and 3, the value 2 passes but 1 and 3 do not.
            return value > ReferenceMin && value < ReferenceMax;
        }
    }
    return DefaultValue;
}

void BooleanBinding::ApplyInputValue(bool input) {
    auto* flag = dynamic_cast<Property<bool>*>(_property);
    // This undoes the inversion of OnChange: with Invert, a view that is on stores false. The
    // other conditions cannot be written back, as they don't determine one value.
    if (flag && CheckType == CHECK_TYPE::Boolean) Write([&] { *flag = input != Invert; });
}

}  // namespace UIBinding
