#pragma once

#include "engine/scene/Component.h"

/// Marks a button that opens a bubble: tapping the button does not close the bubble.
class BubbleFlag : public engine::Component {
public:
    /// Whether a second tap on the button closes the bubble.
    bool toggleVisible = true;
};
