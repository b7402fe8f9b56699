#pragma once

#include "engine/input/GestureRecognizer.h"

namespace engine {

/// "OnLongPress": held at one place, told once while the finger is still down.
class LongPressRecognizer : public RecognizerOf<LongPressGesture> {
public:
    float seconds = 1;
    float maxMove = 0.5f;  // in the distance unit

protected:
    Text MessageName() const override { return "OnLongPress"; }
    GestureState OnRecognize(LongPressGesture& gesture, const FingerList& fingers) override;
    bool Repeats() const override { return false; }
};

}  // namespace engine
