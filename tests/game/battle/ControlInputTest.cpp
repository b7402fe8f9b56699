/*
 * Feeds touches, keys, mouse movement and device tilts into the game and checks the steering
 * vector that results, as well as the strokes recognised from a finger's path. Events come from
 * the fixture's touch helpers or from Input::Feed, and the result is read from control->Output.
 * Touches are checked right after the event, while keys, tilts and the mouse are checked after
 * loop.Step has run a frame. The player's profile holds the shared settings: the constructor turns
 * the control pad on, and the tilt tests turn it off again before they feed anything.
 */
#include "engine/ui/MouseStick.h"
#include "game/battle/flight/ControlInputMgr.h"
#include "game/battle/flight/FlightAcceleration.h"
#include "game/common/TimeEx.h"
#include "game/player/LocalUserProfile.h"
#include "game/player/ProfileMgr.h"
#include "game/ui/gestures/ExtGestures.h"
#include "game/ui/gestures/PresentSwipeRecognizer.h"
#include "tests/engine/UiFixture.h"

using namespace engine;
using testing::Each;
using testing::ElementsAre;

namespace {

// The largest push on one axis, in radians: divided by ToRadians it is about 23.75 degrees, the
// limit that the tilt test meets.
constexpr float Full = 0.4144478f;

struct ControlInputTest : UiTest {
    ControlInputTest() {
        control = SceneObject::Create("Control")->Add<ControlInputMgr>();
        // On a canvas of 1000 x 500 the stick's middle is at (200, 200), and fingers may land up to 100
        // pixels away from it.
        stick = Add<TouchJoyStick>("Stick", canvas, {150, 150, 100, 100});
        stick->Front = Rectangle::Create("Knob", stick->Object());
        ProfileMgr::LocalUserProfile().SetIsControlPad(true);
    }
    // The profile is reached through static calls and isn't part of the fixture, so both settings
    // are put back for whatever test follows.
    ~ControlInputTest() override {
        ProfileMgr::LocalUserProfile().SetIsControlPad(false);
        ProfileMgr::LocalUserProfile().SetIsRevertY(false);
    }

    ControlInputMgr* control;
    TouchJoyStick* stick;
};

}  // namespace

TEST_F(ControlInputTest, TheStickFollowsTheFingerThatLandsOnIt) {
    Press({400, 200});  // too far away from the stick
    // Output would be zero here even if this finger held the stick, as this is the middle. That it
    // doesn't hold it shows when finger 1 can take the stick next.
    Move({200, 200});
    EXPECT_EQ(control->Output, Vector2());
    Touch(InputKind::TouchDown, {285, 200}, 1);
    EXPECT_NEAR(control->Output.x, Full / 2, 0.001f);
    Touch(InputKind::TouchMove, {500, 900}, 1);
    EXPECT_EQ(control->Output, Vector2(Full, -Full));  // pushing the stick up raises the nose
    EXPECT_NEAR(stick->Front->AnchoredPosition().Length(), stick->SpriteRadius, 0.01f);
    ProfileMgr::LocalUserProfile().SetIsRevertY(true);
    // Finger 2 lands on the middle while finger 1 still holds the stick. Had it taken over, Output
    // would be zero; instead finger 1's full push stays, with y flipped by the setting.
    Touch(InputKind::TouchDown, {200, 200}, 2);
    EXPECT_EQ(control->Output, Vector2(Full, Full));
    Touch(InputKind::TouchUp, {500, 900}, 1);
    EXPECT_EQ(control->Output, Vector2());
}

TEST_F(ControlInputTest, AFingerLiftedDuringAPauseLetsTheStickGo) {
    Press({280, 200});
    Touch(InputKind::TouchDown, {800, 400}, 1);
    TimeEx::PauseTime();
    Release({280, 200});
    loop.Step(0.1f);
    TimeEx::ResumeTime();
    loop.Step(0.1f);
    EXPECT_EQ(control->Output, Vector2());
}

