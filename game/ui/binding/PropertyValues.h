#pragma once

#include "engine/data/Format.h"
#include "game/ui/binding/Property.h"

namespace UIBinding {

// Values of models as texts or numbers, whatever kind of text or number they are. None and those of other
// types read as none, or 0, and are not written.

bool IsNumeric(const AnyProperty* property);
double GetNumericValue(const AnyProperty* property);
/// Whole numbers lose the fraction; what is beyond their range becomes the last number in it.
void SetNumericValue(AnyProperty* property, double value);

bool IsText(const AnyProperty* property);
/// The value in the form that fills a text.
engine::FormatArgument GetTextValue(const AnyProperty* property);
/// Numbers stay as they are when the text is none.
void SetTextValue(AnyProperty* property, const engine::Text& text);

}  // namespace UIBinding
