/*
 * Carries model values to UI elements and, for some controls, the player's input back. Most
 * bindings only push: ApplyNewValue finds the element with Beside and sets one aspect of it, or
 * does nothing without an element. Toggle and dropdown also listen to their control between Bind
 * and Unbind, and use `_isShowing` to tell their own updates from the player's. Scroll view,
 * slider and size use polling instead: GetValue reads the element and ApplyNewPollingValue sets
 * it, so both must mean the same quantity.
 */
#include "game/ui/binding/ToolkitBindings.h"

#include "engine/assets/Bundle.h"
#include "game/ui/binding/TextBindings.h"

using namespace engine;

void UGUIActiveAlphaBinding::ApplyNewValue(bool value) {
    if (auto* group = Beside(CanvasGroup)) group->SetOpacity(value ? ActiveAlpha : DeactiveAlpha);
}

void UGUIActiveAnchorPositionBinding::ApplyNewValue(bool value) {
    Rectangle::Of(*this).SetAnchoredPosition(value ? ActivePosition : DeactivePosition);
}

void UGUIActiveColorBinding::ApplyNewValue(bool value) {
    if (auto* graphic = Beside(Graphic)) graphic->SetColor(value ? ActiveColor : DeactiveColor);
}

// The base call colours the graphic. Graphic and button are looked up separately, so either works
// without the other.
void UGUIButtonColorInteractableBinding::ApplyNewValue(bool value) {
    UGUIActiveColorBinding::ApplyNewValue(value);
    if (auto* button = Beside(Button)) button->SetInteractable(value);
}

void UGUIActiveTextBinding::ApplyNewValue(bool value) {
    // The keys are looked up anew on each change, unlike in FormatBinding, which keeps its
    // localized format.
    if (auto* label = Beside(Label))
        label->SetText(UIBinding::LocalizeFormat(value ? ActiveText : DeactiveText));
}

void UGUIInteractableBinding::ApplyNewValue(bool value) {
    if (auto* control = Beside(Selectable)) control->SetInteractable(value);
}

void KeyFingerBinding::ApplyNewValue(bool value) {
    if (auto* finger = Beside(KeyFinger)) finger->SetEnabled(value);
}

void UGUIToggleBinding::Bind() {
    BooleanBinding::Bind();
    if (auto* toggle = Beside(Toggle)) toggle->ValueChanged.Add({this, &UGUIToggleBinding::ApplyVal});
}
// Removes the same object and method pair that Bind added, so the two must be changed together.
void UGUIToggleBinding::Unbind() {
    BooleanBinding::Unbind();
    if (Toggle) Toggle->ValueChanged.Remove({this, &UGUIToggleBinding::ApplyVal});
}
void UGUIToggleBinding::ApplyNewValue(bool value) {
    // SetIsOn can raise ValueChanged, which calls ApplyVal while the flag is up. Without it,
    // showing a value would count as input and be written back to the model.
    const UIBinding::Raised showing(_isShowing);
    if (Toggle) Toggle->SetIsOn(value);
}
void UGUIToggleBinding::ApplyVal(bool isOn) {
    if (!_isShowing) ApplyInputValue(isOn);
}

void UGUIVisibleBinding::ApplyNewValue(bool value) {
    if (auto* graphic = Beside(Graphic)) graphic->SetEnabled(value);
}

void UGUIIndexActiveColorBinding::ApplyNewValue(int index) {
    const Color* color = EntryOf(Colors, index);
    // An index without an entry keeps the last colour.
    if (auto* graphic = Beside(Graphic); graphic && color) graphic->SetColor(*color);
}

void UGUIIndexActiveTextBinding::ApplyNewValue(int index) {
    const Text* text = EntryOf(Texts, index);
    if (auto* label = Beside(Label); label && text) label->SetText(UIBinding::LocalizeFormat(*text));
}

void UGUICanvasGroupAlphaBinding::ApplyNewValue(double value) {
    // Values outside 0 to 1 are clamped: 1.5 shows as fully opaque.
    if (auto* group = Beside(CanvasGroup)) group->SetOpacity(Clamp01(static_cast<float>(value)));
}

void UGUIGraphicAlphaBinding::ApplyNewValue(double value) {
    // Starts from the current colour, so only the alpha changes and a colour set by another
    // binding is kept.
    if (auto* graphic = Beside(Graphic))
        graphic->SetColor(graphic->Color().WithAlpha(Clamp01(static_cast<float>(value))));
}

void UGUIColorBinding::ApplyNewValue(Color value) {
    if (auto* graphic = Beside(Graphic)) graphic->SetColor(value);
}

void UGUIDropdownBinding::Bind() {
    NumericBinding::Bind();
    if (auto* dropdown = Beside(Dropdown)) dropdown->ValueChanged.Add({this, &UGUIDropdownBinding::ApplyVal});
}
void UGUIDropdownBinding::Unbind() {
    NumericBinding::Unbind();
    if (Dropdown) Dropdown->ValueChanged.Remove({this, &UGUIDropdownBinding::ApplyVal});
}
void UGUIDropdownBinding::ApplyNewValue(double value) {
    // Keeps ApplyVal from writing back the index that is being shown. This matters because the
    // cast cuts fractions: 2.7 selects option 2, and the model should not become 2 just by being
    // shown.
    const UIBinding::Raised showing(_isShowing);
    if (Dropdown) Dropdown->SetValue(static_cast<int>(value));
}
void UGUIDropdownBinding::ApplyVal(int index) {
    if (!_isShowing) SetValue(index);
}

void UGUIDropdownOptionBinding::ApplyNewValue(std::vector<UIBinding::OptionData> options) {
    auto* dropdown = Beside(Dropdown);
    if (!dropdown) return;
    std::vector<DropdownOption> shown;
    // An option without a sprite name gets no picture, and no asset is looked up for it.
    for (const auto& [text, sprite] : options)
        shown.push_back({text, sprite.IsEmpty() ? nullptr : Assets::Find<Sprite>(sprite)});
    dropdown->SetOptions(shown);
    // The number of the chosen option may have been set before the options.
    if (auto* chosen = dropdown->Object()->Get<UGUIDropdownBinding>()) chosen->UpdateBinding();
}

double UGUIScrollRectNormalizedPositionBinding::GetValue() {
    const auto* view = Beside(ScrollRect);
    // A view that scrolls both ways is read by its horizontal position only. The setter below
    // chooses the axis by the same test; if they differed, the position of one axis would be
    // applied to the other.
    return !view ? 0 : view->horizontal ? view->HorizontalPosition() : view->VerticalPosition();
}
void UGUIScrollRectNormalizedPositionBinding::ApplyNewPollingValue(double value) {
    auto* view = Beside(ScrollRect);
    if (!view) return;
    const auto position = static_cast<float>(value);
    view->horizontal ? view->SetHorizontalPosition(position) : view->SetVerticalPosition(position);
}

double UGUISliderBinding::GetValue() {
    const auto* slider = Beside(Slider);
    // Reads as 0 without a slider.
    return slider ? slider->Value() : 0;
}
void UGUISliderBinding::ApplyNewPollingValue(double value) {
    if (auto* slider = Beside(Slider)) slider->SetValue(static_cast<float>(value));
}

// The size has two parts but the binding works with Vector3, so z is filled with 0 here and
// dropped when the value is applied.
Vector3 RectTransformSizeBinding::GetValue() { return Vector3(Rectangle::Of(*this).SizeDelta(), 0); }
void RectTransformSizeBinding::ApplyNewPollingValue(Vector3 value) {
    Rectangle::Of(*this).SetSizeDelta({value.x, value.y});
}
