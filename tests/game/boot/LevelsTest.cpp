/*
 * Follows the game from scene to scene: into the hangar, back to the map after a mission, and into
 * a battle. A way begins with ZQ::Utils::LoadLevel, and where the next scene should open
 * differently, marks are put into SGData before the call. The tests then step the engine and look
 * at which scenes and pages are there. The last test drives the bar of the loading page directly.
 */
#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/assets/Bundle.h"
#include "engine/assets/BundleFormat.h"
#include "engine/scene/Scenes.h"
#include "engine/system/System.h"
#include "game/Startup.h"
#include "game/audio/BGMController.h"
#include "game/audio/UnitsAudioHelper.h"
#include "game/basemap/MapBuildingRecordMgr.h"
#include "game/basemap/buildings/UGUIMapBuildingMgr.h"
#include "game/basemap/buildings/UGUIMapBuilding_Common.h"
#include "game/basemap/pages/UGUIMapDialog_Common.h"
#include "game/basemap/view/UGUIMapController.h"
#include "game/battle/missions/MissionBriefing.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/net/LevelLoader.h"
#include "game/battle/net/PhotonHelper.h"
#include "game/battle/net/PhotonPlugin.h"
#include "game/boot/Level3.h"
#include "game/boot/LevelManager.h"
#include "game/boot/Utils.h"
#include "game/common/Constant.h"
#include "game/common/SGData.h"
#include "game/ui/pages/PageMgr.h"

using namespace engine;

namespace {

/// Tests the ways between the scenes of the game.
struct LevelsTest : testing::Test {
    LevelsTest() {
        Startup::Open("Pages");
        engine.Step(0.1f);
    }

    // Goes in frames of 0.05 seconds instead of one long step, so that whatever spreads over
    // several frames can run.
    void Step(float seconds) {
        for (float passed = 0; passed < seconds; passed += 0.05f) engine.Step(0.05f);
    }

    Engine engine;
};

}  // namespace

TEST_F(LevelsTest, TheHangarTakesOverFromTheLoadingScene) {
    ZQ::Utils::LoadLevel("Level2_3D");
    // Long enough for the loading page to have replaced the old scene, but too short for the
    // hangar, which is checked after two more seconds.
    Step(0.2f);
    EXPECT_FALSE(Scenes::IsLoaded("Pages"));
    EXPECT_TRUE(Scenes::Find<LoadingPage>());
    EXPECT_FALSE(Scenes::IsLoaded("Level2_3D"));
    Step(2);
    EXPECT_TRUE(Scenes::IsLoaded("Level2_3D"));
    EXPECT_TRUE(PageMgr::IsPageActice("MainPage"));
    EXPECT_FALSE(Scenes::IsLoaded("Level3"));
    EXPECT_TRUE(LevelManager::IsInLevel2());
}

TEST_F(LevelsTest, AfterAMissionTheMapComesWithoutTheHangar) {
    SGData::Put(Constant::Mark_DirectEnterMapUI, true, SGData::DataScope::Game);
    ZQ::Utils::LoadLevel("Level2_3D");
    // At most 3 seconds. It stops at the first frame with the map, so the volume below is the one
    // the map begins with.
    for (int i = 0; i < 60 && !PageMgr::IsPageActice("MapUIPage"); ++i) engine.Step(0.05f);
    EXPECT_TRUE(PageMgr::IsPageActice("MapUIPage"));
    EXPECT_FALSE(PageMgr::IsPageActice("MainPage"));
    EXPECT_FLOAT_EQ(BGMController::Inst()->Object()->Get<AudioSource>()->volume,
                    0.6f * UnitsAudioHelper::GetAudioVolume(BGMController::MainMenuMusic));
}

