/*
 * Records the finger's way while it is down and judges it once it is lifted. The lifted finger is
 * no longer in the list, so the judgement rests on the move stored in an earlier frame.
 */
#include "engine/input/SwipeRecognizer.h"

namespace engine {

/// A finger can be gone in the next frame, before it has moved.
void SwipeRecognizer::OnBegin(SwipeGesture& gesture, const FingerList& fingers) {
    RecognizerOf::OnBegin(gesture, fingers);
    gesture.move = {};
}

GestureState SwipeRecognizer::OnRecognize(SwipeGesture& gesture, const FingerList& fingers) {
    if (fingers.Count() > requiredFingers) return GestureState::Failed;
    if (fingers.Count() == requiredFingers) {
        gesture.position = fingers.AveragePosition();
        gesture.move = gesture.position - gesture.startPosition;
        return GestureState::InProgress;
    }
    const float distance = gesture.move.Length(), seconds = gesture.ElapsedTime();
    gesture.velocity = seconds > 0 ? distance / seconds : 0;
    gesture.direction = DirectionOf(gesture.move);
    // With the default limits, 2 units in 0.5 seconds pass at a speed of 4; the same way in 1
    // second fails at 2.
    const bool isSwipe = distance >= ToPixels(minDistance) && gesture.velocity >= ToPixels(minVelocity) &&
                         Includes(validDirections, gesture.direction);
    return isSwipe ? GestureState::Recognized : GestureState::Failed;
}

}  // namespace engine
