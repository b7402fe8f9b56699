#pragma once

#include "engine/ui/SizeFitter.h"

/// Makes an element as large as its contents, and a bit larger. For scripts.
class AdvancedContentSizeFitter : public engine::SizeFitter {
public:
    float Offset = 0;

    void Fit(engine::LayoutAxis axis) override {
        if (const auto size = FittedSize(axis)) Resize(axis, *size + Offset);
    }
};
