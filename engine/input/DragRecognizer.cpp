/*
 * Turns the movement of fingers into a drag. CanBegin waits until they are far enough from their
 * start, OnBegin sends Started and then what goes beyond that distance, and OnRecognize sends the
 * steps of later frames until no finger is left.
 */
#include "engine/input/DragRecognizer.h"

namespace engine {

bool DragRecognizer::CanBegin(DragGesture& gesture, const FingerList& fingers) {
    return fingers.Count() >= requiredFingers && fingers.AverageDistanceFromStart() > ToPixels(minMove);
}

/// At few frames a second, a finger may be far beyond the way that it takes to begin.
void DragRecognizer::OnBegin(DragGesture& gesture, const FingerList& fingers) {
    RecognizerOf::OnBegin(gesture, fingers);
    gesture.step = {};
    Tell(gesture, GesturePhase::Started);
    const float beyond = fingers.AverageDistanceFromStart() - ToPixels(minMove);
    // If it takes 30 pixels to begin and a finger jumps 50 at once, the first step is 20.
    gesture.step = Vector2::MoveTowards({}, fingers.AverageMovement(), beyond);
    if (gesture.step != Vector2::Zero) Tell(gesture, GesturePhase::Updated);
}

GestureState DragRecognizer::OnRecognize(DragGesture& gesture, const FingerList& fingers) {
    gesture.step = fingers.AverageMovement();
    // The position is left alone, so the last message still tells where the fingers were.
    if (fingers.Count() == 0) return GestureState::Recognized;
    gesture.position = fingers.AveragePosition();
    if (gesture.step != Vector2::Zero) Tell(gesture, GesturePhase::Updated);
    return GestureState::InProgress;
}

}  // namespace engine
