/*
 * Feeds raw touches, keys, tilt and wheel turns and checks what Input and the gesture recognizers
 * make of them. Fed events take effect in loop steps, so the grouping into frames is part of each
 * case. Recognizers sit on the canvas object and report through the shared Happened event, from
 * which the fixture collects gestures in order.
 */
#include "engine/input/DragRecognizer.h"
#include "engine/input/LongPressRecognizer.h"
#include "engine/input/PinchRecognizer.h"
#include "engine/input/SwipeRecognizer.h"
#include "engine/input/TwistRecognizer.h"
#include "tests/engine/UiFixture.h"

using namespace engine;
using testing::ElementsAre;

namespace {

struct InputTest : UiTest {
    InputTest() {
        Screen::SetDensity(254);  // 100 pixels for each centimetre
        GestureRecognizer::Happened.Add([this](Gesture* gesture) { happened.push_back(gesture); });
    }
    // Looks at the newest gesture only, and gives null if there is none or if it is of another
    // kind.
    template <class T>
    T* Last() {
        return happened.empty() ? nullptr : dynamic_cast<T*>(happened.back().Get());
    }

    // Holds references, so gestures can still be examined after their recognizer is done with
    // them.
    std::vector<Ref<Gesture>> happened;
};

}  // namespace

TEST_F(InputTest, AQuickFingerIsSeenWhole) {
    const auto touch = [&](float way) {
        // Down, move and up all arrive before one step. Input must spread them over frames, or
        // code that looks once a frame would miss the touch.
        Input::Feed({.kind = InputKind::TouchDown, .position = {10, 20}});
        Input::Feed({.kind = InputKind::TouchMove, .position = {10 + way, 20}});
        Input::Feed({.kind = InputKind::TouchUp, .position = {10 + way, 20}});
        std::vector<TouchPhase> phases;
        for (loop.Step(0.1f); !Input::Touches().empty(); loop.Step(0.1f)) {
            EXPECT_EQ(Input::PointerWentDown(), phases.empty());
            // The first frame still shows where the finger came down; the later ones show where it
            // went.
            EXPECT_EQ(Input::PointerPosition(), Vector2(phases.empty() ? 10 : 10 + way, 20));
            phases.push_back(Input::Touches().at(0).phase);
        }
        return phases;
    };
    // A way of 5 pixels gets no Moved frame of its own, but 200 pixels do.
    EXPECT_THAT(touch(5), ElementsAre(TouchPhase::Began, TouchPhase::Ended)) << "a tap must not be late";
    EXPECT_THAT(touch(200), ElementsAre(TouchPhase::Began, TouchPhase::Moved, TouchPhase::Ended));
}

TEST_F(InputTest, KeysAreHeldAndTiltTheDevice) {
    loop.Step(0.1f);
    // Without a key or a sensor the device lies still, and the vector has length 1.
    const Vector3 rest = Input::Acceleration();
    EXPECT_NEAR(rest.Length(), 1, 0.001f);
    Input::Feed({.kind = InputKind::KeyDown, .text = "Right"});
    loop.Step(0.1f);
    EXPECT_TRUE(Input::KeyWentDown("Right"));
    // Going down is news for one frame, while being held lasts until KeyUp. The tilt grows as the
    // key is held and is back at rest a second after its release.
    loop.Step(1);
    EXPECT_FALSE(Input::KeyWentDown("Right"));
    EXPECT_TRUE(Input::IsKeyDown("Right"));
    EXPECT_GT(Input::Acceleration().x, 0.4f);
    Input::Feed({.kind = InputKind::KeyUp, .text = "Right"});
    loop.Step(1);
    EXPECT_EQ(Input::Acceleration(), rest);
    // A real tilt event sets the value as it is, in the next frame.
    Input::Feed({.kind = InputKind::Tilt, .tilt = {0, -1, 0}});
    loop.Step(0.1f);
    EXPECT_EQ(Input::Acceleration(), Vector3(0, -1, 0));
}

TEST_F(InputTest, SwipesHaveOneOfEightDirections) {
    canvas->Object()->Add<SwipeRecognizer>();
    struct Case {
        Vector2 move;
        SwipeDirection expected;
    };
    // At 100 pixels a centimetre, (200, 20) still counts as straight right and (150, -140) as
    // diagonal, while 50 pixels are too short for a swipe. Positive y is up.
    for (const Case& each :
         {Case{{200, 20}, SwipeDirection::Right}, Case{{-200, 0}, SwipeDirection::Left},
          Case{{10, 200}, SwipeDirection::Up}, Case{{0, -200}, SwipeDirection::Down},
          Case{{-150, 150}, SwipeDirection::UpperLeft}, Case{{150, -140}, SwipeDirection::LowerRight},
          Case{{50, 0}, SwipeDirection::None}}) {
        happened.clear();
        Press({500, 250});
        Move(Vector2(500, 250) + each.move);
        Release(Vector2(500, 250) + each.move);
        const auto* swipe = Last<SwipeGesture>();
        EXPECT_EQ(swipe ? swipe->direction : SwipeDirection::None, each.expected);
    }
}

TEST_F(InputTest, AQuickTapAfterASwipeIsNone) {
    canvas->Object()->Add<SwipeRecognizer>();
    Press({500, 250});
    Move({700, 250});
    Release({700, 250});
    ASSERT_TRUE(Last<SwipeGesture>());
    happened.clear();
    // This press lands 200 pixels from where the last finger left. The jump between two touches
    // must not count as movement.
    Press({500, 250});
    Release({500, 250});
    EXPECT_FALSE(Last<SwipeGesture>());
}

