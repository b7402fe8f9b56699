/*
 * Shows a share from 0 to 1 as the length of a bar. SetValue clamps and stores the value, then
 * Show applies it by an anchor, a fill amount or a size. A target that is not set is looked for on
 * the bar's own object.
 */
#include "game/ui/binding/ProgressBar.h"

using namespace engine;

void AbstractProgressBar::SetValue(float value) {
    _value = Clamp01(value);
    Show();
}

void AnchorProgressBar::Show() {
    if (!RectTransform) RectTransform = Object()->Get<Rectangle>();
    if (!RectTransform) return;
    const Vector2 end = RectTransform->AnchorMax();
    RectTransform->SetAnchors({0, 0}, Direction == ProgressBarDirection::Horizontal
                                          ? Vector2(Value(), end.y)
                                          : Vector2(end.x, Value()));
}

void FillAmountProgressBar::Show() {
    if (!Image) Image = Object()->Get<engine::Image>();
    if (Image) Image->SetFillAmount(Value());
}

void UGUIExtend::ProgressBar::Show() {
    if (!Image) Image = Object()->Get<engine::Image>();
    if (!Image) return;
    if (Image->Kind() == ImageKind::Filled) return Image->SetFillAmount(Value());
    // The full size must be taken before the first change. From 200, a value of 0.5 gives 100 and
    // a later 0.25 gives 50; measured anew each time, it would give 25.
    if (Size == Vector2::Zero) Size = Image->Frame()->SizeDelta();
    const Vector2 share =
        Direction == ProgressBarDirection::Horizontal ? Vector2(Value(), 1) : Vector2(1, Value());
    Image->Frame()->SetSizeDelta(Size * share);
}

void ProgressBarBinding::ApplyNewValue(double value) {
    if (auto* bar = Beside(ProgressBar)) bar->SetValue(static_cast<float>(value));
}
