/*
 * Counts taps by watching the fingers go down and up, with a time limit for each state. Two
 * required taps run down, up, down, up, and the second lift recognises them.
 */
#include "engine/input/TapRecognizer.h"

#include "engine/scene/Time.h"

namespace engine {

void TapRecognizer::OnBegin(TapGesture& gesture, const FingerList& fingers) {
    RecognizerOf::OnBegin(gesture, fingers);
    gesture.taps = 0;
    gesture._isDown = true;
    gesture._lastChange = Time::SinceStart();
}

GestureState TapRecognizer::OnRecognize(TapGesture& gesture, const FingerList& fingers) {
    const bool isDown = fingers.Count() > 0;
    if (fingers.Count() > requiredFingers) return GestureState::Failed;
    if (isDown) gesture.position = fingers.AveragePosition();
    // While no finger is down the position keeps its last value, so later taps too are measured
    // from the first one's start.
    if (Vector2::Distance(gesture.position, gesture.startPosition) > ToPixels(maxMove))
        return GestureState::Failed;
    if (Time::SinceStart() - gesture._lastChange > (gesture._isDown ? maxSeconds : maxPause))
        return GestureState::Failed;
    if (isDown == gesture._isDown) return GestureState::InProgress;
    gesture._isDown = isDown;
    gesture._lastChange = Time::SinceStart();
    // Only a lift counts, so a tap is never recognised while the finger is down.
    if (!isDown) ++gesture.taps;
    return gesture.taps >= requiredTaps ? GestureState::Recognized : GestureState::InProgress;
}

}  // namespace engine
