/*
 * Computes the width and place of one element from its index and the canvas rectangle. Without a
 * canvas, or on one in the world, it stays as it is.
 */
#include "game/ui/binding/UGUIPosAndSizeAdapter.h"

#include "engine/ui/Canvas.h"

using namespace engine;

void UGUIPosAndSizeAdapter::UpdateWidthAndPos() {
    const auto* canvas = Object()->GetInParents<Canvas>();
    if (!canvas || canvas->Mode() == CanvasMode::World) return;
    const Rect screen = Rectangle::Of(*canvas).LocalRect();
    const float shared = fixedTotalWidth ? totalWidth : screen.width;
    const auto members = static_cast<float>(totalMember);
    // With 5 members, a width of 1920, gaps of 10 and margins of 20, this is (1920 - 50 - 40) / 5
    // = 366.
    const float width = std::ceil((shared - members * gap - marginLeft - marginRight) / members);

    Rectangle& rectangle = Rectangle::Of(*this);
    rectangle.SetSize(LayoutAxis::Horizontal, width);
    const Vector2 corner =
        screen.Position() + Vector2(marginLeft + static_cast<float>(index) * (width + gap), 0);
    // The position is that of the pivot, so the lower left corner is moved by the pivot's share of
    // the size.
    const Vector2 place = corner + rectangle.Size() * rectangle.Pivot();
    Object()->SetPosition(canvas->Object()->PointToWorld({place.x, place.y, 0}));
}
