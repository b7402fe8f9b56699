/*
 * Drifts an object by `way` each second and wraps it along x.
 */
#include "game/basemap/view/UIMapCoudMoving.h"

#include "engine/scene/Time.h"

using namespace engine;

void UIMapCoudMoving::Update() {
    Vector3 place = Object()->LocalPosition() + way * Time::Delta();
    // With `reach` 48 and a positive `way.x`, 48.5 becomes -47.5.
    if (place.x * way.x > reach * std::abs(way.x)) place.x -= std::copysign(2 * reach, way.x);
    Object()->SetLocalPosition(place);
}
