/*
 * Tests a position against the screen less its Padding: 1000 pixels of width with 100 on both
 * sides leave x from 100 to 900.
 */
#include "game/ui/widgets/FingerRect.h"

#include "engine/render/Screen.h"

using namespace engine;

bool FingerRect::Contains(const Vector2& screenPos) const {
    const Vector2 size(static_cast<float>(Screen::Width()), static_cast<float>(Screen::Height()));
    return Rect::Between({Padding.left, Padding.bottom}, size - Vector2(Padding.right, Padding.top))
        .Contains(screenPos);
}
