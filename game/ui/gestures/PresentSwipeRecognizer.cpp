/*
 * Turns finger movement into swipes in two ways. While the finger stays down, OnRecognize leads to
 * Continue, which reports a swipe once MaxDistance is passed; when the finger lifts, MinDistance
 * is enough. HoldOn links the swipes of one touch: it makes OnBegin measure the next one from the
 * finger's present place.
 */
#include "game/ui/gestures/PresentSwipeRecognizer.h"

using namespace engine;

namespace {
constexpr float Tolerance = 0.35f;
// Shorter swipes have no steady direction yet.
constexpr float SteadyPixels = 50;
constexpr int SteadyFrames = 3;
}  // namespace

bool PresentSwipeRecognizer::CanBegin(PresentSwipeGesture& gesture, const FingerList& fingers) {
    if (fingers.Count() == 0) gesture.HoldOn = false;
    return RecognizerOf::CanBegin(gesture, fingers) && fingers.AverageDistanceFromStart() >= 0.5f &&
           fingers.AllMoving() && fingers.MoveInSameDirection(Tolerance);
}

void PresentSwipeRecognizer::OnBegin(PresentSwipeGesture& gesture, const FingerList& fingers) {
    gesture.position = fingers.AveragePosition();
    gesture.InitPosition = fingers.AverageStartPosition();
    // After a swipe that went on, the distance already covered must not count again, or the next
    // swipe would be recognised too early.
    gesture.startPosition = gesture.HoldOn ? gesture.position : gesture.InitPosition;
    gesture.Move = gesture.position - gesture.startPosition;  // a quick finger may not move any more
    gesture.MoveCounter = 0;
    gesture.Deviation = 0;
}

GestureState PresentSwipeRecognizer::OnRecognize(PresentSwipeGesture& gesture, const FingerList& fingers) {
    if (fingers.Count() == requiredFingers) return Continue(gesture, fingers.AveragePosition());
    gesture.HoldOn = false;
    // At least one pixel is needed even when MinDistance is 0, so that Recognize has a direction
    // to read. Extra fingers make the gesture fail.
    const bool isSwipe =
        fingers.Count() < requiredFingers && gesture.Move.Length() >= std::max(1.0f, ToPixels(MinDistance));
    return isSwipe ? Recognize(gesture) : GestureState::Failed;
}

GestureState PresentSwipeRecognizer::Continue(PresentSwipeGesture& gesture, const Vector2& position) const {
    const Vector2 before = gesture.Move;
    gesture.position = position;
    gesture.Move = position - gesture.startPosition;
    const float distance = gesture.Move.Length();
    if (MaxDistance > MinDistance && distance > ToPixels(MaxDistance)) {
        gesture.HoldOn = true;
        return Recognize(gesture);
    }
    if (distance > SteadyPixels && gesture.MoveCounter >= SteadyFrames) {
        // The angles are signed, so a wobble cancels out: +15 and -10 leave 5, while +15 and +12
        // make 27 and fail at a limit of 25.
        gesture.Deviation += SignedAngle(before, gesture.Move) * ToDegrees;
        if (std::abs(gesture.Deviation) > MaxDeviation) return GestureState::Failed;
    }
    ++gesture.MoveCounter;
    return GestureState::InProgress;
}

GestureState PresentSwipeRecognizer::Recognize(PresentSwipeGesture& gesture) {
    gesture.Direction = DirectionOf(gesture.Move);
    gesture.SubHorizDirection = gesture.Move.x < 0 ? SwipeDirection::Left : SwipeDirection::Right;
    return GestureState::Recognized;
}
