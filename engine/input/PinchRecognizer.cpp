/*
 * Reports how the gap between two fingers changes from frame to frame. A turn of the wheel begins
 * a gesture too, and OnBegin then tells its start and its one step at once.
 */
#include "engine/input/PinchRecognizer.h"

#include "engine/input/Input.h"

namespace engine {

bool PinchRecognizer::CanBegin(PinchGesture& gesture, const FingerList& fingers) {
    // Asked first, since the wheel needs no fingers; below, two must be there before their gap is
    // measured.
    if (Input::Wheel() != 0) return true;
    if (!RecognizerOf::CanBegin(gesture, fingers)) return false;
    const float firstGap = Vector2::Distance(fingers[0].startPosition, fingers[1].startPosition);
    return std::abs(fingers.Gap() - firstGap) > ToPixels(minChange);
}

void PinchRecognizer::OnBegin(PinchGesture& gesture, const FingerList& fingers) {
    RecognizerOf::OnBegin(gesture, fingers);
    // Steps count from the present gap, so the change that proved the pinch is in none of them.
    gesture.gap = fingers.Gap();
    gesture.step = 0;
    if (Input::Wheel() == 0) return Tell(gesture, GesturePhase::Started);
    // The wheel counts as two fingers at the place of the pointer.
    const Vector2 pointer = Input::PointerPosition();
    gesture.fingers.fingers.assign(2, Finger{0, pointer, pointer, {}});
    gesture.startPosition = gesture.position = pointer;
    Tell(gesture, GesturePhase::Started);
    gesture.step = ToPixels(wheelStep) * Input::Wheel();
    Tell(gesture, GesturePhase::Updated);
}

GestureState PinchRecognizer::OnRecognize(PinchGesture& gesture, const FingerList& fingers) {
    gesture.step = 0;
    // Lifting a finger is the normal end, not a failure. The step is already 0, so the last one
    // isn't counted twice.
    if (fingers.Count() != requiredFingers) return GestureState::Recognized;
    gesture.step = fingers.Gap() - gesture.gap;
    gesture.gap = fingers.Gap();
    gesture.position = fingers.AveragePosition();
    if (gesture.step != 0) Tell(gesture, GesturePhase::Updated);
    return GestureState::InProgress;
}

}  // namespace engine
