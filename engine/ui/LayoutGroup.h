#pragma once

#include <vector>

#include "engine/ui/LayoutSource.h"
#include "engine/ui/Rectangle.h"

namespace engine {

/// The space that stays free along the edges.
struct Padding {
    float left = 0;
    float right = 0;
    float top = 0;
    float bottom = 0;

    float Before(LayoutAxis axis) const { return axis == LayoutAxis::Horizontal ? left : top; }
    float Total(LayoutAxis axis) const {
        return axis == LayoutAxis::Horizontal ? left + right : top + bottom;
    }
    friend bool operator==(const Padding&, const Padding&) = default;
};

struct LayoutSizes {
    float minimum = 0;
    float preferred = 0;
    float flexible = 0;
};

/// Base of the groups, which place their active children. A game's own group overrides the steps that differ.
class LayoutGroup : public Component, public LayoutSource {
public:
    void OnEnabled() override;
    void OnDisabled() override;

    const engine::Padding& Padding() const { return _padding; }
    void SetPadding(const engine::Padding& padding);
    /// Where the children lie when they don't fill the group.
    engine::Alignment Alignment() const { return _alignment; }
    void SetAlignment(engine::Alignment alignment);

    /// Must be called when the group has to be laid out again. That happens in the next layout pass.
    void MarkLayout();

    /// Reckons how large the group wants to be. Its children were measured before. Widths come first.
    virtual void Measure(LayoutAxis axis);
    /// Places the children along this axis. The group has its final size there.
    virtual void Place(LayoutAxis axis) = 0;

    float MinimumSize(LayoutAxis axis) const override { return Sizes(axis).minimum; }
    float PreferredSize(LayoutAxis axis) const override { return Sizes(axis).preferred; }
    float FlexibleSize(LayoutAxis axis) const override { return Sizes(axis).flexible; }

protected:
    /// The children in the order in which they are placed.
    virtual void CollectChildren(std::vector<Rectangle*>& children) const;
    virtual LayoutSizes SizesOf(const Rectangle& child, LayoutAxis axis) const;
    /// `start` is the distance from the left or top edge.
    virtual void PlaceChild(Rectangle& child, LayoutAxis axis, float start, float size);

    const std::vector<Rectangle*>& Children() const { return _children; }
    void SetSizes(LayoutAxis axis, const LayoutSizes& sizes) { _sizes[static_cast<int>(axis)] = sizes; }
    const LayoutSizes& Sizes(LayoutAxis axis) const { return _sizes[static_cast<int>(axis)]; }
    /// Where contents of this size begin, by the group's alignment.
    float StartOf(LayoutAxis axis, float contents) const;
    template <class T>
    void Change(T& field, const T& value) {
        if (field == value) return;
        field = value;
        MarkLayout();
    }

private:
    engine::Padding _padding;
    engine::Alignment _alignment = engine::Alignment::TopLeft;
    std::vector<Rectangle*> _children;
    LayoutSizes _sizes[2];
};

}  // namespace engine
