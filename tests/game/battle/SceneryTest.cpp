/*
 * Opens the Scenery page and works it with fed touch events; the caption and the objects in the
 * scene show what a button did, and any complaint in the log fails the test.
 */
#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/input/Input.h"
#include "engine/scene/Scenes.h"
#include "game/Startup.h"
#include "game/battle/scenery/SceneryPage.h"
#include "tests/engine/LogNotes.h"

using namespace engine;

namespace {

struct SceneryTest : testing::Test {
    SceneryTest() {
        Startup::Open("Scenery");
        for (int i = 0; i < 60; ++i) engine.Step(0.05f);
    }

    /// Taps the middle of a button, as a finger would.
    void Tap(std::string_view path) {
        const auto corners = Rectangle::Of(Scenes::FindObject(path))->WorldCorners();
        // Corners 0 and 2 lie opposite each other, so their mean is the middle.
        const Vector2 middle = ((corners[0] + corners[2]) / 2).XY();
        for (const InputKind kind : {InputKind::TouchDown, InputKind::TouchUp}) {
            InputEvent event{};
            event.kind = kind;
            event.position = middle;
            Input::Feed(event);
            engine.Step(0.05f);
        }
    }

    std::vector<std::string> errors;
    // Stands between errors, which it needs, and the engine, whose whole life it then hears.
    const LogNotes hear{errors, LogNotes::Complaints};
    Engine engine;
};

}  // namespace

TEST_F(SceneryTest, ButtonsRunMethodsAndAScriptReplacesOneWhileTheGameRuns) {
    const auto* page = Scenes::Find<SceneryPage>();
    ASSERT_TRUE(page);
    EXPECT_EQ(page->list->ChildCount(), 7);
    EXPECT_EQ(page->caption->Text(), "7 pilots in the air");
    Tap("SceneryPage/Side/Script");
    EXPECT_EQ(page->caption->Text(), "Lua counts 7 pilots");
    const auto explosions = [] { return Scenes::FindObject("Explosion") != nullptr; };
    // Waits up to 100 * 0.02 = 2 s for earlier explosions to end, or the check after the tap would
    // prove nothing.
    for (int i = 0; i < 100 && explosions(); ++i) engine.Step(0.02f);
    Tap("SceneryPage/Side/Fire");
    EXPECT_TRUE(explosions());
    EXPECT_THAT(errors, testing::IsEmpty());
}
