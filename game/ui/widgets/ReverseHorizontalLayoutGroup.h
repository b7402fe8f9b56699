#pragma once

#include <algorithm>

#include "engine/ui/LineLayout.h"

/// A row whose last child is on the left. For scripts.
class ReverseHorizontalLayoutGroup : public engine::RowLayout {
public:
    void ReBuild() { MarkLayout(); }

protected:
    void CollectChildren(std::vector<engine::Rectangle*>& children) const override {
        RowLayout::CollectChildren(children);
        std::ranges::reverse(children);
    }
};
