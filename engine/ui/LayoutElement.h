/*
 * Holds sizes for one rectangle that take precedence over those of its graphic and group. Layout
 * reads them through the LayoutSource methods, one axis at a time, and the setters mark the layout
 * when a value differs.
 */
#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/LayoutSource.h"

namespace engine {

/// Sizes written in a template or set by code: they override what the element's contents say. -1 means not
/// set.
class LayoutElement : public Component, public LayoutSource {
public:
    void OnEnabled() override;
    void OnDisabled() override;

    float MinimumWidth() const { return _minimumWidth; }
    void SetMinimumWidth(float width) { Set(_minimumWidth, width); }
    float MinimumHeight() const { return _minimumHeight; }
    void SetMinimumHeight(float height) { Set(_minimumHeight, height); }
    float PreferredWidth() const { return _preferredWidth; }
    void SetPreferredWidth(float width) { Set(_preferredWidth, width); }
    float PreferredHeight() const { return _preferredHeight; }
    void SetPreferredHeight(float height) { Set(_preferredHeight, height); }
    float FlexibleWidth() const { return _flexibleWidth; }
    // Shares count in relation to each other: in a line with 90 units to spare, shares of 1 and 2
    // get 30 and 60.
    void SetFlexibleWidth(float share) { Set(_flexibleWidth, share); }
    float FlexibleHeight() const { return _flexibleHeight; }
    void SetFlexibleHeight(float share) { Set(_flexibleHeight, share); }
    /// Whether the group around the element does not move it.
    bool IgnoresLayout() const { return _ignoresLayout; }
    void SetIgnoresLayout(bool ignores);

    float MinimumSize(LayoutAxis axis) const override {
        return axis == LayoutAxis::Horizontal ? _minimumWidth : _minimumHeight;
    }
    // May be less than the minimum; Layout::Preferred raises it then.
    float PreferredSize(LayoutAxis axis) const override {
        return axis == LayoutAxis::Horizontal ? _preferredWidth : _preferredHeight;
    }
    float FlexibleSize(LayoutAxis axis) const override {
        return axis == LayoutAxis::Horizontal ? _flexibleWidth : _flexibleHeight;
    }

private:
    void Set(float& field, float value);
    void MarkLayout();

    // Layout takes any negative value as not set, whereas 0 is a real size.
    float _minimumWidth = -1;
    float _minimumHeight = -1;
    float _preferredWidth = -1;
    float _preferredHeight = -1;
    float _flexibleWidth = -1;
    float _flexibleHeight = -1;
    // If true, LayoutGroup leaves the element out of its children, so it neither counts for the
    // group's size nor gets a place.
    bool _ignoresLayout = false;
};

}  // namespace engine
