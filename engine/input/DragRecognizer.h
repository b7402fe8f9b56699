#pragma once

#include "engine/input/GestureRecognizer.h"

namespace engine {

/// "OnDrag": every step of fingers that move over the screen. More may join.
class DragRecognizer : public RecognizerOf<DragGesture> {
public:
    float minMove = 0.2f;  // until it starts, in the distance unit

protected:
    Text MessageName() const override { return "OnDrag"; }
    bool CanBegin(DragGesture& gesture, const FingerList& fingers) override;
    void OnBegin(DragGesture& gesture, const FingerList& fingers) override;
    GestureState OnRecognize(DragGesture& gesture, const FingerList& fingers) override;
};

}  // namespace engine