TEST_F(ControlInputTest, AThumbThatRestsThereSteersAsSoonAsTheStickIsBack) {
    Press({280, 200});
    Touch(InputKind::TouchDown, {800, 400}, 1);
    stick->Object()->SetActive(false);
    loop.Step(0.1f);
    EXPECT_EQ(control->Output, Vector2());
    // Finger 1 now rests on the middle. If the returning stick took it, x would be 0, so an x
    // above 0 shows that the first finger, still at 280, steers without landing anew.
    Touch(InputKind::TouchMove, {200, 200}, 1);  // this one began elsewhere
    stick->Object()->SetActive(true);
    loop.Step(0.1f);
    EXPECT_GT(control->Output.x, 0);
    Release({280, 200});
    EXPECT_EQ(control->Output, Vector2());
}

TEST_F(ControlInputTest, TheDeviceSteersFromThePoseInWhichItWasHeld) {
    ProfileMgr::LocalUserProfile().SetIsControlPad(false);
    // Feeds gravity's direction for a device rolled sideways and with its upper edge raised, both
    // in degrees, and returns Output in degrees. Without roll, raised 0 gives (0, 0, -1) and
    // raised 90 gives (0, -1, 0).
    const auto hold = [&](float roll, float raised) {
        const float down = std::cos(roll * ToRadians);
        Input::Feed({.kind = InputKind::Tilt,
                     .tilt = {std::sin(roll * ToRadians), -std::sin(raised * ToRadians) * down,
                              -std::cos(raised * ToRadians) * down}});
        loop.Step(0.1f);
        return control->Output / ToRadians;
    };
    hold(0, 30);
    // The pose held just before, raised by 30 degrees, becomes zero. Then 20 gives 30 - 20 = 10,
    // while 90 would give -60 and is cut to -23.75.
    FlightAcceleration::setNeutralVector();
    EXPECT_NEAR(hold(0, 30).Length(), 0, 0.1f);
    EXPECT_NEAR(hold(0, 20).y, 10, 0.1f);  // moving the upper edge away lowers the nose
    EXPECT_NEAR(hold(0, 90).y, -23.75f, 0.1f);
    EXPECT_GT(hold(20, 30).x, 5);
}

TEST_F(ControlInputTest, AKeyThatIsHeldAtTheBeginningIsNotTheNeutralPose) {
    ProfileMgr::LocalUserProfile().SetIsControlPad(false);
    Input::Feed({.kind = InputKind::KeyDown, .text = "D"});
    loop.Step(1);
    // Set while D is down. If the key's push became part of the neutral pose, Output would be 0
    // now and lean to the left after the release.
    FlightAcceleration::setNeutralVector();
    loop.Step(1);
    EXPECT_NEAR(control->Output.x, Full, 0.001f);
    Input::Feed({.kind = InputKind::KeyUp, .text = "D"});
    loop.Step(1);
    EXPECT_NEAR(control->Output.x, 0, 0.001f);
}

TEST_F(ControlInputTest, KeysPushTheStickUnlessAFingerHoldsIt) {
    Input::Feed({.kind = InputKind::KeyDown, .text = "Right"});
    loop.Step(0.07f);
    EXPECT_NEAR(control->Output.x, Full / 4, 0.001f);  // a short press steers a little
    Input::Feed({.kind = InputKind::KeyDown, .text = "W"});
    loop.Step(1);
    EXPECT_EQ(control->Output, Vector2(Full, -Full));
    // The finger replaces the keys' push and doesn't add to it: the sum would be Full / 2. The
    // keys are still down, so their push is back as soon as the finger lifts.
    Press({115, 200});
    EXPECT_NEAR(control->Output.x, -Full / 2, 0.001f);
    Release({115, 200});
    EXPECT_EQ(control->Output, Vector2(Full, -Full));
    Input::Feed({.kind = InputKind::KeyUp, .text = "Right"});
    Input::Feed({.kind = InputKind::KeyUp, .text = "W"});
    loop.Step(1);
    EXPECT_EQ(control->Output, Vector2());
}

