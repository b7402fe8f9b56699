#pragma once

#include "engine/input/GestureRecognizer.h"

/// A swipe that is recognised while the finger still moves. One finger can make several.
class PresentSwipeGesture : public engine::Gesture {
public:
    /// Where the finger came down, before all of its swipes.
    engine::Vector2 InitPosition;
    engine::Vector2 Move;
    engine::SwipeDirection Direction = engine::SwipeDirection::None;
    /// Right or left, also for swipes up and down.
    engine::SwipeDirection SubHorizDirection = engine::SwipeDirection::None;

    // These are for the recognizer.
    bool HoldOn = false;  // whether the finger goes on after a swipe
    int MoveCounter = 0;
    float Deviation = 0;  // by how many degrees the swipe has turned
};
