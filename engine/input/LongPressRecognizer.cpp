/*
 * Fails a press when the number of fingers changes or they stray too far, and only then asks
 * whether it lasted long enough.
 */
#include "engine/input/LongPressRecognizer.h"

namespace engine {

GestureState LongPressRecognizer::OnRecognize(LongPressGesture& gesture, const FingerList& fingers) {
    if (fingers.Count() != requiredFingers || fingers.AverageDistanceFromStart() > ToPixels(maxMove))
        return GestureState::Failed;
    gesture.position = fingers.AveragePosition();
    return gesture.ElapsedTime() >= seconds ? GestureState::Recognized : GestureState::InProgress;
}

}  // namespace engine
