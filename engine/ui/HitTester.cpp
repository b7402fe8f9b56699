/*
 * Finds the graphics under a point of the screen. Canvases and their elements are listed from back
 * to front, so both are walked in reverse, and Canvas::IsHit decides about each element. Find
 * stops at the first hit, while FindAll goes on to the end.
 */
#include "engine/ui/HitTester.h"

#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"

namespace engine {

namespace {
/// Visits the elements at a point from front to back, until the visitor returns true.
template <class Visitor>
void VisitHits(const Vector2& screenPoint, const Camera* camera, int layerMask, Visitor visitor) {
    const auto& canvases = Canvas::Shown();
    for (auto canvas = canvases.rbegin(); canvas != canvases.rend(); ++canvas) {
        // Without a camera the canvases of all cameras are searched.
        if (camera && (*canvas)->Camera() != camera) continue;
        const auto& elements = (*canvas)->Elements();
        for (auto element = elements.rbegin(); element != elements.rend(); ++element)
            if ((*canvas)->IsHit(*element, screenPoint, layerMask) && visitor(element->graphic)) return;
    }
}
}  // namespace

// This is tied to creation and not to enabling, so a tester that is switched off stays known to
// its rectangle.
void HitTester::OnCreated() { Rectangle::Of(*this).Announce(&Rectangle::Neighbours::hitTester, this); }
// The rectangle is looked up in the form that can give null, and is then left alone.
void HitTester::OnDestroyed() {
    if (Rectangle* rectangle = Rectangle::Of(Object()))
        rectangle->Withdraw(&Rectangle::Neighbours::hitTester, this);
}

Graphic* HitTester::Find(const Vector2& screenPoint, const Camera* camera, int layerMask) {
    Graphic* found = nullptr;
    VisitHits(screenPoint, camera, layerMask, [&](Graphic* graphic) {
        found = graphic;
        return true;
    });
    return found;
}

std::vector<Graphic*> HitTester::FindAll(const Vector2& screenPoint, const Camera* camera, int layerMask) {
    std::vector<Graphic*> all;
    VisitHits(screenPoint, camera, layerMask, [&](Graphic* graphic) {
        all.push_back(graphic);
        // Returning false keeps the walk going.
        return false;
    });
    return all;
}

}  // namespace engine
