#pragma once

#include "engine/input/GestureRecognizer.h"
#include "game/ui/gestures/PresentSwipeGesture.h"

/// Sends "OnPresentSwipe" as soon as a finger has moved far enough in one direction.
class PresentSwipeRecognizer : public engine::RecognizerOf<PresentSwipeGesture> {
public:
    // These are in the gesture's distance unit.
    float MinDistance = 0.5f;  // for a swipe whose finger is lifted
    // For a swipe that goes on; when it is below MinDistance, the finger has to be lifted.
    float MaxDistance = 0;
    float MaxDeviation = 25;  // in degrees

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
