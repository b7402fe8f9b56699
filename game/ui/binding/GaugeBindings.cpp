/*
 * Shows a number as the fill, position or opacity of an element, which is looked up on the object
 * if none was set.
 */
#include "game/ui/binding/GaugeBindings.h"

#include "engine/core/Log.h"
#include "engine/data/Format.h"

using namespace engine;

void UGUIFillAmountBinding::ApplyNewValue(double value) {
    if (!Beside(img)) return;
    img->SetKind(ImageKind::Filled);
    img->SetFillAmount(static_cast<float>(value));
}

void UGUIPositionRateBinding::Bind() {
    _property = Watch<float>(Path);
    // A rectangle set in the template keeps its own anchors; one found here is anchored once, as
    // it is set from then on.
    if (!rect && Beside(rect)) rect->SetAnchors({0, 1}, {0, 1});
}

void UGUIPositionRateBinding::OnChange(bool) {
    const auto* parent = Rectangle::Of(Object()->Parent());
    if (!_property || !parent || !rect) return;
    // Heights count downwards as negative: in a parent of 200 by 40, the value 0.25 gives (50,
    // -20).
    rect->SetAnchoredPosition(parent->Size() * Vector2(Clamp01(_property->Value), -0.5f));
}

void UGUISimpleAplhaBinding::Bind() {
    _property = dynamic_cast<UIBinding::Property<float>*>(Watch(Path));
    if (!_property) Log::Warning(Format("Property is null ({0})", Path), this);
    // A graphic is searched for only when there is no group.
    if (!Beside(canvasGroup)) Beside(graphic);
}

void UGUISimpleAplhaBinding::OnChange(bool) {
    const float alpha = _property ? _property->Value : 1;
    if (graphic) graphic->SetColor(graphic->Color().WithAlpha(alpha));
    if (canvasGroup) canvasGroup->SetOpacity(alpha);
}
