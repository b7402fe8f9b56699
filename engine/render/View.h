#pragma once

#include <array>
#include <vector>

#include "engine/maths/Bounds.h"
#include "engine/maths/Color.h"
#include "engine/maths/Matrix4.h"
#include "engine/maths/Vector4.h"

namespace engine {

class Camera;
class RenderTarget;
enum class ClearMode;

struct LightSource {
    // The direction towards a far light, with w = 0; otherwise the position, and the range as w.
    Vector4 place;
    Color color;
    int layerMask;
};

/// A camera's present settings, and for drawing also the light and air around it.
struct View {
    View() = default;
    explicit View(const Camera& camera);

    void Look(const Camera& camera);
    /// Collects the lights, with the nearest first, and the air.
    void LookAround();

    bool Sees(const Bounds& box, int layer) const;
    /// How far the surfaces of simplified meshes in the box may be off before anybody sees it. Haze allows
    /// more.
    float AllowedError(const Bounds& box) const;
    float DistanceTo(const Vector3& point) const { return Vector3::Dot(point - position, forward); }
    /// The height of the world that the picture shows at this distance.
    float HeightAt(float distance) const { return distance * 2 / toPicture.Row(1).XYZ().Length(); }

    Matrix4 toCamera;
    Matrix4 toPicture;  // from the world into the cube from -1 to 1
    Vector3 position;
    Vector3 forward;
    Vector3 right;
    Vector3 up;
    int layerMask = -1;
    std::vector<float> cullDistances;

    float pictureHeight = 1;  // in pixels
    float allowedPixels = 1;
    RenderTarget* target = nullptr;
    ClearMode clearMode{};
    Color background;
    bool invertsWinding = false;

    std::vector<LightSource> lights;
    Color skyLight;
    Color groundLight;
    Color fogColor;
    float fogStart = 0;
    float fogEnd = 0;
    bool endsInSea = false;
    // The sky above the horizon, where it has the fog's colour, and at the sun.
    Color skyMiddle;
    Color skySun;

private:
    std::array<Vector4, 6> _planes;
};

}  // namespace engine
