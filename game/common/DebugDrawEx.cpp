/*
 * Draws a camera's view by taking a box in clip space back to the world.
 */
#include "game/common/DebugDrawEx.h"

#include "engine/render/DebugDraw.h"

using namespace engine;

void DebugDrawEx::DrawViewFrustumEx(const Camera& camera, float leftex, float rightex, float downex,
                                    float upex, const Color& color) {
    const Matrix4 toWorld = (camera.ProjectionMatrix() * camera.ViewMatrix()).Inverse();
    // The picture spans -1 to 1, so an offset of 1 is half its width or height.
    DebugDraw::Frame({leftex - 1, downex - 1, -1}, {rightex + 1, upex + 1, 1}, toWorld, color);
}
