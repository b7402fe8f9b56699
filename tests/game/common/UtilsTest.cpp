/*
 * Tests the helpers that change scenes, switch accounts, fill the loading bar and judge what a
 * camera sees. The fixture supplies a scene for whatever name is asked, so no scene files are
 * needed. Scene changes and the loading bar advance with Engine::Step, so tests call the helper
 * first, then step, then look.
 */
#include "game/boot/Utils.h"

#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "game/battle/net/PhotonPlugin.h"
#include "game/boot/Level3.h"
#include "game/common/Identifys.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/common/TimeEx.h"
#include "game/ui/binding/RootModelView.h"

using namespace engine;
using testing::ElementsAre;

namespace {

/// Notes what is known when a scene is left.
struct Leaving : Shared {
    std::vector<Text> heard;

    void OnPreLoadLevel(Text levelName) {
        heard.push_back(levelName + (TimeEx::IsPaused() ? " paused" : ""));
    }
    void OnUtilsLoadLevel() { heard.push_back("next is " + Level3::NextLevel()); }
};

struct UtilsTest : testing::Test {
    Engine engine;

    UtilsTest() {
        Scenes::SetSource([](std::string_view name) { return std::vector{SceneObject::CreateInert(name)}; });
    }
};

TEST_F(UtilsTest, GoesToTheNextSceneThroughTheLoadingScene) {
    const auto leaving = Make<Leaving>();
    Messenger::AddListener(MessengerName::MSG_PreLoadLevel, leaving.Get(), &Leaving::OnPreLoadLevel);
    Messenger::AddListener(MessengerName::MSG_UtilsLoadLevel, leaving.Get(), &Leaving::OnUtilsLoadLevel);
    TimeEx::PauseTime();
    ZQ::Utils::LoadLevel("Level4");
    // The first message goes out while time is still paused, the second once the next level is
    // known. Before LoadLevel returns, time runs at scale 1 again.
    EXPECT_THAT(leaving->heard, ElementsAre("Level4 paused", "next is Level4"));
    EXPECT_EQ(Time::Scale(), 1);
    engine.Step(0.1f);
    // Level3 is the loading scene; Level4 is merely remembered as the next one.
    EXPECT_TRUE(Scenes::IsLoaded("Level3"));
}

TEST_F(UtilsTest, AnotherAccountBeginsAtTheLogin) {
    const Ref<Photon::PhotonPlugin> room = SceneObject::Create("Room")->Add<Photon::PhotonPlugin>();
    // Without this the change of scene alone would remove the room, and the test would not show
    // that SwitchAccount does it.
    room->Object()->KeepAcrossScenes();
    ZQ::Utils::SwitchAccount("wing-2");
    EXPECT_EQ(Identifys::UserId(), "wing-2");
    engine.Step(0.1f);
    EXPECT_FALSE(room);
    EXPECT_TRUE(Scenes::IsLoaded("Level1"));
}

TEST_F(UtilsTest, FillsTheLoadingBar) {
    SceneObject* object = SceneObject::Create("LoadingPage");
    object->Add<UIBinding::RootModelView>();
    auto* page = object->Add<LoadingPage>();
    page->LoadingProgress = 0.2f;
    ZQ::Utils::LoadingProgressEffect(page, 2, 0.4f);
    // The first step just starts the effect. One second of two then adds half of 0.4 to 0.2,
    // giving 0.4, and the long step stops at 0.6.
    engine.Step(0.5f);
    engine.Step(1);
    EXPECT_FLOAT_EQ(page->LoadingProgress, 0.4f);
    engine.Step(5);
    EXPECT_FLOAT_EQ(page->LoadingProgress, 0.6f);
}

TEST_F(UtilsTest, KnowsWhatTheCameraSees) {
    auto* camera = SceneObject::Create("Camera")->Add<Camera>();
    camera->isOrthographic = true;
    camera->farPlane = 100;
    camera->SetAspect(2);
    // The view reaches 5 up and down and, with an aspect of 2, 10 to each side. Places behind the
    // camera or past the far plane at 100 are not seen.
    const std::pair<Vector3, bool> cases[] = {
        {{0, 0, 50}, true},      {{9.9f, 0, 50}, true}, {{10.1f, 0, 50}, false},
        {{0, -5.1f, 50}, false}, {{0, 0, -1}, false},   {{0, 0, 101}, false},
    };
    for (const auto& [place, isSeen] : cases)
        EXPECT_EQ(ZQ::Utils::IsObjInCameraView(place, camera), isSeen) << place.x << " " << place.y;
    EXPECT_FALSE(ZQ::Utils::IsObjInCameraView({0, 0, 50}, nullptr));
}

}  // namespace
