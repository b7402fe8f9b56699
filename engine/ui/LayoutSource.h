#pragma once

#include "engine/ui/LayoutAxis.h"

namespace engine {

/// What a graphic, a group or a layout element says about the size of its rectangle; -1 says nothing. The
/// layout element overrides the others, and of those the larger counts.
class LayoutSource {
public:
    virtual ~LayoutSource() = default;

    virtual float MinimumSize(LayoutAxis axis) const { return -1; }
    virtual float PreferredSize(LayoutAxis axis) const { return -1; }
    /// Its share of the space that is left over.
    virtual float FlexibleSize(LayoutAxis axis) const { return -1; }
};

}  // namespace engine
