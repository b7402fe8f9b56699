#include "engine/ui/HitShape.h"

#include "engine/scene/SceneObject.h"

namespace engine {

// A ray from the point to the right crosses the outline an odd number of times when the point is inside.
bool HitShape::Contains(const Vector2& worldPoint) const {
    const Vector3 point = Object()->PointToLocal({worldPoint.x, worldPoint.y, Object()->Position().z});
    bool isInside = false;
    for (size_t i = 0; i < points.size(); ++i) {
        const Vector2 &a = points[i], &b = points[(i + 1) % points.size()];
        if ((a.y > point.y) == (b.y > point.y)) continue;
        if (point.x < a.x + (b.x - a.x) * (point.y - a.y) / (b.y - a.y)) isInside = !isInside;
    }
    return isInside;
}

}  // namespace engine
