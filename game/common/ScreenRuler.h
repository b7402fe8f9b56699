#pragma once

#include "engine/render/Camera.h"

/// Lays lines over a camera's picture, to compare places on the screen with the design of a page.
/// For scripts.
class ScreenRuler : public engine::Component {
public:
    struct HorizontalLine {
        float y = 0;  // distance from the bottom
    };
    struct VerticalLine {
        float x = 0;  // distance from the left
    };

    engine::Ref<engine::Camera> cam;    // by default that of this object
    engine::Ref<engine::Material> mat;  // without one, the lines have plain colours
    bool ShowCross = false;
    // The width and height of the whole screen, in the units of the places.
    float UIWidth = 1920;
    float UIHeight = 1080;
    engine::Color HorizontalColor{0, 1, 0, 1};
    std::vector<HorizontalLine> HorizontalLines;
    engine::Color VerticalColor{1, 0, 0, 1};
    std::vector<VerticalLine> VerticalLines;

    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void DrawLines();
};
