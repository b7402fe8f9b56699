/*
 * Measures how far the line between two fingers has turned since they came down, and tells the
 * change of each frame as a step.
 */
#include "engine/input/TwistRecognizer.h"

namespace engine {

namespace {
float Turned(const FingerList& fingers) {
    return SignedAngle(fingers[1].startPosition - fingers[0].startPosition,
                       fingers[1].position - fingers[0].position) *
           ToDegrees;
}
}  // namespace

bool TwistRecognizer::CanBegin(TwistGesture& gesture, const FingerList& fingers) {
    // The count is tested first because Turned reads two fingers.
    return RecognizerOf::CanBegin(gesture, fingers) && std::abs(Turned(fingers)) > minDegrees;
}

void TwistRecognizer::OnBegin(TwistGesture& gesture, const FingerList& fingers) {
    RecognizerOf::OnBegin(gesture, fingers);
    // The total includes the turn that proved the gesture, say 6 degrees, while the step starts at
    // 0.
    gesture.total = Turned(fingers);
    gesture.step = 0;
    Tell(gesture, GesturePhase::Started);
}

GestureState TwistRecognizer::OnRecognize(TwistGesture& gesture, const FingerList& fingers) {
    gesture.step = 0;
    if (fingers.Count() != requiredFingers) return GestureState::Recognized;
    // The total grows by steps, so it always equals the first angle plus all steps told.
    gesture.step = DeltaAngle(gesture.total, Turned(fingers));
    gesture.total += gesture.step;
    gesture.position = fingers.AveragePosition();
    if (gesture.step != 0) Tell(gesture, GesturePhase::Updated);
    return GestureState::InProgress;
}

}  // namespace engine
