/*
 * Keeps a bubble beside the element that opened it and decides what the next tap or drag does.
 * Gestures either change _opener or hide the bubble, and OnRefresh compares the selection with
 * _opener to see whether to fill it again. SetFinalPos then picks a side, places the bubble and
 * turns the arrow.
 */
#include "game/ui/pages/AbstractBubble.h"

#include "engine/ui/Canvas.h"
#include "engine/ui/Selection.h"
#include "game/common/MessengerName.h"
#include "game/ui/widgets/BubbleFlag.h"
#include "game/ui/widgets/RectTransformExtend.h"

using namespace engine;

namespace {

constexpr Vector2 Middle{0.5f, 0.5f};

/// The direction from the element to the bubble.
Vector2 Towards(BubbleDirection direction) {
    switch (direction) {
        case BubbleDirection::Left:
            return {-1, 0};
        case BubbleDirection::Right:
            return {1, 0};
        case BubbleDirection::Top:
            return {0, 1};
        default:
            return {0, -1};
    }
}

/// The flag of the selected element, if it has one.
BubbleFlag* SelectedFlag() {
    const SceneObject* selected = Selection::Current();
    return selected ? selected->Get<BubbleFlag>() : nullptr;
}

}  // namespace

void AbstractBubble::OnCreate() {
    Object()->Add<TapRecognizer>();
    Object()->Add<DragRecognizer>();
    _rect = Object()->Need<Rectangle>();
    if (!Body) return;
    bodyOriginSize = Body->Size();
    bodyOriginAnchorPos = Body->AnchoredPosition();
}

void AbstractBubble::OnRefresh() {
    const BubbleFlag* flag = SelectedFlag();
    // On opening, _opener is still null, because OnBringIn runs after OnRefresh, so the bubble is
    // filled. Later, a refresh from the same element is skipped unless its flag has toggleVisible.
    if (!flag || flag->toggleVisible || flag->Object() != _opener) OnRefreshInFact();
}

void AbstractBubble::OnBringIn() {
    Listen(MessengerName::MSG_CloseMapDialogMsg, &AbstractBubble::CustomHide);
    if (const BubbleFlag* flag = SelectedFlag()) _opener = flag->Object();
}

void AbstractBubble::OnDismiss() {
    // Show merges new values into Param, so without this the old ones would turn up when the
    // bubble opens again.
    Param.Clear();
    _opener = nullptr;
}

void AbstractBubble::OnGesture() {
    if (_ignoresGestures) return;
    const BubbleFlag* flag = SelectedFlag();
    // A second tap on the opener closes the bubble only if its flag has toggleVisible.
    if (flag && (flag->Object() != _opener || !flag->toggleVisible))
        _opener = flag->Object();
    else
        Hide();
}

void AbstractBubble::SetFinalPos(const Vector3& pos, const Vector2& size, BubbleDirection direction) {
    Object()->SetPosition(pos);
    const Vector2 side = Towards(direction == BubbleDirection::None ? RoomySide() : direction);
    const Vector2 place = _rect->AnchoredPosition();
    if (changePivot) _rect->SetPivot(Middle - side / 2);

    // With a middle pivot, a bubble 200 wide to the right of an element 100 wide moves by 150.
    // With changePivot the pivot is on the left edge, and 150 - 100 = 50 puts that edge against
    // the element.
    Vector2 offset = side * (size + _rect->Size()) / 2 + _rect->Size() * (_rect->Pivot() - Middle);
    // For a bubble above or below, its pivot decides which part of it is over the element.
    if (side.x == 0) offset.x = 0;
    _rect->SetAnchoredPosition(place + offset);
    // This comes before StayOnScreen because it sets the arrow back to zero, which would undo the
    // shift made there.
    PointArrow(side);
    if (direction == BubbleDirection::None) StayOnScreen(side);
}

/// Moves the bubble onto the screen, while its arrow still points at the element.
void AbstractBubble::StayOnScreen(const Vector2& side) {
    const Rectangle& screen = Rectangle::Of(*Object()->GetInParents<Canvas>()->Root());
    const Vector2 place = screen.Object()->PointToLocal(RectTransformExtend::GetWidgetWorldPoint(_rect)).XY();
    const Vector2 room = (screen.Size() - _rect->Size()) / 2;
    const Vector2 along(side.x == 0 ? 1 : 0, side.y == 0 ? 1 : 0);
    const Vector2 inside(Clamp(place.x, -room.x, room.x), Clamp(place.y, -room.y, room.y));
    // Only the direction along the element's edge is corrected, so the bubble keeps its distance.
    // At x = 340 with room 300 the shift is -40, and the arrow moves by +40 to stay at the
    // element.
    const Vector2 shift = (inside - place) * along;
    _rect->SetAnchoredPosition(_rect->AnchoredPosition() + shift);
    if (Arrow) Arrow->SetAnchoredPosition(-shift);
}

/// The side with more room, which is that of the screen's middle.
BubbleDirection AbstractBubble::RoomySide() const {
    const Rectangle& screen = Rectangle::Of(*Object()->GetInParents<Canvas>()->Root());
    const Vector2 place = screen.Object()->PointToLocal(Object()->Position()).XY() / screen.Size();
    // Fractions of the screen are compared: at (400, 300) on 1600 x 900, 0.25 is less than 0.33,
    // so the bubble goes below.
    if (std::abs(place.x) > std::abs(place.y))
        return place.x > 0 ? BubbleDirection::Left : BubbleDirection::Right;
    return place.y > 0 ? BubbleDirection::Bottom : BubbleDirection::Top;
}

void AbstractBubble::PointArrow(const Vector2& side) {
    if (!Body || !Arrow) return;
    Arrow->SetAnchors(Middle - side / 2, Middle - side / 2);
    Arrow->SetAnchoredPosition(Vector2::Zero);
    // Angle 0 suits a bubble on the right, whose arrow points left; above the element, 90 degrees
    // turn it down.
    Arrow->Object()->SetLocalAngles({0, 0, std::atan2(side.y, side.x) * ToDegrees});
}
