#pragma once

#include "engine/ui/ScrollView.h"

/// A list inside a page that scrolls the other way: drags across the list scroll the page.
class NestedScrollRect : public engine::ScrollView {
public:
    /// The scroll view of the page.
    engine::Ref<engine::ScrollView> associateScrollRect;
    /// How many degrees such a drag may differ from the page's direction.
    float maxAngle = 30;
    /// From 0 to 1. With 1 even the slowest drag scrolls the page.
    float sensitivity = 0.5f;

    void OnBeginDrag(const engine::PointerEvent& event) override;
    void OnDrag(const engine::PointerEvent& event) override;
    void OnEndDrag(const engine::PointerEvent& event) override;

private:
    bool IsForAssociate(const engine::Vector2& movement) const;

    bool _isAssociateDragged = false;
};
