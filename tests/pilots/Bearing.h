#pragma once

#include <cmath>

#include "engine/scene/SceneObject.h"

/// The direction of a place, seen from a plane's cockpit, in degrees to the right and up.
inline engine::Vector2 AnglesTo(const engine::SceneObject& plane, const engine::Vector3& place) {
    const engine::Vector3 way = plane.Rotation().Inverse() * (place - plane.Position());
    const float aside = std::hypot(way.x, way.y);
    if (aside < 0.01f) return {};
    return engine::Vector2(way.x, way.y) / aside * std::atan2(aside, way.z) * engine::ToDegrees;
}
