/*
 * Draws the ruler lines each time the camera raises Drawn, scaling design units to pixels. It
 * listens only while the component is enabled.
 */
#include "game/common/ScreenRuler.h"

#include "engine/render/Screen.h"
#include "engine/scene/SceneObject.h"
#include "game/common/PixelDrawHelper.h"

using namespace engine;

void ScreenRuler::OnCreated() {
    if (!cam) cam = Object()->Get<Camera>();
}
void ScreenRuler::OnEnabled() {
    if (cam) cam->Drawn.Add({this, &ScreenRuler::DrawLines});
}
void ScreenRuler::OnDisabled() {
    // Names the same object and method as the Add above, so that it matches that listener.
    if (cam) cam->Drawn.Remove({this, &ScreenRuler::DrawLines});
}

void ScreenRuler::DrawLines() {
    const auto width = static_cast<float>(Screen::Width()), height = static_cast<float>(Screen::Height());
    if (ShowCross) PixelDrawHelper::DrawRectCross({0, 0, width, height}, mat, {1, 1, 1, 1});
    for (const HorizontalLine& line : HorizontalLines) {
        // With a UIHeight of 1080, a line at 270 is at 0.25, or pixel 360 of 1440. Places outside
        // the design end up on the edge.
        const float y = Clamp01(line.y / UIHeight) * height;
        PixelDrawHelper::DrawLine({0, y, 0}, {width, y, 0}, mat, HorizontalColor);
    }
    for (const VerticalLine& line : VerticalLines) {
        const float x = Clamp01(line.x / UIWidth) * width;
        PixelDrawHelper::DrawLine({x, 0, 0}, {x, height, 0}, mat, VerticalColor);
    }
}
