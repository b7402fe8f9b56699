#pragma once

#include "engine/ui/LineLayout.h"

/// A row in which images keep their sizes, such as the icon beside a button's text. For scripts.
class ButtonLayoutGroup : public engine::RowLayout {
public:
    ButtonLayoutGroup() { SetSpacing(15); }

protected:
    engine::LayoutSizes SizesOf(const engine::Rectangle& child, engine::LayoutAxis axis) const override;
    void PlaceChild(engine::Rectangle& child, engine::LayoutAxis axis, float start, float size) override;
};
