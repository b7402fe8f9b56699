#pragma once

#include "engine/ui/ScrollView.h"

/// A list inside a page that scrolls the other way: drags across the list scroll the page.
class NestedScrollRect : public engine::ScrollView {
public:
    /// The page's.
    engine::Ref<engine::ScrollView> associateScrollRect;
    /// How far such a drag may turn away from the page's direction, in degrees.
    float maxAngle = 30;
    /// From 0 to 1, where even the slowest drag reaches the page.
    float sensitivity = 0.5f;

    void OnBeginDrag(const engine::PointerEvent& event) override;
    void OnDrag(const engine::PointerEvent& event) override;
    void OnEndDrag(const engine::PointerEvent& event) override;

private:
    bool IsForAssociate(const engine::Vector2& movement) const;

    bool _isAssociateDragged = false;
};
