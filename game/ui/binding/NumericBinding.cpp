/*
 * Passes numbers of the model to the view as double, through ToView, and back through ToModel.
 * Subclasses change the scale by overriding these two.
 */
#include "game/ui/binding/NumericBinding.h"

#include "game/ui/binding/PropertyValues.h"

namespace UIBinding {

AnyProperty* NumericBinding::WatchNumber(std::string_view path) {
    AnyProperty* property = Watch(path);
    if (property && !IsNumeric(property)) LogMissing(path, typeid(double));
    return property;
}

void NumericBinding::OnChange(bool) { ApplyNewValue(ToView(GetNumericValue(_property))); }

void NumericBinding::SetValue(double value) {
    Write([&] { SetNumericValue(_property, ToModel(value)); });
}

void CustomBoundsNumericBinding::Bind() {
    NumericBinding::Bind();
    _min = WatchNumber(MinPath);
    _max = WatchNumber(MaxPath);
}

double CustomBoundsNumericBinding::ToView(double value) {
    // Bounds with a path are read again at each change; ToModel uses the ones read last.
    if (!MinPath.IsEmpty()) Min = GetNumericValue(_min);
    if (!MaxPath.IsEmpty()) Max = GetNumericValue(_max);
    // 15 between 10 and 30 gives 0.25, and 40 gives 1.5, as nothing is clamped. Equal bounds give
    // 0 instead of a division by zero.
    return Max == Min ? 0 : (value - Min) / (Max - Min);
}

}  // namespace UIBinding
