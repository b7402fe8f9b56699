/*
 * Plays through the pages that follow the loss of the last plane and the end of a battle between
 * players: watching on, leaving, and asking for a rematch. The fixture fakes a room whose other
 * players are driven by events, and marks the player as out. Tests feed touches or call the page's
 * handlers, step the engine so that pages and countdowns move on, and then look at the pages, the
 * room and the scene.
 */
#include <gtest/gtest.h>

#include <algorithm>

#include "engine/input/Input.h"
#include "engine/scene/Scenes.h"
#include "game/battle/missions/BattleManager.h"
#include "game/battle/missions/FightFinishPageController.h"
#include "game/battle/missions/FightStatusDataMgr.h"
#include "game/battle/net/BattlefieldMgr.h"
#include "game/battle/net/CloudMsgKey.h"
#include "game/battle/net/PlaneEventCode.h"
#include "game/battle/results/PopPage_GameOverVersus.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/player/BattleRecordProfile.h"
#include "game/player/ProfileMgr.h"
#include "game/player/ReputationProfile.h"
#include "game/ui/pages/PageMgr.h"
#include "tests/game/StepUntil.h"
#include "tests/game/battle/EmptyBattlefield.h"
#include "tests/game/battle/RoomOfPlayers.h"

using namespace engine;
using namespace Photon;

namespace {

/// A battle of two against two, after the player has lost his last plane.
struct VersusPagesTest : testing::Test {
    VersusPagesTest() {
        SceneObject* managers = OpenEmptyBattlefield(engine);
        PageMgr::SetUIParent(Scenes::FindObject("UI"));
        battle = managers->Add<BattleManager>();
        // The others take the numbers 2 and 3, by which the tests below address them.
        room = OpenRoomOfPlayers(GameMode::PHOTON_VER_2V2, Camp::Blue, {{"Wingman"}, {"Rival", Camp::Red}});
        PlayerAgent* me = BattlefieldMgr::Inst()->Player;
        me->HP = 0;
        me->LifeCount = 1;
    }

    void Wait(float seconds) {
        for (float time = 0; time < seconds; time += 0.05f) engine.Step(0.05f);
    }
    void End() {
        battle->ManualFinish();
        GameRoomMgr::Inst()->ManualClose();
    }
    /// Presses the battle for a moment, and waits for another one.
    void Fire(float seconds) {
        // Finger and place are the same for both touches, so this is a tap and not a drag. The
        // pause afterwards separates it from the next one and is short enough for two taps to
        // count as a pair.
        Input::Feed({.kind = InputKind::TouchDown, .finger = 1, .position = {300, 300}});
        Wait(seconds);
        Input::Feed({.kind = InputKind::TouchUp, .finger = 1, .position = {300, 300}});
        Wait(0.2f);
    }
    bool HasAsked() const {
        // Asks for exactly one event, so a request sent twice fails as well.
        return std::ranges::count(room->raised, PlaneEventCode::Rematch, &RemoteRoom::Raised::code) == 1;
    }
    void Show() {
        page = PageMgr::ShowPopPage<PopPage_GameOverVersus>();
        Wait(0.5f);
    }

