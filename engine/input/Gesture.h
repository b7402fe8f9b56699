#pragma once

#include "engine/core/Shared.h"
#include "engine/input/FingerList.h"

namespace engine {

class GestureRecognizer;

enum class GestureState { Ready, Started, InProgress, Failed, Recognized };
/// Drags, pinches and twists send several messages: the phase tells the first and the last from those
/// between.
enum class GesturePhase { None, Started, Updated, Ended };

/// Directions can be combined.
enum class SwipeDirection {
    None = 0,
    Right = 1,
    Left = 2,
    Up = 4,
    Down = 8,
    UpperLeft = 16,
    UpperRight = 32,
    LowerRight = 64,
    LowerLeft = 128,
    Horizontal = Right | Left,
    Vertical = Up | Down,
    Cross = Horizontal | Vertical,
    UpperDiagonals = UpperLeft | UpperRight,
    LowerDiagonals = LowerLeft | LowerRight,
    Diagonals = UpperDiagonals | LowerDiagonals,
    All = Cross | Diagonals
};

constexpr bool Includes(SwipeDirection all, SwipeDirection some) {
    return some != SwipeDirection::None && (static_cast<int>(some) & ~static_cast<int>(all)) == 0;
}
/// The nearest of the eight directions; None for a move without length.
SwipeDirection DirectionOf(const Vector2& move);
/// The angle between two directions in radians, positive when the second lies to the left of the first.
float SignedAngle(const Vector2& from, const Vector2& to);

/// What the fingers do, as its recognizer sees it. Positions are in pixels from the bottom left.
class Gesture : public Shared {
public:
    /// The real seconds since it began.
    float ElapsedTime() const;
    /// Its only finger, when several gestures run side by side; otherwise -1.
    int OwnFinger() const { return _finger; }

    GestureState state = GestureState::Ready;
    GesturePhase phase = GesturePhase::None;
    Vector2 startPosition;
    Vector2 position;
    FingerList fingers;
    Ref<GestureRecognizer> recognizer;

private:
    friend class GestureRecognizer;

    double _startTime = 0;
    int _finger = -1;
    bool _isSpent = false;  // whether it waits until its fingers are lifted
};

class TapGesture : public Gesture {
public:
    int taps = 0;

private:
    friend class TapRecognizer;

    double _lastChange = 0;  // when the number of fingers changed last
    bool _isDown = false;
};

class SwipeGesture : public Gesture {
public:
    Vector2 move;
    float velocity = 0;  // pixels a second
    SwipeDirection direction = SwipeDirection::None;
};

class DragGesture : public Gesture {
public:
    Vector2 step;  // since the last frame
};

class LongPressGesture : public Gesture {};

class PinchGesture : public Gesture {
public:
    float gap = 0;   // between the fingers
    float step = 0;  // the change of the gap; positive when they spread
};

class TwistGesture : public Gesture {
public:
    float step = 0;  // degrees in this frame, positive to the left
    float total = 0;
};

}  // namespace engine