TEST_F(ControlInputTest, TheMousePushesTheStickWhileItsRightButtonIsHeld) {
    Add<MouseStick>("Sky", canvas, {500, 250, 0, 0});
    const auto move = [&](const Vector2& way) {
        Input::Feed({.kind = InputKind::Hover, .position = {700, 100}, .movement = way});
        loop.Step(0.02f);
    };
    const auto press = [&](InputKind kind, const char* key) {
        Input::Feed({.kind = kind, .text = key});
        loop.Step(0.02f);
    };
    move({-50, 0});
    EXPECT_EQ(control->Output, Vector2()) << "a mouse that only points disturbs nobody";
    press(InputKind::KeyDown, "Right Mouse");
    move({-50, 300});  // a tenth of the screen's height to the left, and far up
    EXPECT_NEAR(control->Output.x, -Full / 2, 0.001f);
    EXPECT_EQ(control->Output.y, -Full);
    Touch(InputKind::TouchDown, {900, 20}, InputEvent::FirstKeyFinger);  // a key fires
    EXPECT_NEAR(control->Output.x, -Full / 2, 0.001f);
    // Half a push took 50 pixels, so a full one takes 100. The stick stops there instead of adding
    // up 3600 pixels, and 50 to the right leave 50, which is half again.
    for (int turn = 0; turn < 9; ++turn) move({-400, 0});  // far beyond the screen
    move({50, 0});
    EXPECT_NEAR(control->Output.x, -Full / 2, 0.001f) << "the way back begins at once";
    // The key adds to the mouse: Full to the right and Full / 2 to the left make Full / 2 to the
    // right.
    press(InputKind::KeyDown, "D");
    loop.Step(1);
    EXPECT_NEAR(control->Output.x, Full / 2, 0.001f) << "keys steer, too";
    press(InputKind::KeyUp, "D");

    // The image covers the whole canvas and ends the steering although the right button is still
    // down. Once it has gone, steering resumes without a new press.
    auto* page = Add<Image>("Page", canvas, {0, 0, 1000, 500});
    loop.Step(0.02f);
    EXPECT_FALSE(Input::IsMouseSteering()) << "the page needs a pointer";
    page->Object()->DestroyNow();
    loop.Step(0.02f);
    EXPECT_TRUE(Input::IsMouseSteering());
    press(InputKind::KeyUp, "Right Mouse");
    loop.Step(1);
    EXPECT_EQ(control->Output, Vector2());
}

TEST_F(ControlInputTest, StrokesAreRecognisedOnTheirWay) {
    Screen::SetDensity(254);  // 100 pixels for each centimetre
    auto* recognizer = canvas->Object()->Add<PresentSwipeRecognizer>();
    // Both distances are in centimetres, here 30 and 50 pixels. Below, 60 pixels count on the way,
    // 40 count when the finger lifts, and 15 don't count.
    recognizer->MinDistance = 0.3f;
    recognizer->MaxDistance = 0.5f;
    canvas->Object()->Add<ExtGestures>();
    std::vector<SwipeDirection> strokes, sides;
    Vector2 start;
    ExtGestures::OnPresentSwipeEvt->Add([&](PresentSwipeGesture* gesture) {
        strokes.push_back(gesture->Direction);
        sides.push_back(gesture->SubHorizDirection);
        start = gesture->InitPosition;
    });
    using enum SwipeDirection;

    Press({500, 250});
    Move({495, 270});
    Move({495, 310});
    EXPECT_THAT(strokes, ElementsAre(Up));
    EXPECT_THAT(sides, ElementsAre(Left));
    for (float x : {510, 540, 580}) Move({x, 310});  // then the finger moves to the right
    EXPECT_THAT(strokes, ElementsAre(Up, Right));
    EXPECT_EQ(start, Vector2(500, 250));
    Release({580, 310});

    strokes.clear();
    Press({500, 250});  // a short swipe counts when the finger is lifted
    Move({470, 250});
    Move({460, 250});
    EXPECT_THAT(strokes, ElementsAre());
    Release({460, 250});
    EXPECT_THAT(strokes, ElementsAre(Left));
    Press({500, 250});  // a touch without movement is no swipe
    Move({510, 250});
    Move({515, 250});
    Release({515, 250});
    EXPECT_THAT(strokes, ElementsAre(Left));

    for (const float frameRate : {9.f, 12.f, 30.f, 60.f, 144.f}) {
        strokes.clear();
        Swipe({500, 250}, {0, 200}, frameRate);
        // Each(Up) also matches an empty list, so the size is checked first. A long swipe may be
        // reported more than once, but not in another direction.
        ASSERT_GE(strokes.size(), 1u) << frameRate;
        EXPECT_THAT(strokes, Each(Up));
        strokes.clear();
        Swipe({500, 250}, {4, 4}, frameRate);
        EXPECT_THAT(strokes, ElementsAre()) << "a tap at " << frameRate;
    }
}
