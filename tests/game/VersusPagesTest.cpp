/*
 * Drives the game-over page of a battle of two against two with an engine that is stepped by hand,
 * while a DistantRoom plays the network. The fixture opens an empty battlefield, starts a game in
 * that room and gives the local player a plane without health. Each test then adds teammates or
 * ends the battle, shows the page, and compares what it displays with what happened in the room.
 * Page, battle and room share singletons, so the battle must be ended before the page is shown if
 * a result is wanted.
 */
#include <gtest/gtest.h>

#include "engine/scene/Scenes.h"
#include "game/battle/missions/BattleManager.h"
#include "game/battle/missions/FightFinishPageController.h"
#include "game/battle/missions/FightStatusDataMgr.h"
#include "game/battle/net/BattlefieldMgr.h"
#include "game/battle/net/PlaneEventCode.h"
#include "game/battle/results/PopPage_GameOverVersus.h"
#include "game/common/Identifys.h"
#include "game/player/ProfileMgr.h"
#include "game/ui/pages/PageMgr.h"
#include "tests/game/DistantRoom.h"
#include "tests/game/EmptyBattlefield.h"
#include "tests/game/StepUntil.h"

using namespace engine;
using namespace Photon;

namespace {

/// A battle of two against two.
struct VersusPagesTest : testing::Test {
    VersusPagesTest() {
        SceneObject* managers = OpenEmptyBattlefield(engine);
        PageMgr::SetUIParent(Scenes::FindObject("UI"));
        RoomClient::Use(room);
        room->Connect("server", 1);
        room->CreateRoom("room", {}, {});
        room->AddPlayer(2);
        auto* game = GameRoomMgr::Inst();
        game->GameMode = GameMode::PHOTON_VER_2V2;
        const auto me = Make<PlayerGameData>();
        me->ActorNr = 1;
        me->UserId = Identifys::UserId();
        me->Camp = Camp::Blue;
        game->UpdatePlayerGameState(me);
        game->StartGame();
        battle = managers->Add<BattleManager>();
        field = managers->Add<BattlefieldMgr>();
        // With 0 health he is out of the battle from the start, which is what makes him a watcher.
        field->Player = AddPlane(1, 0);
    }

    // Each plane made here is blue, like the local player, so whatever a test adds to OtherUnits
    // is a teammate.
    PlayerAgent* AddPlane(int actorNr, float hp) {
        auto* plane = SceneObject::Create("Plane")->Add<PlayerAgent>();
        plane->ActorNr = actorNr;
        plane->GameData = Make<UnitGameData>();
        plane->GameData->Camp = Camp::Blue;
        plane->HP = hp;
        plane->LifeCount = 1;
        return plane;
    }
    // Steps until the summed time reaches the given seconds, so it may run over by up to one step
    // of 0.05 seconds.
    void Wait(float seconds) {
        for (float time = 0; time < seconds; time += 0.05f) engine.Step(0.05f);
    }
    void End() {
        battle->ManualFinish();
        GameRoomMgr::Inst()->ManualClose();
    }
    void Show() {
        page = PageMgr::ShowPopPage<PopPage_GameOverVersus>();
        Wait(0.5f);
    }

    Engine engine;
    const Ref<DistantRoom> room = Make<DistantRoom>();
    BattleManager* battle;
    BattlefieldMgr* field;
    PopPage_GameOverVersus* page = nullptr;
};

TEST_F(VersusPagesTest, APlayerWhoIsOutWatchesUntilTheResult) {
    // The teammate still has 100 health, so the battle goes on and the page has no result yet.
    field->OtherUnits.push_back(AddPlane(2, 100));
    PageMgr::ShowBasePage("HUDPage");
    Wait(0.5f);
    FightFinishPageController::ShowWatchingPage();
    Wait(0.5f);
    page = dynamic_cast<PopPage_GameOverVersus*>(PageMgr::GetPage("PopPage_GameOverVersus"));
    EXPECT_FALSE(PageMgr::IsAnyPageActive({"HUDPage"}));
    EXPECT_FALSE(page->ResultVisible);
    EXPECT_FALSE(page->WatchingTip1->IsEmpty());
    page->ClickMask();
    Wait(0.5f);
    EXPECT_FALSE(page->Shown());
    EXPECT_TRUE(PageMgr::IsAnyPageActive({"HUDPage"}));
    // Press and release are fed with steps in between, so that the engine meets them in different
    // frames.
    Input::Feed({.kind = InputKind::TouchDown, .position = {300, 300}});
    Wait(0.1f);
    Input::Feed({.kind = InputKind::TouchUp, .position = {300, 300}});
    Wait(0.5f);
    EXPECT_TRUE(page->Shown()) << "a tap brings it back";

    End();
    FightStatusDataMgr::Inst()->TeammateScore = 6;
    Show();
    EXPECT_TRUE(page->ResultVisible);
    EXPECT_TRUE(page->WatchingTip1->IsEmpty());
    EXPECT_EQ(page->Score.Value, "6:0");
    // The same tap hid the page while he watched. With a result it has to stay.
    page->ClickMask();
    Wait(0.5f);
    EXPECT_TRUE(page->Shown());
}

TEST_F(VersusPagesTest, WhoeverWatchesCanLeaveAtOnce) {
    field->OtherUnits.push_back(AddPlane(2, 100));
    Show();
    page->OnTapMenu();
    EXPECT_FALSE(room->IsConnected());
    EXPECT_FALSE(GameRoomMgr::Inst()->IsInBattle());
    // The connection is gone at once, but the scene needs further steps to load.
    EXPECT_TRUE(StepUntil(engine, [] { return Scenes::IsLoaded("Level3"); }));
}

TEST_F(VersusPagesTest, ARematchCanBeAskedForWhileTheOthersAreThere) {
    //REP
    FightStatusDataMgr::Inst()->Reputation = 10;
    End();
    Show();
    EXPECT_EQ(page->ReputationText->Str().substr(page->ReputationText->Str().size() - 3), "100");
    EXPECT_TRUE(page->RematchEnable);
    EXPECT_EQ(page->RematchCountDown.Value, "20");
    Wait(10);
    EXPECT_EQ(page->RematchCountDown.Value, "10");
    room->CallEvent(PlaneEventCode::Rematch, {}, 2);
    // This is a copy, so that the tip can be compared after the page has changed its own.
    const Text tip = page->RematchTip;
    EXPECT_FALSE(tip.IsEmpty());
    // The player vanishes from the list without an event, so the page has to notice it by itself
    // in the next steps.
    room->Room()->Players.pop_back();
    Wait(0.1f);
    EXPECT_FALSE(page->RematchEnable);
    EXPECT_NE(page->RematchTip.Value, tip);
    page->OnTapRematch();
    EXPECT_TRUE(room->raised.empty());

    room->AddPlayer(3);
    Show();
    page->OnTapRematch();
    EXPECT_EQ(room->raised, std::vector<int>{PlaneEventCode::Rematch});
    EXPECT_TRUE(GameRoomMgr::Inst()->IsWating());
    EXPECT_TRUE(room->IsInRoom());
}

TEST_F(VersusPagesTest, WhoeverLingersLeavesTheRoom) {
    End();
    Show();
    // One second more than the countdown of 20.
    Wait(21);
    EXPECT_FALSE(room->IsConnected());
    EXPECT_FALSE(page->RematchEnable);
    EXPECT_TRUE(page->Shown());
}

}  // namespace
