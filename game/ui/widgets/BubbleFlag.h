#pragma once

#include "engine/scene/Component.h"

/// Stands on a button that opens a bubble: tapping it leaves the bubble open.
class BubbleFlag : public engine::Component {
public:
    /// A second tap closes the bubble.
    bool toggleVisible = true;
};
