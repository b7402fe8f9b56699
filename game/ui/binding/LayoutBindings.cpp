/*
 * Carries values of the model into the size, scale and layout of elements. For the two polling
 * bindings, PollingBinding passes the value on and can later compare GetValue to find changes made
 * in the view. Bindings on a bool choose between two prepared sets of values. The grid binding
 * rebuilds its marks for each positive count.
 */
#include "game/ui/binding/LayoutBindings.h"

#include "engine/scene/Instantiate.h"
#include "engine/ui/ScrollView.h"
#include "game/ui/binding/ImageBindings.h"

using namespace engine;

Vector2 UGUILayoutElementMinBinding::GetValue() {
    const auto* element = Beside(LayoutElement);
    return element ? Vector2(element->MinimumWidth(), element->MinimumHeight()) : Vector2();
}
void UGUILayoutElementMinBinding::ApplyNewPollingValue(Vector2 value) {
    auto* element = Beside(LayoutElement);
    if (!element) return;
    element->SetMinimumWidth(value.x);
    element->SetMinimumHeight(value.y);
}

// Reads the real size but writes the size delta. PollingBinding remembers what it reads back after
// writing, so a difference between the two is not taken for a change of the view.
Vector2 UGUIRectSizeBinding::GetValue() { return Beside(_rect) ? _rect->Size() : Vector2(); }
void UGUIRectSizeBinding::ApplyNewPollingValue(Vector2 value) {
    if (Beside(_rect)) _rect->SetSizeDelta(value);
}

void UGUILocalScaleBinding::ApplyNewValue(Vector3 value) {
    // A picture takes a single factor: of (2, 3, 1) it gets 2, and y and z have no effect.
    auto* picture = changeScale ? nullptr : Object()->Get<UGUIImageBinding>();
    picture ? picture->UpdateScale(value.x) : Object()->SetLocalScale(value);
}

void ActiveAnchorBinding::ApplyNewValue(bool value) {
    if (!Beside(RectTransform)) return;
    if (controlScroll) MoveContent();
    const RectValue& edges = value ? ActiveValue : DeactiveValue;
    RectTransform->SetOffsetMax(edges.OffsetMax);
    RectTransform->SetOffsetMin(edges.OffsetMin);
}

void ActiveAnchorBinding::MoveContent() const {
    const auto* view = Object()->Get<ScrollView>();
    if (!view || !view->content) return;
    const float way = DeactiveValue.OffsetMax.y - ActiveValue.OffsetMax.y;
    const Vector2 place = view->content->AnchoredPosition();
    // With upper edges at 0 and -100 the way is 100. Content 800 high then moves from 750 to 650
    // and from 40 to 140, but stays at 400.
    if (view->content->SizeDelta().y - place.y <= way)
        view->content->SetAnchoredPosition({place.x, place.y - way});
    else if (place.y <= way)
        view->content->SetAnchoredPosition({place.x, place.y + way});
}

void ActiveLayoutElementValueBinding::ApplyNewValue(bool value) {
    auto* element = Beside(LayoutElement);
    if (!element) return;
    // Values of -1 are written too, so that no size of the other state remains.
    const LayoutElementValue& sizes = value ? ActiveValue : DeactiveValue;
    element->SetMinimumHeight(sizes.MinHeight);
    element->SetMinimumWidth(sizes.MinWidth);
    element->SetPreferredWidth(sizes.PreferredWidth);
    element->SetPreferredHeight(sizes.PreferredHeight);
    element->SetFlexibleWidth(sizes.FlexibleWidth);
    element->SetFlexibleHeight(sizes.FlexibleHeight);
}

void ActiveRectSizeValueBinding::ApplyNewValue(bool value) {
    if (Beside(RectTransform)) RectTransform->SetSizeDelta(value ? ActiveSize : DeactiveSize);
}

void UGUIGridHorizontalBinding::ApplyNewValue(double value) {
    auto* grid = Object()->Get<GridLayout>();
    const int count = static_cast<int>(value);
    // A value below 1 is cut to 0 or less and leaves the old marks as they are.
    if (count <= 0 || !grid || !Template) return;

    MakeCopies(count - 1);
    // A width of 400 in 4 parts with cells of 10 gives a padding of 95 and a spacing of 90, so the
    // marks have their centres at 100, 200, 300 and 400.
    const float part = Rectangle::Of(*this).Width() / static_cast<float>(count);
    const float cell = grid->CellSize().x;
    Padding padding = grid->Padding();
    padding.left = std::floor(part - cell * 0.5f);
    grid->SetPadding(padding);
    grid->SetSpacing({part - cell, 0});
    grid->SetRows(1);  // the last mark reaches over the edge, and would begin a second row
}

void UGUIGridHorizontalBinding::MakeCopies(int count) {
    for (const auto& copy : _copies)
        if (copy) copy->DestroyNow();
    _copies.clear();
    for (int i = 0; i < count; ++i) {
        SceneObject* copy = Instantiate(Template, Object());
        copy->SetLocalPosition({});
        copy->SetLocalRotation({});
        copy->SetLocalScale(Vector3::One);
        _copies.push_back(copy);
    }
}
