/*
 * Builds a ribbon from one quad between each two neighbouring points, widened at right angles to
 * both the line and the view.
 */
#include "engine/render/LineRenderer.h"

#include <algorithm>

#include "engine/render/DrawList.h"
#include "engine/render/View.h"
#include "engine/scene/SceneObject.h"

namespace engine {

Bounds LineRenderer::Box() const {
    const float width = std::max(headWidth, tailWidth);
    Bounds box{points.empty() ? Object()->Position() : points.front(), {}};
    for (const Vector3& point : points) box.Include(point);
    box.extents += Vector3::One * width;
    return box;
}

void LineRenderer::Draw(DrawList& list, const View& view) {
    // A single point has no direction, and its share below would be 0 / 0.
    if (points.size() < 2) return;
    auto corners = list.AddQuads(MaterialOr("trail"), nullptr, points.size() - 1, Object()->Layer(),
                                 view.DistanceTo(points[points.size() / 2]));
    const float last = static_cast<float>(points.size() - 1);
    for (size_t i = 0; i < points.size(); ++i) {
        const float share = static_cast<float>(i) / last;
        // The direction at a point runs between its two neighbours, which smooths the bends; an
        // end uses itself and its one neighbour.
        const Vector3 way = points[i ? i - 1 : 0] - points[std::min(i + 1, points.size() - 1)];
        const Vector3 across = Vector3::Cross(way, points[i] - view.position).Normalized() *
                               (headWidth + (tailWidth - headWidth) * share) * 0.5f;
        const Color32 color = Color::Lerp(headColor, tailColor, share).To32();
        const UiVertex one{points[i] - across, color, {share, 0}},
            other{points[i] + across, color, {share, 1}};
        // An inner point closes one quad and opens the next with the same corners, so no gap
        // appears: point 1 fills corners 2 to 5.
        if (i > 0) {
            corners[i * 4 - 2] = other;
            corners[i * 4 - 1] = one;
        }
        if (i + 1 < points.size()) {
            corners[i * 4] = one;
            corners[i * 4 + 1] = other;
        }
    }
}

}  // namespace engine
