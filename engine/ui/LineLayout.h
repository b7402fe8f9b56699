#pragma once

#include "engine/ui/LayoutGroup.h"

namespace engine {

/// Places children one after another. They have their preferred sizes when there is room, and at least their
/// minimum sizes. Flexible ones share the rest.
class LineLayout : public LayoutGroup {
public:
    float Spacing() const { return _spacing; }
    void SetSpacing(float spacing) { Change(_spacing, spacing); }

    // When the group does not control a size, children keep their own, and are aligned within their share.
    bool ControlsWidth() const { return _controlsWidth; }
    void SetControlsWidth(bool controls) { Change(_controlsWidth, controls); }
    bool ControlsHeight() const { return _controlsHeight; }
    void SetControlsHeight(bool controls) { Change(_controlsHeight, controls); }
    // Whether every child counts as flexible.
    bool ExpandsWidth() const { return _expandsWidth; }
    void SetExpandsWidth(bool expands) { Change(_expandsWidth, expands); }
    bool ExpandsHeight() const { return _expandsHeight; }
    void SetExpandsHeight(bool expands) { Change(_expandsHeight, expands); }

    void Measure(LayoutAxis axis) override;
    void Place(LayoutAxis axis) override;

protected:
    explicit LineLayout(LayoutAxis line) : _line(line) {}

    LayoutSizes SizesOf(const Rectangle& child, LayoutAxis axis) const override;

private:
    bool Controls(LayoutAxis axis) const {
        return axis == LayoutAxis::Horizontal ? _controlsWidth : _controlsHeight;
    }
    void PlaceWithin(Rectangle& child, LayoutAxis axis, float start, float room);
    void PlaceAlong();
    void PlaceAcross();

    LayoutAxis _line;
    float _spacing = 0;
    bool _controlsWidth = true;
    bool _controlsHeight = true;
    bool _expandsWidth = false;
    bool _expandsHeight = false;
};

/// Places its children from left to right.
class RowLayout : public LineLayout {
public:
    RowLayout() : LineLayout(LayoutAxis::Horizontal) {}
};

/// Places its children from top to bottom.
class ColumnLayout : public LineLayout {
public:
    ColumnLayout() : LineLayout(LayoutAxis::Vertical) {}
};

}  // namespace engine
