#pragma once

#include "engine/input/GestureRecognizer.h"
#include "game/ui/gestures/PresentSwipeGesture.h"

/// Sends "OnPresentSwipe" as soon as a finger has gone straight on for long enough.
class PresentSwipeRecognizer : public engine::RecognizerOf<PresentSwipeGesture> {
public:
    // In the distance unit.
    float MinDistance = 0.5f;  // of a stroke that is lifted
    float MaxDistance = 0;     // of one that goes on; below MinDistance, strokes have to be lifted
    float MaxDeviation = 25;   // degrees

protected:
    engine::Text MessageName() const override { return "OnPresentSwipe"; }
    bool CanBegin(PresentSwipeGesture& gesture, const engine::FingerList& fingers) override;
    void OnBegin(PresentSwipeGesture& gesture, const engine::FingerList& fingers) override;
    engine::GestureState OnRecognize(PresentSwipeGesture& gesture,
                                     const engine::FingerList& fingers) override;

private:
    engine::GestureState Continue(PresentSwipeGesture& gesture, const engine::Vector2& position) const;
    static engine::GestureState Recognize(PresentSwipeGesture& gesture);
};
