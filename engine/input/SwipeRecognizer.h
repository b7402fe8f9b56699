#pragma once

#include "engine/input/GestureRecognizer.h"

namespace engine {

/// Sends "OnSwipe" for a quick movement, when the finger is lifted.
class SwipeRecognizer : public RecognizerOf<SwipeGesture> {
public:
    SwipeDirection validDirections = SwipeDirection::All;
    float minDistance = 1;  // in the distance unit
    float minVelocity = 3;  // in distance units a second

protected:
    Text MessageName() const override { return "OnSwipe"; }
    void OnBegin(SwipeGesture& gesture, const FingerList& fingers) override;
    GestureState OnRecognize(SwipeGesture& gesture, const FingerList& fingers) override;
};

}  // namespace engine
