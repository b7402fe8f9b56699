#pragma once

#include "engine/data/Format.h"
#include "game/ui/binding/Property.h"

namespace UIBinding {

// These read and write values of models as texts or numbers, whatever their own type. Missing values and
// other types read as none or 0, and are not written.

bool IsNumeric(const AnyProperty* property);
double GetNumericValue(const AnyProperty* property);
/// Whole numbers lose the fraction, and numbers out of range become the nearest possible one.
void SetNumericValue(AnyProperty* property, double value);

bool IsText(const AnyProperty* property);
/// The value as an argument for a text with places.
engine::FormatArgument GetTextValue(const AnyProperty* property);
/// A number stays as it is when the text is none.
void SetTextValue(AnyProperty* property, const engine::Text& text);

}  // namespace UIBinding
