#pragma once

#include "engine/input/GestureRecognizer.h"

/// A stroke that is recognised while the finger is still on its way. One finger can make several.
class PresentSwipeGesture : public engine::Gesture {
public:
    /// Where the finger came down, before all of its strokes.
    engine::Vector2 InitPosition;
    engine::Vector2 Move;
    engine::SwipeDirection Direction = engine::SwipeDirection::None;
    /// Right or left, also for strokes up and down.
    engine::SwipeDirection SubHorizDirection = engine::SwipeDirection::None;

    // For the recognizer.
    bool HoldOn = false;  // the finger goes on after a stroke
    int MoveCounter = 0;
    float Deviation = 0;  // degrees by which the stroke has turned
};
