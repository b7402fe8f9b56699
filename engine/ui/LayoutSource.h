#pragma once

#include "engine/ui/LayoutAxis.h"

namespace engine {

/// What a component says about the size of its rectangle; -1 says nothing. Of several, those of the highest
/// priority count, and among them the largest.
class LayoutSource {
public:
    virtual ~LayoutSource() = default;

    virtual float MinimumSize(LayoutAxis axis) const { return -1; }
    virtual float PreferredSize(LayoutAxis axis) const { return -1; }
    /// The share of the space that is left over.
    virtual float FlexibleSize(LayoutAxis axis) const { return -1; }
    virtual int LayoutPriority() const { return 0; }
};

}  // namespace engine
