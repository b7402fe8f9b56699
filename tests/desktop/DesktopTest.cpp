/*
 * Checks how a desktop window turns SDL events into input, pauses and full screen. A test queues
 * deeds before it calls Run, and the guest does one of them in each frame: it pushes an event, or
 * looks at the state at that moment. When no deed is left the guest quits, so that Run returns and
 * the diary can be compared with what was expected. An empty deed at the end gives the last pushed
 * event one more frame to arrive.
 */
#include <gmock/gmock.h>
#include <signal.h>

#include "engine/desktop/Desktop.h"
#include "engine/render/Screen.h"
#include "engine/scene/SceneObject.h"
#include "engine/system/Preferences.h"

using namespace engine;
using testing::ElementsAre;

namespace {

/// A player who does one thing to the window in each frame, and ends the game.
class Guest : public Component {
public:
    std::vector<std::function<void()>> deeds;
    std::vector<std::string> diary;

    void Update() override { _done < deeds.size() ? deeds[_done++]() : System::Quit(); }
    void OnApplicationPause(bool paused) override { diary.emplace_back(paused ? "away" : "back"); }

private:
    // The next deed. It is not reset when Run returns, so a second Run goes on with deeds that
    // were added in between.
    size_t _done = 0;
};

struct DesktopTest : testing::Test {
    DesktopTest() {
        guest->deeds = {[] {}};  // the window's first events
        // Notes "touch down" for a finger or a click and "W down" for a key, by the name the
        // window gives it. Hovering is left out, as it would fill the diary without being a press
        // or a release.
        desktop.input = [this](const InputEvent& event) {
            if (event.kind == InputKind::Hover) return;
            const bool isKey = event.kind == InputKind::KeyDown || event.kind == InputKind::KeyUp;
            const bool isDown = event.kind == InputKind::KeyDown || event.kind == InputKind::TouchDown;
            guest->diary.push_back((isKey ? event.text.Str() : "touch") + (isDown ? " down" : " up"));
        };
    }

    void Change(SDL_WindowEventID change) {
        SDL_Event event{.window = {.type = SDL_WINDOWEVENT, .event = static_cast<Uint8>(change)}};
        Do(event);
    }
    void Click(Uint8 button, SDL_EventType type) { Do({.button = {.type = type, .button = button}}); }
    void Press(SDL_Keycode key, Uint16 with = 0, SDL_Scancode place = SDL_SCANCODE_UNKNOWN) {
        Do({.key = {.type = SDL_KEYDOWN, .keysym = {.scancode = place, .sym = key, .mod = with}}});
    }
    // The event is copied into the deed and pushed only when its frame comes. That keeps events
    // and checks in the order in which the test lists them.
    void Do(SDL_Event event) {
        guest->deeds.emplace_back([event]() mutable { SDL_PushEvent(&event); });
    }

    static bool ChooseDriver() { return setenv("SDL_VIDEODRIVER", "offscreen", 0) == 0; }

    // Has to stand above the desktop: members are made in this order, and SDL reads the variable
    // when the window is made. A driver that is already set in the environment is kept.
    bool _hasDriver = ChooseDriver();
    Desktop desktop{"test", 64, 64};
    Engine engine;
    Guest* guest = SceneObject::Create("guest")->Add<Guest>();
};

}  // namespace

TEST_F(DesktopTest, AnotherWindowInFrontCallsThePlayerAway) {
    // Frames have to go on while the window is minimized, because the guest itself pushes the
    // events that bring it back. Four changes of the window give just one "away" and one "back".
    desktop.isShared = [] { return true; };
    Change(SDL_WINDOWEVENT_FOCUS_LOST);
    Change(SDL_WINDOWEVENT_MINIMIZED);  // a battle with others goes on: the guest can still act
    Change(SDL_WINDOWEVENT_RESTORED);
    Change(SDL_WINDOWEVENT_FOCUS_GAINED);
    guest->deeds.emplace_back([] {});
    desktop.Run(engine);
    EXPECT_THAT(guest->diary, ElementsAre("away", "back"));
}

TEST_F(DesktopTest, WhoIsCalledAwayHoldsNothingAnyMore) {
    // Both touches have the same finger id, so the second can count as new only if the first was
    // released. The diary wants that release before "away".
    const auto touch = [this](SDL_EventType type) { Do({.tfinger = {.type = type, .fingerId = 5}}); };
    touch(SDL_FINGERDOWN);
    Change(SDL_WINDOWEVENT_FOCUS_LOST);  // the system takes the finger away without a word
    Change(SDL_WINDOWEVENT_FOCUS_GAINED);
    touch(SDL_FINGERDOWN);
    touch(SDL_FINGERUP);
    guest->deeds.emplace_back([] {});
    desktop.Run(engine);
    EXPECT_THAT(guest->diary,
                ElementsAre("touch down", "touch up", "away", "back", "touch down", "touch up"));
}

