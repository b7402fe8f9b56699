#pragma once

#include "engine/input/GestureRecognizer.h"

namespace engine {

/// Sends "OnLongPress" once fingers were held at one place for long enough, while they are still down. For
/// scripts.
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
