#pragma once

#include "engine/ui/LayoutAxis.h"

namespace engine {

/// What a graphic, a group or a layout element says about the size of its rectangle; -1 means nothing. A
/// layout element overrides the others, of which the larger one counts.
class LayoutSource {
public:
    virtual ~LayoutSource() = default;

    virtual float MinimumSize(LayoutAxis axis) const { return -1; }
    virtual float PreferredSize(LayoutAxis axis) const { return -1; }
    /// Its share of the free space.
    virtual float FlexibleSize(LayoutAxis axis) const { return -1; }
};

}  // namespace engine
