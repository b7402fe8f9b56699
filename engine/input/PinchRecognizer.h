#pragma once

#include "engine/input/GestureRecognizer.h"

namespace engine {

/// Sends "OnPinch" when two fingers part or come together. The mouse's wheel does the same.
class PinchRecognizer : public RecognizerOf<PinchGesture> {
public:
    PinchRecognizer() { requiredFingers = 2; }

    float minChange = 0.1f;  // how much the gap has to change before it starts, in the distance unit
    float wheelStep = 0.5f;  // how much a notch of the wheel changes it, in the distance unit

protected:
    Text MessageName() const override { return "OnPinch"; }
    bool CanBegin(PinchGesture& gesture, const FingerList& fingers) override;
    void OnBegin(PinchGesture& gesture, const FingerList& fingers) override;
    GestureState OnRecognize(PinchGesture& gesture, const FingerList& fingers) override;
};

}  // namespace engine
