#pragma once

#include "engine/input/GestureRecognizer.h"

namespace engine {

/// Sends "OnDrag" for every step of fingers that move over the screen. More fingers may join.
class DragRecognizer : public RecognizerOf<DragGesture> {
public:
    float minMove = 0.2f;  // how far they have to move before it starts, in the distance unit

protected:
    Text MessageName() const override { return "OnDrag"; }
    bool CanBegin(DragGesture& gesture, const FingerList& fingers) override;
    void OnBegin(DragGesture& gesture, const FingerList& fingers) override;
    GestureState OnRecognize(DragGesture& gesture, const FingerList& fingers) override;
};

}  // namespace engine