TEST_F(LevelsTest, AfterADefeatTheMapOffersAnotherTryUnlessHeChoosesABase) {
    // The code of a2 is "4_1", which the dialog must show as level 1 of Map_Blitz. The tap below
    // goes to a1, so that the two bases can be told apart.
    MapBuildingRecordMgr::Inst()->LoadRecord(
        R"({"pos": {"a1": {"bt": 2, "code": "1_1"}, "a2": {"bt": 2, "code": "4_1"}}})");
    // Gives up silently after 200 frames, or 10 seconds, so the caller has to check the condition
    // again.
    const auto stepUntil = [&](const auto& condition) {
        for (int i = 0; i < 200 && !condition(); ++i) engine.Step(0.05f);
    };
    const auto isAsked = [] { return PageMgr::IsPageActice("MapDialog_Common"); };
    // The marks say that the map opens at once, which base it moves to and which one was lost.
    // They must be set before the load.
    const auto comeBackBeaten = [] {
        SGData::Put(Constant::Mark_DirectEnterMapUI, true, SGData::DataScope::Game);
        SGData::Put(Constant::Mark_FocusBuilding, Text("a2"), SGData::DataScope::Game);
        SGData::Put(Constant::Mark_LostBase, Text("a2"), SGData::DataScope::Game);
        ZQ::Utils::LoadLevel("Level2_3D");
    };
    comeBackBeaten();
    stepUntil(isAsked);
    const auto* dialog = dynamic_cast<UGUIMapDialog_Common*>(PageMgr::GetPage("MapDialog_Common"));
    ASSERT_TRUE(dialog && dialog->Shown());
    EXPECT_EQ(dialog->Title.Value, MissionBriefing::GetName(GameMode::Map_Blitz, 1));

    comeBackBeaten();
    // Waits until the map of the first return is gone. Otherwise isFree could judge the old map
    // instead of the new one.
    stepUntil([] { return !PageMgr::IsPageActice("MapUIPage"); });
    // The time in which the map still moves to the lost base but already accepts taps. A choice
    // made here has to win over the offer of another try.
    const auto isFree = [] {
        const auto* map = UGUIMapController::Exist() ? UGUIMapController::Inst() : nullptr;
        return map && map->IsMovingToFocus() && !map->IsBlockBuildingTap();
    };
    stepUntil(isFree);
    Step(0.3f);
    ASSERT_TRUE(isFree());
    UGUIMapBuildingMgr::Inst()->Object()->Find("a1")->Need<UGUIMapBuilding_Common>()->OnTapBuilding();
    Step(1);
    EXPECT_TRUE(isAsked());
    // After the dialog for a1 is closed, the question about the lost base must not follow, even 5
    // seconds later.
    PageMgr::Hide("MapDialog_Common");
    Step(5);
    EXPECT_FALSE(isAsked());
}

TEST_F(LevelsTest, ABattleBeginsWhenItsTerrainIsThere) {
    // A page and a terrain with just enough in them for the battle to open.
    Bundle::Load("battles", BundleFormat::Write(
                                {{"HUDPage", "template", "HUDPage\n    + RootModelView\n    + LoggingPage\n"},
                                 {"XS", "scene", "Terrain"}}));
    auto* room = Photon::GameRoomMgr::Inst();
    // Set before the load, since the scene of this name has to be loaded along with Level4.
    room->TerrainName = TerrainName::XS;
    ZQ::Utils::LoadLevel("Level4");
    Step(2);
    EXPECT_TRUE(Scenes::IsLoaded("Level4"));
    EXPECT_TRUE(PageMgr::IsPageActice("HUDPage"));
    EXPECT_TRUE(System::Wishes().rotationLocked);
    EXPECT_TRUE(Scenes::IsLoaded("XS"));
    EXPECT_TRUE(room->LoadingScnenDisplyEnd);

    // Outside a room the loader keeps the value it was given. In the room created below it must
    // answer false although true was set before.
    LevelLoader::Inst()->SetFinishLoadBattlefield(true);
    EXPECT_TRUE(LevelLoader::Inst()->FinishLoadBattlefield());
    Photon::PhotonPlugin::Create();
    Photon::PhotonHelper::CreatSinglePlayerRoomForGameMode(GameMode::Map_Boss, TerrainName::XS);
    EXPECT_FALSE(LevelLoader::Inst()->FinishLoadBattlefield()) << "in a room, the room knows";
}

TEST_F(LevelsTest, TheLoadingBarRunsAsItIsTold) {
    ZQ::Utils::LoadLevel("nowhere");
    Step(0.5f);
    auto* page = Scenes::Find<LoadingPage>();
    EXPECT_EQ(page->LoadingProgress, 0) << "the loading scene moves it itself";
    // From 0 to 0.4 at 0.2 per second: after 1 second the bar is at 0.2, and after 3 it would be
    // at 0.6 but stops at its goal. The tolerance leaves room for two frames of 0.01 each.
    page->SetLoadingProgress(0, 0.4f, 0.2f);
    Step(1);
    EXPECT_NEAR(page->LoadingProgress, 0.2f, 0.02f);
    Step(2);
    EXPECT_FLOAT_EQ(page->LoadingProgress, 0.4f);
    // A download sets the bar to its own value even if that is lower, here from 0.4 back to 0.1.
    page->SetDownloadProgress(0.1f, "1 of 10 files");
    Step(1);
    EXPECT_FLOAT_EQ(page->LoadingProgress, 0.1f);
    EXPECT_EQ(page->LoadingText.Value, "1 of 10 files");

    page->StartRoutine(page->WaitForFilled(0.7f, 0.5f));
    // The second number is a time and not a speed. At 0.5 per second the bar would only have come
    // from 0.1 to 0.375 by now.
    Step(0.55f);
    EXPECT_FLOAT_EQ(page->LoadingProgress, 0.7f);
    EXPECT_NE(page->LoadingText.Value, "1 of 10 files");
}