TEST_F(InputTest, OneFingerSwipesWhileAnotherSteers) {
    canvas->Object()->Add<SwipeRecognizer>()->maxSimultaneous = 3;
    // This finger stays down all the time. The swipe of the other must neither wait for it nor be
    // told twice.
    Press({100, 100});
    Touch(InputKind::TouchDown, {500, 250}, 1);
    Touch(InputKind::TouchMove, {500, 450}, 1);
    Touch(InputKind::TouchUp, {500, 450}, 1);
    ASSERT_TRUE(Last<SwipeGesture>());
    EXPECT_EQ(Last<SwipeGesture>()->direction, SwipeDirection::Up);
    EXPECT_EQ(happened.size(), 1u);
}

TEST_F(InputTest, FingersTapSideBySide) {
    canvas->Object()->Add<TapRecognizer>()->maxSimultaneous = 3;
    const auto feed = [](InputKind kind, int finger) {
        Input::Feed({.kind = kind, .finger = finger, .position = {100.f * finger, 100}});
    };
    // The comma puts the step inside the loop, so the fingers come down in three separate frames.
    for (const int finger : {1, 2, 3}) feed(InputKind::TouchDown, finger), loop.Step(0.1f);
    for (const int finger : {1, 2}) feed(InputKind::TouchUp, finger);
    loop.Step(0.1f);
    EXPECT_EQ(happened.size(), 2u) << "they left together";
    // The third finger has now been down for more than a second, too long for a tap.
    loop.Step(1);
    feed(InputKind::TouchUp, 3), loop.Step(0.1f);
    EXPECT_EQ(happened.size(), 2u) << "the third has rested";
}

TEST_F(InputTest, DragsTellEveryStep) {
    canvas->Object()->Add<DragRecognizer>();
    std::vector<std::pair<GesturePhase, Vector2>> steps;
    GestureRecognizer::Happened.Add([&](Gesture* gesture) {
        // Phase and step are copied at each call, so later changes to the gesture do not matter.
        steps.emplace_back(gesture->phase, static_cast<DragGesture*>(gesture)->step);
    });
    Press({100, 100});
    Move({110, 100});
    Move({130, 100});
    Move({135, 110});
    Release({135, 110});
    // The finger goes 35 pixels to the right, yet the updates add up to 15: the first 20 are not
    // reported. Started and Ended carry no step.
    EXPECT_THAT(steps, ElementsAre(std::pair(GesturePhase::Started, Vector2(0, 0)),
                                   std::pair(GesturePhase::Updated, Vector2(10, 0)),
                                   std::pair(GesturePhase::Updated, Vector2(5, 10)),
                                   std::pair(GesturePhase::Ended, Vector2(0, 0))));
}

TEST_F(InputTest, ALongPressIsToldOnceWhileHeld) {
    canvas->Object()->Add<LongPressRecognizer>();
    Press({100, 100});
    // 0.9 s is still too short. The 2.5 s after it must tell the press once, not again in each
    // frame.
    loop.Step(0.9f);
    EXPECT_TRUE(happened.empty());
    for (int i = 0; i < 5; ++i) loop.Step(0.5f);
    EXPECT_EQ(happened.size(), 1u);
    Release({100, 100});
    Press({100, 100});
    // 100 pixels are a whole centimetre, which makes this press no long one however long it lasts.
    Move({200, 100});
    loop.Step(2);
    EXPECT_EQ(happened.size(), 1u);
}

TEST_F(InputTest, TwoFingersPinchAndTwist) {
    canvas->Object()->Add<PinchRecognizer>();
    canvas->Object()->Add<TwistRecognizer>();
    Press({400, 250});
    Touch(InputKind::TouchDown, {500, 250}, 1);
    Touch(InputKind::TouchMove, {560, 250}, 1);
    Touch(InputKind::TouchMove, {580, 250}, 1);
    ASSERT_TRUE(Last<PinchGesture>());
    // The distance between the fingers grows from 160 to 180 pixels, and step holds just this last
    // change.
    EXPECT_FLOAT_EQ(Last<PinchGesture>()->step, 20);
    Touch(InputKind::TouchUp, {580, 250}, 1);
    EXPECT_EQ(Last<PinchGesture>()->phase, GesturePhase::Ended);

    Touch(InputKind::TouchDown, {500, 250}, 1);
    // Seen from the finger at (400, 250), the other goes from right beside it to straight above: a
    // quarter turn.
    Touch(InputKind::TouchMove, {400, 350}, 1);
    ASSERT_TRUE(Last<TwistGesture>());
    EXPECT_NEAR(Last<TwistGesture>()->total, 90, 0.01f);
    happened.clear();
    Release({400, 250});
    Touch(InputKind::TouchUp, {400, 350}, 1);

    // Drops what lifting the two fingers has told, so that the count below is the wheel's alone.
    happened.clear();
    Input::Feed({.kind = InputKind::Wheel, .position = {10, 10}, .wheel = 1});
    loop.Step(0.1f);
    ASSERT_TRUE(Last<PinchGesture>());
    EXPECT_GT(Last<PinchGesture>()->step, 0);
    loop.Step(0.1f);
    // One turn of the wheel passes for a complete pinch, told in three calls over two frames, with
    // no finger to end it.
    EXPECT_EQ(happened.size(), 3u);
}
