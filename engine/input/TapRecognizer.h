#pragma once

#include "engine/input/GestureRecognizer.h"

namespace engine {

/// Sends "OnTap" when the screen was touched and let go at one place. With two taps required it is
/// "OnDoubleTap".
class TapRecognizer : public RecognizerOf<TapGesture> {
public:
    int requiredTaps = 1;
    float maxMove = 0.5f;   // in the distance unit
    float maxSeconds = 1;   // how long the fingers may be down
    float maxPause = 0.3f;  // seconds between two taps

protected:
    Text MessageName() const override { return requiredTaps == 2 ? "OnDoubleTap" : "OnTap"; }
    void OnBegin(TapGesture& gesture, const FingerList& fingers) override;
    GestureState OnRecognize(TapGesture& gesture, const FingerList& fingers) override;
};

}  // namespace engine
