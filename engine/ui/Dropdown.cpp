/*
 * Shows the chosen option in a caption and, while open, a list with one copy of the item button
 * per option. Open lends the list to the root canvas; Close destroys the copies and brings the
 * list back, so it also runs before the options change and when the dropdown is disabled.
 */
#include "engine/ui/Dropdown.h"

#include "engine/scene/Instantiate.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Selection.h"

namespace engine {

namespace {
void Show(const DropdownOption& option, Label* label, Image* image) {
    if (label) label->SetText(option.text);
    if (!image) return;
    image->SetSprite(option.sprite);
    // Without a sprite the image is switched off.
    image->SetEnabled(option.sprite != nullptr);
}
}  // namespace

void Dropdown::OnEnabled() {
    Control::OnEnabled();
    ShowValue();
}

void Dropdown::OnDisabled() {
    Close();
    Control::OnDisabled();
}

void Dropdown::SetOptions(std::vector<DropdownOption> options) {
    Close();
    _options = std::move(options);
    SetValue(_value);
    // Needed even if the index stayed the same, since it may now mean another option.
    ShowValue();
}

void Dropdown::SetValue(int value) {
    // With 3 options, 7 becomes 2. Without options both bounds are 0, and ShowValue then shows an
    // empty caption.
    value = Clamp(value, 0, std::max(static_cast<int>(_options.size()) - 1, 0));
    if (_value == value) return;
    _value = value;
    ShowValue();
    ValueChanged.Invoke(value);
}

void Dropdown::ShowValue() {
    const bool hasOption = _value < static_cast<int>(_options.size());
    Show(hasOption ? _options[static_cast<size_t>(_value)] : DropdownOption{"", nullptr}, caption,
         captionImage);
}

void Dropdown::OnPointerClick(const PointerEvent& event) {
    if (!IsInteractable()) return;
    _isOpen ? Close() : Open();
}

// The list is moved to the front of the canvas, and keeps its size on the screen.
void Dropdown::Open() {
    auto* canvas = Object()->GetInParents<Canvas>();
    if (_isOpen || !list || !item || !canvas) return;
    _isOpen = true;
    // Update closes the list as soon as the selection lies outside, so the dropdown must be
    // selected first.
    Selection::Set(Object());
    for (int i = 0; i < static_cast<int>(_options.size()); ++i) AddItem(i);
    Rectangle& frame = *Rectangle::Of(list);
    // Read before the list changes its parent, on which its size may depend.
    const Vector2 size = frame.Size();
    _listPosition = frame.AnchoredPosition();
    _listSize = frame.SizeDelta();
    list->SetParent(canvas->Root()->Object());
    for (LayoutAxis axis : {LayoutAxis::Horizontal, LayoutAxis::Vertical})
        frame.SetSize(axis, Along(size, axis));
    list->SetLast();
    list->SetActive(true);
}

void Dropdown::AddItem(int index) {
    SceneObject* added = Instantiate(item->Object(), item->Object()->Parent());
    Show(_options[static_cast<size_t>(index)], added->GetInChildren<Label>(true), nullptr);
    // Closes first, so listeners of ValueChanged find the list closed.
    added->Get<Button>()->Clicked.Add({this, [this, index] {
                                           Close();
                                           SetValue(index);
                                       }});
    added->SetActive(true);
    _items.push_back(added);
}

void Dropdown::Close() {
    if (!_isOpen) return;
    _isOpen = false;
    // A copy may already have been destroyed elsewhere.
    for (const auto& added : _items)
        if (added) added->Destroy();
    _items.clear();
    if (!list) return;
    list->SetActive(false);
    // The parent comes first, because the saved position and size are relative to it.
    list->SetParent(Object());
    Rectangle::Of(list)->SetAnchoredPosition(_listPosition);
    Rectangle::Of(list)->SetSizeDelta(_listSize);
}

/// Closes the list after a press on anything else.
void Dropdown::Update() {
    if (!_isOpen) return;
    const SceneObject* selected = Selection::Current();
    // While open, the list is no longer below the dropdown, so both are checked.
    if (!selected || !(selected->IsChildOf(Object()) || selected->IsChildOf(list))) Close();
}

}  // namespace engine