    // Declared first and so destroyed last, after the reference to the room has been released.
    Engine engine;
    BattleManager* battle;
    Ref<RemoteRoom> room;
    PopPage_GameOverVersus* page = nullptr;
};

TEST_F(VersusPagesTest, APlayerWhoIsOutWatchesUntilTheResult) {
    PageMgr::ShowBasePage("HUDPage");
    Wait(0.5f);
    FightFinishPageController::ShowWatchingPage();
    Wait(0.5f);
    page = dynamic_cast<PopPage_GameOverVersus*>(PageMgr::GetPage("PopPage_GameOverVersus"));
    EXPECT_FALSE(PageMgr::IsAnyPageActive({"HUDPage"}));
    EXPECT_FALSE(page->ResultVisible);
    EXPECT_FALSE(page->WatchingTip1->IsEmpty());
    // While the battle goes on, a click beside the page hides it and gives the HUD back.
    page->ClickMask();
    Wait(0.5f);
    EXPECT_FALSE(page->Shown());
    EXPECT_TRUE(PageMgr::IsAnyPageActive({"HUDPage"}));
    Fire(0.1f);
    Wait(0.5f);
    EXPECT_TRUE(page->Shown()) << "a tap brings it back";

    End();
    Wait(1);
    // The same click as before, but after the end it doesn't bring the HUD back.
    page->ClickMask();
    EXPECT_FALSE(PageMgr::IsAnyPageActive({"HUDPage"})) << "there is nothing left to watch";
    FightStatusDataMgr::Inst()->TeammateScore = 6;
    Show();
    EXPECT_TRUE(page->ResultVisible);
    EXPECT_TRUE(page->WatchingTip1->IsEmpty());
    EXPECT_EQ(page->Score.Value, "6:0");
    // Once the page shows the result, a click beside it no longer hides it.
    page->ClickMask();
    Wait(0.5f);
    EXPECT_TRUE(page->Shown());
}

TEST_F(VersusPagesTest, WhoLosesHisPlaneBesideAPartnerMayWatchOrLeave) {
    for (const auto& [mode, result] : {std::pair(GameMode::PHOTON_VER_2V2, "PopPage_GameOverVersus"),
                                       {GameMode::ColSato, "PopPage_GameOverColSato"},
                                       {GameMode::LtGenVictor, "PopPage_GameOverLtGenVictor"}}) {
        // Clears away the battlefield of the round before, so that each mode starts without its
        // leftovers.
        Scenes::FindObject("Battlefield")->DestroyNow();
        room = OpenRoomOfPlayers(mode, Camp::Blue, {{"Partner"}});
        PlayerAgent* me = BattlefieldMgr::Inst()->Player;
        me->HP = 0;
        me->LifeCount = 1;
        // Number 2 is the partner. His death must not bring up the page, which waits for the
        // player's own.
        Messenger::Broadcast(MessengerName::MSG_UnitDie, 2, 1);
        EXPECT_FALSE(PageMgr::IsAnyPageActive({result}));
        Messenger::Broadcast(MessengerName::MSG_UnitDie, me->ActorNr, 1);
        EXPECT_TRUE(PageMgr::IsAnyPageActive({result}));
        auto* offer = dynamic_cast<PopPage_GameOverPage*>(PageMgr::GetPage(result));
        // The menu is tapped after each burst. As he has just been firing, these taps are taken
        // for part of the fight and must not make him leave.
        for (const float burst : {0.1f, 0.5f, 0.1f}) Fire(burst), offer->OnTapMenu();
        // The long burst lies between the two short ones, so they don't count as a pair of taps
        // and the page stays.
        for (const float burst : {0.1f, 2.0f, 0.1f}) Fire(burst);
        EXPECT_TRUE(offer->Shown() && room->IsConnected()) << "he still fires";
        Wait(1);
        // After a second of quiet, two quick taps in a row do close the page.
        for (int tap = 0; tap < 2; ++tap) Fire(0.1f);
        Wait(0.5f);
        EXPECT_FALSE(offer->Shown());
    }
}

TEST_F(VersusPagesTest, WhoeverWatchesCanLeaveAtOnceHoweverFastHeTaps) {
    Show();
    for (int tap = 0; tap < 2; ++tap) Fire(0.1f);
    // Here the page was opened without a burst of fire before it, so a tap on the menu right after
    // two quick taps leaves the room at once.
    page->OnTapMenu();
    EXPECT_FALSE(room->IsConnected());
    EXPECT_FALSE(GameRoomMgr::Inst()->IsInBattle());
    EXPECT_TRUE(StepUntil(engine, [] { return Scenes::IsLoaded("Level3"); }));
}

TEST_F(VersusPagesTest, ARematchCanBeAskedForWhileTheOthersAreThere) {
    ProfileMgr::ReputationProfile().ReputationValue = 95;
    FightStatusDataMgr::Inst()->Reputation = 10;
    End();
    Show();
    // 95 + 10 would be 105, but the value shown stops at 100. The comparison takes the last three
    // characters, whatever text stands before them.
    EXPECT_EQ(page->ReputationText->Str().substr(page->ReputationText->Str().size() - 3), "100");
    EXPECT_TRUE(page->RematchEnable);
    FightFinishPageController::Inst()->IsBlocked = true;
    Wait(3);
    EXPECT_EQ(page->RematchCountDown.Value, "20") << "the page of his new level covers it";
    FightFinishPageController::Inst()->IsBlocked = false;
    Wait(10);
    EXPECT_EQ(page->RematchCountDown.Value, "10");
    room->CallEvent(PlaneEventCode::Rematch, {}, 2);
    // A copy of the tip after player 2 has asked, to show further down that it changes when the
    // others leave.
    const Text tip = page->RematchTip;
    EXPECT_FALSE(tip.IsEmpty());
    for (int other : {2, 3}) room->Tell(PlaneEventCode::PlayerLeaveGameBeforStart, other);
    Wait(0.1f);
    EXPECT_FALSE(page->RematchEnable);
    EXPECT_NE(page->RematchTip.Value, tip);
    // With nobody left, the tap must not send a request.
    page->OnTapRematch();
    EXPECT_FALSE(HasAsked());
}

TEST_F(VersusPagesTest, TheTimeForARematchBeginsWhenNothingCoversItsButton) {
    End();
    Show();
    FightFinishPageController::Inst()->IsBlocked = true;
    // Ten seconds would take half of the countdown, yet it stays at 20 until the block is lifted.
    Wait(10);
    EXPECT_EQ(page->RematchCountDown.Value, "20");
    FightFinishPageController::Inst()->IsBlocked = false;
    Wait(10);
    EXPECT_EQ(page->RematchCountDown.Value, "10");
}

TEST_F(VersusPagesTest, AVictoryCountsBeforeARematch) {
    End();
    // The win is counted as soon as the result is worked out. No page is opened here, so the count
    // can't depend on one.
    battle->CalcGameResult_Online(
        R"({"GameMode": "PHOTON_VER_2V2", "Battle": {"Blue": 1}, "Players": [{"c": 2, "act": "None"}]})");
    EXPECT_EQ(ProfileMgr::BattleRecordProfile().DailyWinPvpCnt, 1);
}

TEST_F(VersusPagesTest, ARematchBeginsInTheSameRoom) {
    End();
    Show();
    page->OnTapRematch();
    EXPECT_TRUE(HasAsked());
    // Asking keeps him in the room, waiting, instead of leaving and joining a new one.
    EXPECT_TRUE(GameRoomMgr::Inst()->IsWating());
    EXPECT_TRUE(room->IsInRoom());
    EXPECT_TRUE(PageMgr::IsAnyPageActive({"PopPage_Versus"}));
    room->CallEvent(PlaneEventCode::StartLoadBattlefield, RoomTable{{CloudMsgKey::terrainName, uint8_t{1}}},
                    0);
    EXPECT_TRUE(room->IsPaused()) << "the planes of the last battle are still there";
}

TEST_F(VersusPagesTest, WhoLosesTheConnectionDuringTheCountdownStillFights) {
    End();
    Show();
    page->OnTapRematch();
    room->CallEvent(PlaneEventCode::StartLoadBattlefield, RoomTable{{CloudMsgKey::terrainName, uint8_t{1}}},
                    0);
    Wait(1);
    // The connection breaks after the order to load has come. Loading goes on to the end and he is
    // in battle without the room.
    room->Disconnect();
    Wait(1);
    EXPECT_FALSE(PageMgr::IsAnyPageActive({"ConfirmPage"})) << "nobody sends him home";
    EXPECT_TRUE(StepUntil(engine, [] { return Scenes::IsLoaded("Level3"); }));
    EXPECT_TRUE(GameRoomMgr::Inst()->IsInBattle());
}

TEST_F(VersusPagesTest, WhoeverLingersLeavesTheRoom) {
    End();
    Show();
    // One second more than the countdown of 20. The room is left, while the page stays open with
    // its result.
    Wait(21);
    EXPECT_FALSE(room->IsConnected());
    EXPECT_FALSE(page->RematchEnable);
    EXPECT_TRUE(page->Shown());
}

}  // namespace