TEST_F(DesktopTest, WhoClosesTheTerminalClosesTheWindow) {
    // By default this signal ends the whole process, so the test also needs Run to have a handler
    // in place. Run must then return before the guest's next deed.
    guest->deeds.emplace_back([] { raise(SIGHUP); });
    guest->deeds.emplace_back([] { FAIL() << "the game goes on"; });
    desktop.Run(engine);
}

TEST_F(DesktopTest, TheNextStartFillsTheScreenAgain) {
    Press(SDLK_F11);
    guest->deeds.emplace_back([] {});
    desktop.Run(engine);
    // Forgets the running state and reads the preferences again, as a new start would. The second
    // Run begins with the check that is queued below.
    System::Reset();
    Preferences::Reload();
    guest->deeds.emplace_back([] { EXPECT_TRUE(System::Wishes().fullScreen); });
    desktop.Run(engine);
}

TEST_F(DesktopTest, TheScreenIsFilledWithTwoKeys) {
    Press(SDLK_F11);
    guest->deeds.emplace_back([] { EXPECT_TRUE(System::Wishes().fullScreen); });
    // Return changes the screen only together with Alt. Neither this nor F11 reaches the diary,
    // while the plain Return further down does.
    Press(SDLK_RETURN, KMOD_LALT);
    guest->deeds.emplace_back([] { EXPECT_FALSE(System::Wishes().fullScreen); });
    Press(SDLK_RETURN);
    guest->deeds.emplace_back([] {});
    desktop.Run(engine);
    EXPECT_THAT(guest->diary, ElementsAre("Return down"));
}

TEST_F(DesktopTest, KeysForCharactersAreCalledByTheirPlaces) {
    // A character key is named after its place, so z at the place of W gives "W down" and the
    // controls stay under the same fingers. Escape is no character and keeps its own name, even at
    // the place of Caps Lock.
    Press(SDLK_z, 0, SDL_SCANCODE_W);              // a French keyboard
    Press(0x444, 0, SDL_SCANCODE_A);               // a Russian one
    Press(SDLK_ESCAPE, 0, SDL_SCANCODE_CAPSLOCK);  // by the player's choice
    guest->deeds.emplace_back([] {});
    desktop.Run(engine);
    EXPECT_THAT(guest->diary, ElementsAre("W down", "A down", "Escape down"));
}

// A press ends as what it began as, even if steering was switched in between: the first left click
// ends as "touch up", the second, begun while steering, as "Left Mouse up". The right button is a
// key in both modes.
TEST_F(DesktopTest, WhoSteersWithTheMouseTouchesNothingWithIt) {
    const auto steer = [this](bool steers) {
        guest->deeds.emplace_back([=] { Input::LetMouseSteer(steers); });
    };
    Click(SDL_BUTTON_LEFT, SDL_MOUSEBUTTONDOWN);
    Click(SDL_BUTTON_RIGHT, SDL_MOUSEBUTTONDOWN);
    steer(true);
    Click(SDL_BUTTON_LEFT, SDL_MOUSEBUTTONUP);
    Click(SDL_BUTTON_LEFT, SDL_MOUSEBUTTONDOWN);
    steer(false);
    Click(SDL_BUTTON_RIGHT, SDL_MOUSEBUTTONUP);
    Click(SDL_BUTTON_LEFT, SDL_MOUSEBUTTONUP);
    Click(SDL_BUTTON_RIGHT, SDL_MOUSEBUTTONDOWN);
    Change(SDL_WINDOWEVENT_FOCUS_LOST);  // the other window hears of the release
    Click(SDL_BUTTON_LEFT, SDL_MOUSEBUTTONDOWN);
    guest->deeds.emplace_back([] {});
    desktop.Run(engine);
    EXPECT_THAT(guest->diary,
                ElementsAre("touch down", "Right Mouse down", "touch up", "Left Mouse down", "Right Mouse up",
                            "Left Mouse up", "Right Mouse down", "Right Mouse up", "away", "touch down"));
}

TEST(WindowTest, WithoutASizeItFitsTheScreen) {
    setenv("SDL_VIDEODRIVER", "offscreen", 0);
    const Desktop desktop("test");
    SDL_Rect screen;
    // SDL knows the displays only once its video is started, which the Desktop above has done.
    SDL_GetDisplayBounds(0, &screen);
    EXPECT_LE(Screen::Width(), screen.w);
    EXPECT_LT(Screen::Height(), screen.h) << "the title bar needs room";
    // Leaves room for rounding to whole pixels: 1365 by 768 gives 1.7773 in place of 1.7778.
    EXPECT_NEAR(Screen::Aspect(), 16 / 9.0f, 0.01f);
}
