#include "engine/input/DragRecognizer.h"

namespace engine {

bool DragRecognizer::CanBegin(DragGesture& gesture, const FingerList& fingers) {
    return fingers.Count() >= requiredFingers && fingers.AverageDistanceFromStart() > ToPixels(minMove);
}

void DragRecognizer::OnBegin(DragGesture& gesture, const FingerList& fingers) {
    RecognizerOf::OnBegin(gesture, fingers);
    gesture.step = {};
    Tell(gesture, GesturePhase::Started);
}

GestureState DragRecognizer::OnRecognize(DragGesture& gesture, const FingerList& fingers) {
    gesture.step = fingers.AverageMovement();
    if (fingers.Count() == 0) return GestureState::Recognized;
    gesture.position = fingers.AveragePosition();
    if (gesture.step != Vector2::Zero) Tell(gesture, GesturePhase::Updated);
    return GestureState::InProgress;
}

}  // namespace engine
