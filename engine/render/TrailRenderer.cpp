#include "engine/render/TrailRenderer.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"

namespace engine {

void TrailRenderer::OnEnabled() {
    LineRenderer::OnEnabled();
    Clear();
}

void TrailRenderer::Clear() {
    points.clear();
    _times.clear();
}

void TrailRenderer::LateUpdate() {
    while (!_times.empty() && Time::Now() - _times.back() > lifetime) {
        _times.pop_back();
        points.pop_back();
    }
    const Vector3 place = Object()->Position();
    // The first point moves with the object, until it is far enough from the next one to stay behind.
    const bool isFar = points.size() < 2 || (place - points[1]).Length() >= minDistance;
    if (isFar) {
        points.insert(points.begin(), place);
        _times.insert(_times.begin(), Time::Now());
    }
    points.front() = place;
    _times.front() = Time::Now();
}

}  // namespace engine
