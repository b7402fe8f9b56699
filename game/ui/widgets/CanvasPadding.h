#pragma once

#include "engine/ui/LayoutGroup.h"

/// Keeps a UI element clear of a phone's notch and of the bar at its lower edge.
class CanvasPadding : public engine::Component {
public:
    /// Can be combined.
    enum class Sides { None = 0, Left = 1, Right = 2, LeftAndRight = 3, Top = 4, Bottom = 8 };
    /// Whether the element shrinks within its parent, or moves with its size.
    enum class PosMoveMode { Anchor = 1, Position = 2 };

    /// The name of its area in CanvasPaddingHelper.
    engine::Text id = "Main";
    Sides mode = Sides::None;
    PosMoveMode posMoveMode = PosMoveMode::Anchor;
    /// Whether the free sides change when the device is turned.
    bool useDeviceOrientation = false;

    void OnCreated() override;
    void OnEnabled() override { Handle(); }
    void LateUpdate() override;

    /// Places the element by its present settings.
    void Handle();

private:
    engine::Padding CurrentPadding() const;

    // The template's values.
    engine::Vector2 _position;
    engine::Vector2 _anchorMin;
    engine::Vector2 _anchorMax;

    engine::Padding _area;
    bool _isTurned = false;
};
