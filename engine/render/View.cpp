/*
 * Takes over a camera's settings and answers what it sees and how coarse a mesh may be. Look must
 * come before LookAround, which sorts the lights by their distance from the position found there.
 * Sees needs only the results of Look, while AllowedError also reads the fog that LookAround sets.
 */
#include "engine/render/View.h"

#include <algorithm>

#include "engine/render/Camera.h"
#include "engine/render/Environment.h"
#include "engine/render/Light.h"
#include "engine/render/Screen.h"
#include "engine/scene/SceneObject.h"

namespace engine {

namespace {
const Color PlainSkyLight(0.5f, 0.55f, 0.6f, 1);
const Color PlainGroundLight(0.35f, 0.35f, 0.35f, 1);
constexpr float NoFog = 1e9f;
const ShaderValue MiddleColor = "_MiddleColor";
const ShaderValue SunColor = "_SunColor";

LightSource Describe(const Light& light) {
    const Vector3 place =
        light.kind == LightKind::Point ? light.Object()->Position() : -light.Object()->Forward();
    // The lower limit keeps w above 0 for a point light with no range, since w = 0 marks a far
    // light.
    const float range = light.kind == LightKind::Point ? std::max(light.range, 0.001f) : 0;
    const Color color(light.color.r * light.intensity, light.color.g * light.intensity,
                      light.color.b * light.intensity, 1);
    return {{place.x, place.y, place.z, range}, color, light.layerMask};
}
}  // namespace

View::View(const Camera& camera) { Look(camera); }

void View::Look(const Camera& camera) {
    toCamera = camera.ViewMatrix();
    toPicture = camera.ProjectionMatrix() * toCamera;
    const Matrix4 fromCamera = toCamera.Inverse();
    position = fromCamera.Point(Vector3());
    right = fromCamera.Direction(Vector3(1, 0, 0));
    up = fromCamera.Direction(Vector3(0, 1, 0));
    // The camera looks along its own negative z axis.
    forward = fromCamera.Direction(Vector3(0, 0, -1));
    layerMask = camera.layerMask;
    cullDistances = camera.cullDistances;
    target = camera.target;
    pictureHeight = static_cast<float>(target ? target->Height() : Screen::Height());
    allowedPixels = camera.allowedError;
    clearMode = camera.clearMode;
    background = camera.background;
    invertsWinding = camera.invertsWinding;
    for (int axis = 0; axis < 3; ++axis) {
        // A point is in the picture when each of its x, y and z lies between -w and w, so w + x
        // and w - x must both be at least 0. The planes are not normalised; Sees compares two
        // values of the same scale, so that doesn't matter.
        _planes[axis * 2] = toPicture.Row(3) + toPicture.Row(axis);
        _planes[axis * 2 + 1] = toPicture.Row(3) - toPicture.Row(axis);
    }
}

void View::LookAround() {
    lights.clear();
    for (const Light* light : Light::All()) lights.push_back(Describe(*light));
    const auto distance = [&](const LightSource& light) {
        // Far lights count as distance 0 and so sort ahead of the point lights further away.
        return light.place.w == 0
                   ? 0
                   : (Vector3(light.place.x, light.place.y, light.place.z) - position).Length();
    };
    std::sort(lights.begin(), lights.end(),
              [&](const LightSource& a, const LightSource& b) { return distance(a) < distance(b); });

    const Environment* air = Environment::Current();
    skyLight = air ? air->skyLight : PlainSkyLight;
    groundLight = air ? air->groundLight : PlainGroundLight;
    const bool hasFog = air && air->hasFog;
    // Without fog the alpha of 0 makes the clearness in AllowedError exactly 1, whatever the
    // distance.
    fogColor = hasFog ? air->fogColor : Color(0, 0, 0, 0);
    fogStart = hasFog ? air->fogStart : NoFog;
    fogEnd = hasFog ? air->fogEnd : NoFog * 2;
    endsInSea = hasFog && air->endsInSea;
    const Material* sky = air ? air->sky.Get() : nullptr;
    skyMiddle = sky ? sky->Color(MiddleColor) : fogColor;
    skySun = sky ? sky->Color(SunColor) : Color(0, 0, 0, 0);
}

float View::AllowedError(const Bounds& box) const {
    const Vector4 depths = toPicture.Row(3);
    const float reach = std::abs(depths.x) * box.extents.x + std::abs(depths.y) * box.extents.y +
                        std::abs(depths.z) * box.extents.z;
    // The depth of the box's nearest corner. It is 0 when the box reaches the camera, and then the
    // allowed error is 0, too.
    const float nearest = std::max(Vector4::Dot(depths, {box.center, 1}) - reach, 0.0f);
    const float pixel = HeightAt(nearest) / pictureHeight;
    const float haze = InverseLerp(fogStart, fogEnd, nearest);
    // With an opaque fog colour and a haze of 0.5 this is 1 - 0.5 * 1.5 = 0.25, which allows four
    // times the error. The limit of 0.05 below stops that at twenty times.
    const float clearness = 1 - fogColor.a * haze * (2 - haze);
    return pixel * allowedPixels / std::max(clearness, 0.05f);
}

bool View::Sees(const Bounds& box, int layer) const {
    // Only the low five bits count, which keeps the shift below 32: layer 33 is tested as layer 1.
    const auto bit = static_cast<size_t>(layer & 31);
    if (!(static_cast<uint32_t>(layerMask) & (1u << bit))) return false;
    const Vector3 middle = box.center, half = box.extents;
    // Layers without an entry, or with 0, have no distance limit. Half the box's diagonal is
    // subtracted, so a box is dropped only when the sphere around it is wholly too far.
    if (bit < cullDistances.size() && cullDistances[bit] > 0 &&
        (middle - position).Length() - half.Length() > cullDistances[bit])
        return false;
    for (const Vector4& plane : _planes) {
        const float reach =
            std::abs(plane.x) * half.x + std::abs(plane.y) * half.y + std::abs(plane.z) * half.z;
        // The box is out only if its corner furthest along the plane's normal is still behind it.
        // A box near a corner of the view can pass all six tests without being in the picture.
        if (plane.x * middle.x + plane.y * middle.y + plane.z * middle.z + plane.w < -reach) return false;
    }
    return true;
}

}  // namespace engine
