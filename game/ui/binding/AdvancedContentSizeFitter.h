#pragma once

#include "engine/ui/SizeFitter.h"

/// Leaves some room beside the contents.
class AdvancedContentSizeFitter : public engine::SizeFitter {
public:
    float Offset = 0;

    void Fit(engine::LayoutAxis axis) override {
        if (const auto size = FittedSize(axis)) Resize(axis, *size + Offset);
    }
};
