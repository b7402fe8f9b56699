/*
 * Draws a flare as quads along the line from the light through the picture's middle. The light is
 * projected into the picture, and the spots placed there are led back into the world for the draw
 * list.
 */
#include "engine/render/LensFlare.h"

#include <algorithm>

#include "engine/render/DrawList.h"
#include "engine/render/View.h"
#include "engine/scene/SceneObject.h"

namespace engine {

/// The sun is also visible when it lies beyond the far plane.
Bounds LensFlare::Box() const { return {Object()->Position(), Vector3::One * 1e7f}; }

void LensFlare::Draw(DrawList& list, const View& view) {
    // A light behind the camera would be projected into the picture as well.
    if (view.DistanceTo(Object()->Position()) <= 0) return;
    const Vector3 light = view.toPicture.ProjectPoint(Object()->Position());
    const float edge = std::max(std::abs(light.x), std::abs(light.y));
    // The glare fades over the outer quarter of the way to the border: at 0.9 it has 0.4 of its
    // brightness, at 1 none.
    const float strength = brightness * std::clamp((1 - edge) * 4, 0.0f, 1.0f);
    if (strength <= 0 || spots.empty()) return;

    // The spots are placed in coordinates of the picture, on a plane just in front of the camera.
    const Matrix4 toWorld = view.toPicture.Inverse();
    const Vector3 origin = toWorld.ProjectPoint({0, 0, 0});
    const Vector3 across = toWorld.ProjectPoint({1, 0, 0}) - origin,
                  upwards = toWorld.ProjectPoint({0, 1, 0}) - origin;
    const float aspect = across.Length() / upwards.Length();
    auto corner = list.AddQuads(MaterialOr("glow"), nullptr, spots.size(), Object()->Layer(), 0).begin();
    for (const FlareSpot& spot : spots) {
        const Color32 color = spot.color.WithAlpha(spot.color.a * strength).To32();
        // Place 0 lies on the light, 1 in the middle, and 2 as far beyond it.
        const Vector3 middle =
            origin + across * light.x * (1 - spot.place) + upwards * light.y * (1 - spot.place);
        const Vector3 right = across * (spot.size / aspect), top = upwards * spot.size;
        *corner++ = {middle - right - top, color, {0, 0}};
        *corner++ = {middle - right + top, color, {0, 1}};
        *corner++ = {middle + right + top, color, {1, 1}};
        *corner++ = {middle + right - top, color, {1, 0}};
    }
}

}  // namespace engine
