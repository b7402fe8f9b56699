#pragma once

#include "engine/input/GestureRecognizer.h"

namespace engine {

/// Sends "OnTwist" when two fingers turn about each other. For scripts.
class TwistRecognizer : public RecognizerOf<TwistGesture> {
public:
    TwistRecognizer() { requiredFingers = 2; }

    float minDegrees = 5;  // how far they have to turn before it starts

protected:
    Text MessageName() const override { return "OnTwist"; }
    bool CanBegin(TwistGesture& gesture, const FingerList& fingers) override;
    void OnBegin(TwistGesture& gesture, const FingerList& fingers) override;
    GestureState OnRecognize(TwistGesture& gesture, const FingerList& fingers) override;
};

}  // namespace engine
