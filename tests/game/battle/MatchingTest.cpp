/*
 * Checks how opponents are found and how the players gather before a battle. One fixture loads the
 * design tables and tests plain calculations: search filters, match factors and reputation. The
 * other opens the real pages over a simulated room, lets players join or leave through the room
 * manager, and reads what the versus page shows.
 */
#include <gmock/gmock.h>

#include "game/Startup.h"
#include "game/battle/matching/MatchAreaData.h"
#include "game/battle/matching/MatchFactorCalc.h"
#include "game/battle/matching/PopPage_ChoosePvp.h"
#include "game/battle/matching/PopPage_Versus.h"
#include "game/battle/matching/RoomSearch.h"
#include "game/common/DataAsset.h"
#include "game/common/Identifys.h"
#include "game/common/assets/ABManager.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/equipment/EquipRecordMgr.h"
#include "game/equipment/PremiumRecordMgr.h"
#include "game/hangar/PlaneLevelRecordMgr.h"
#include "game/hangar/PlaneUpgradeDataMgr.h"
#include "game/player/LocalUserProfile.h"
#include "game/player/ProfileMgr.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"
#include "game/social/TeamProfile.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/UGUIDialogPage.h"
#include "localserver/battle/Reputation.h"
#include "tests/game/SentRequests.h"
#include "tests/game/TablesFixture.h"
#include "tests/game/TestFolders.h"
#include "tests/game/battle/RemoteRoom.h"

using namespace engine;
using Photon::GameRoomMgr;
using Photon::RoomClient;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

struct MatchingTest : TablesFixture {
    // Planes, match areas and upgrades are read from these tables, so they have to be loaded
    // before a test asks for them.
    MatchingTest() { GameFramework::ABManager::LoadInstalled(GameFramework::DesignTables); }
    TestFolders folders;
};

struct VersusTest : testing::Test {
    // The empty step lets the opened scene come up without time passing, before its page parent is
    // looked up. The user id is set before the room is entered.
    VersusTest() {
        Startup::Open("Pages");
        engine.Step(0);
        PageMgr::SetUIParent(Scenes::FindObject("UI/Pages"));
        Identifys::SetUserId("me");
        RemoteRoom::Enter(GameMode::PHOTON_VER_1V1);
    }

    // Takes the same way as an update from the room, so calling it twice with one number changes a
    // player instead of adding another. The player himself is marked by his public id.
    void Join(int actorNr, Camp camp, const Text& userId = "another") {
        const auto player = Make<PlayerGameData>();
        player->ActorNr = actorNr;
        player->Camp = camp;
        player->UserId = userId;
        player->Plane = "C01";
        player->NickName = "Pilot " + std::to_string(actorNr);
        GameRoomMgr::Inst()->UpdatePlayerGameStates({player});
    }
    // Lists the actor numbers from the first place to the last. An empty place gives 0.
    static std::vector<int> Shown(const UIBinding::Collection<UGUIVersusItem>& side) {
        std::vector<int> players;
        for (int i = 0; i < side.Count(); ++i) players.push_back(side.GetItem(i)->ActorNr());
        return players;
    }
    void Wait(float seconds) {
        for (float time = 0; time < seconds; time += 0.05f) engine.Step(0.05f);
    }

    Engine engine;
};

}  // namespace

TEST_F(MatchingTest, ThoseWithMoreMedalsSearchFurther) {
    const MatchParam match{.CurrentFactor = 120, .CurrentAgility = 5.5f};
    const auto search = [&](GameMode mode, int medals, ActMode actMode = ActMode::None) {
        GameSetupParam player(mode);
        player.Medal = medals;
        player.PlaneCategory = PlaneCategory::A;
        player.ActMode = actMode;
        player.MissionID = 7;
        return RoomSearch::Filters(player, match);
    };
    // Filters go from narrow to wide. The first asks for C7 = 2, the next allows one more and one
    // less but demands C3 > 800. Factor and agility must lie between the two bounds of a room: 120
    // between C8 and C9, 5.5 between C4 and C5.
    EXPECT_THAT(
        search(GameMode::PHOTON_VER_1V1, 1000),
        ElementsAre("C0 = 1 AND C1 = 1 AND C6 = 0 AND C4 <= 5.5 AND C5 >= 5.5 AND C8 <= 120 AND C9 >= 120 "
                    "AND C7 = 2",
                    "C0 = 1 AND C1 = 1 AND C6 = 0 AND C4 <= 5.5 AND C5 >= 5.5 AND C8 <= 120 AND C9 >= 120 "
                    "AND C7 <= 3 AND C7 >= 1 AND C3 > 800"));
    // In this mode agility plays no part, and C4 = 0 stands where the bounds were. With an act
    // mode, as further below, it becomes C4 != 0.
    EXPECT_EQ(search(GameMode::PHOTON_VER_4V4, 1000).back(),
              "C0 = 1 AND C1 = 1 AND C6 = 2 AND C8 <= 120 AND C9 >= 120 AND C7 <= 3 AND C7 >= 1 AND C3 > 800 "
              "AND C4 = 0");
    // The limits are exclusive: 800 medals still give one filter and 1500 two, while a single
    // medal more adds the third.
    EXPECT_EQ(search(GameMode::PHOTON_VER_4V4, 800).size(), 1u);
    EXPECT_EQ(search(GameMode::PHOTON_VER_4V4, 1500).size(), 2u);
    EXPECT_EQ(search(GameMode::PHOTON_VER_4V4, 1501).size(), 3u);
    EXPECT_THAT(
        search(GameMode::PHOTON_VER_2V2, 2000, ActMode::B_2v2),
        ElementsAre("C0 = 1 AND C1 = 1 AND C6 = 1 AND C7 = 2 AND C4 != 0 AND C8 <= 120 AND C9 >= 120"));
    // These two modes ignore the match factor. One searches for the same mission, here 7, the
    // other just for C7, and many medals do not widen either search.
    EXPECT_THAT(search(GameMode::ColSato, 2000), ElementsAre("C0 = 1 AND C1 = 1 AND C6 = 311 AND C2 = 7"));
    EXPECT_THAT(search(GameMode::CLG_SDW, 2000), ElementsAre("C0 = 1 AND C1 = 1 AND C6 = 315 AND C7 = 2"));
}

TEST_F(MatchingTest, ThePlayerBringsTheNameOfHisTeam) {
    EXPECT_TRUE(GameSetupParam(GameMode::PHOTON_VER_1V1).TeamName.IsNone());
    UserProfile::Inst()->TeamId = 5;
    ProfileMgr::TeamProfile().TeamName = "Wild Geese";
    ProfileMgr::TeamProfile().TeamAvatar = "37";
    // The team is read when the object is made, so this second one is created after the profile
    // has been filled.
    const GameSetupParam player(GameMode::PHOTON_VER_1V1);
    EXPECT_EQ(player.TeamName, "Wild Geese");
    EXPECT_EQ(player.TeamAvatar, "37");
}

/// This must hold for strong and weak players.
TEST_F(MatchingTest, EveryPlayerAcceptsHisEquals) {
    // Runs through every plane at its lowest and highest level, in two modes, with no medals and
    // with many. If a factor fell outside its own area, that player could not be matched with
    // someone exactly like him.
    const auto areas = FindDataAsset<MatchAreaData>("MatchAreaData");
    for (const Text& plane : PlaneEtcInfoMgr::Inst()->GetPlaneList())
        for (const int level : {1, PlaneUpgradeDataMgr::Inst()->GetPlaneMaxLevel(plane)})
            for (const GameMode mode : {GameMode::PHOTON_VER_1V1, GameMode::PHOTON_VER_4V4}) {
                // Must come before the factor is calculated, because that reads the recorded
                // level. The doubled braces are escapes, so the text becomes {"C01": 1}.
                PlaneLevelRecordMgr::Inst()->LoadPlaneLevel(Format("{{\"{0}\": {1}}}", plane, level));
                for (const int medals : {0, 7000}) {
                    const float factor = MatchFactorCalc::GetMatchFactor(plane, mode, medals, 0);
                    const MatchArea area = areas->GetMatchArea(factor);
                    EXPECT_GT(factor, 0) << plane;
                    EXPECT_TRUE(area.MatchFactorThreshold().InRange(factor)) << plane << " " << factor;
                }
            }
}

TEST_F(MatchingTest, TheFactorGrowsWithStageAndMedals) {
    constexpr GameMode Mode = GameMode::CLG_SC;
    // Measured before any equipment is active, as the base for the factors below and for the
    // comparison after equipping.
    const float power = MatchFactorCalc::CombatPower("C01", Mode);
    EXPECT_FLOAT_EQ(MatchFactorCalc::GetMatchFactor("C01", Mode, 3000, 0), 1.5f * power);
    EXPECT_FLOAT_EQ(MatchFactorCalc::GetMatchFactor("C01", Mode, 9000, 2), 1200 + 2.08f * power);
    // This mode has no match factor, whatever the medals and stage.
    EXPECT_EQ(MatchFactorCalc::GetMatchFactor("C01", GameMode::CLG_SDW, 3000, 2), 0);

    EquipRecordMgr::Inst()->LoadActiveEquipmentsRecord(R"({"C01": ["E_1_1_1_0"]})");
    EXPECT_GT(MatchFactorCalc::CombatPower("C01", Mode), power);

    // With no medals the range is a tenth to either side: 40 gives 36 to 44.
    const Threshold whole = MatchFactorCalc::GetAgilityThreshold(40, 0);
    EXPECT_FLOAT_EQ(whole.Min, 36);
    EXPECT_FLOAT_EQ(whole.Max, 44);
    EXPECT_TRUE(MatchFactorCalc::GetAgilityThreshold(40, 12000).InRange(40)) << "he still accepts his equals";
}

TEST_F(MatchingTest, ReputationComesBackStepByStep) {
    SentRequests requests;
    constexpr int Now = 1'600'000'000, Hour = 3600;
    // The server time is in milliseconds. Multiplying by 1000.0 keeps it a double, as the product
    // would overflow an int.
    TimeManager::InstAC()->ResetServerTime(Now * 1000.0);
    ReputationProfile profile;
    // An empty list is what a player without a record has, and it must not lock him out.
    profile.LoadProfile("[]");
    EXPECT_TRUE(profile.CanBattle()) << "a new player";
    profile.LoadProfile(Format(R"({{"time": {0}, "value": 50}})", Now - Hour));
    EXPECT_FALSE(profile.CanBattle());
    // A step comes every two hours. From 50 he needs two steps, or four hours, to reach 60, and
    // one hour has passed, so three remain. As no step is complete, nothing is sent.
    EXPECT_EQ(profile.RefreshReputationValue(), 3 * Hour) << "two steps of five points";
    EXPECT_THAT(requests.Take(), IsEmpty());
    // Now a whole step is due, so the server is asked to update, and two of the four hours are
    // left.
    profile.DeliverTime = Now - 2 * Hour;
    EXPECT_EQ(profile.RefreshReputationValue(), 2 * Hour);
    EXPECT_THAT(requests.Take(), ElementsAre("UpdateReputation 0"));

    Player player(folders.root, "deserter");
    // Two losses of 30 bring 100 down to 40. The second does not restart the clock, which keeps
    // running from the first.
    Reputation(player).Change(-30, Now);
    Reputation(player).Change(-30, Now + Hour);
    EXPECT_EQ(player["Reputation"]["value"], 40);
    Reputation(player).Restore(Now + 5 * Hour);
    EXPECT_EQ(player["Reputation"]["value"], 50) << "two steps since the first time";
    // Five hours hold two whole steps. The time moves on by four hours and not by five, so the
    // hour already waited counts toward the next step.
    EXPECT_EQ(player["Reputation"]["time"], Now + 4 * Hour);
    // Far more steps than needed, to show that the value stops at 100.
    Reputation(player).Restore(Now + 1000 * Hour);
    EXPECT_EQ(player["Reputation"]["value"], 100);
}

TEST_F(VersusTest, PlayersTakeTheirPlaces) {
    GameRoomMgr::Inst()->Rematch();
    // Clears the state of the rematch, so the page has to treat this as a first meeting. That
    // decides how a player who leaves is shown below.
    GameRoomMgr::Inst()->Reset();
    auto* page = PageMgr::ShowBasePage<PopPage_Versus>(GameMode::PHOTON_VER_2V2);
    EXPECT_THAT(Shown(page->Enemy), ElementsAre(0, 0));
    EXPECT_TRUE(page->Friend.GetItem(0)->Visible) << "himself, before his room knows him";
    // He is on the blue side, so blue players are his friends and red ones his enemies, whatever
    // order they come in.
    Join(1, Camp::Blue, Identifys::PublicId());
    Join(2, Camp::Red);
    Join(3, Camp::Red);
    Join(4, Camp::Blue);
    // A repeated message about a player must not give him a second place.
    Join(3, Camp::Red);
    EXPECT_THAT(Shown(page->Friend), ElementsAre(1, 4));
    EXPECT_THAT(Shown(page->Enemy), ElementsAre(2, 3));
    GameRoomMgr::Inst()->OnLeaveGameBeforStart(2);
    // The place of the one who left becomes empty and the others do not move up. The next to join
    // takes the first free place.
    EXPECT_THAT(Shown(page->Enemy), ElementsAre(0, 3));
    EXPECT_FALSE(page->Enemy.GetItem(0)->Visible) << "only a rematch shows who has left";
    Join(5, Camp::Red);
    EXPECT_THAT(Shown(page->Enemy), ElementsAre(5, 3));
}

TEST_F(VersusTest, TheBattleWaitsForTheCountDown) {
    auto* page = PageMgr::ShowBasePage<PopPage_Versus>(GameMode::PHOTON_VER_1V1);
    // Nothing starts by itself while the room waits, and he may still leave.
    Wait(0.5f);
    EXPECT_TRUE(page->Cancelable);
    EXPECT_FALSE(GameRoomMgr::Inst()->CanLoadBattlefield);
    GameRoomMgr::Inst()->StartGame();
    // One second after the start the count-down shows 3 and leaving is no longer possible.
    Wait(1);
    EXPECT_FALSE(page->Cancelable);
    EXPECT_EQ(page->VersusIcon, "VS_8");
    EXPECT_EQ(page->MatchBeginText, "3");
    Wait(3);
    // Four seconds after the start loading is still held back, and at four and a half it is
    // allowed.
    EXPECT_FALSE(GameRoomMgr::Inst()->CanLoadBattlefield);
    Wait(0.5f);
    EXPECT_TRUE(GameRoomMgr::Inst()->CanLoadBattlefield);
}

TEST_F(VersusTest, WhoseRivalsHaveLeftFightsOthersOnlyIfHeWantsTo) {
    // Enters again to keep hold of the room, which is needed to send messages as the server and to
    // see what the client raised.
    const auto room = RemoteRoom::Enter(GameMode::PHOTON_VER_1V1);
    GameRoomMgr::Inst()->Rematch();
    PageMgr::ShowPopPage("PopPage_Versus");
    // First he is ready, then he no longer is, which tells that his rivals have left. The check at
    // the top of the second round also makes sure that being ready does not bring up the question.
    for (const uint8_t isReady : {1, 0}) {
        EXPECT_FALSE(PageMgr::IsPageActice("ConfirmPage"));
        const auto me = Make<PlayerGameData>();
        me->ActorNr = 1;
        me->UserId = Identifys::PublicId();
        me->IsAgreeStart = isReady;
        room->Tell(Photon::PlaneEventCode::UpdatePlayerGameState, std::vector{me});
    }
    Wait(1);
    ASSERT_TRUE(PageMgr::IsPageActice("ConfirmPage"));
    // The right button agrees to search for others. Exactly one event may go out, and the versus
    // page stays open.
    dynamic_cast<UGUIDialogPage*>(PageMgr::GetPage("ConfirmPage"))->OnTapRightBtn();
    Wait(1);
    ASSERT_EQ(room->raised.size(), 1u);
    EXPECT_EQ(room->raised[0].code, Photon::PlaneEventCode::Rematch);
    EXPECT_TRUE(PageMgr::IsPageActice("PopPage_Versus"));
}

TEST_F(VersusTest, ALostConnectionIsTold) {
    PageMgr::ShowBasePage<PopPage_Versus>(GameMode::PHOTON_VER_1V1);
    // Another question is already open when the connection is lost, and both use the same page.
    UGUIDialogPage::Show("Quit", "ExitInfo", nullptr, {"Cancel"}, {"Quit"});
    Wait(1);
    RoomClient::Inst()->Disconnect();
    auto& dialog = dynamic_cast<UGUIDialogPage&>(*PageMgr::GetPage("ConfirmPage"));
    // The tap comes before any frame has passed and answers the question about quitting. The page
    // must then be shown for the lost connection and not stay closed.
    dialog.OnTapLeftBtn();
    Wait(1);
    EXPECT_TRUE(dialog.Shown());
    EXPECT_EQ(dialog.Title, "No connection");
}

TEST_F(VersusTest, ModesOpenWithThePlayersLevel) {
    // Set before the page opens, so that it is built for level 6, which is enough for 2v2 but not
    // for 4v4.
    UserProfile::Inst()->SetLevel(6);
    auto* page = dynamic_cast<PopPage_ChoosePvp*>(PageMgr::ShowPopPage("PopPage_ChoosePvpPage"));
    EXPECT_EQ(page->BtnSprite_2v2, "Icon_2v2");
    EXPECT_EQ(page->LockedHint_2v2, "");
    EXPECT_EQ(page->BtnSprite_4v4, "Icon_4v4_gray");
    EXPECT_NE(page->LockedHint_4v4, "");
    EXPECT_TRUE(LocalUserProfile::Inst()->IsChecked2v2());
    EXPECT_FALSE(LocalUserProfile::Inst()->IsChecked4v4());
    // Tapping a locked mode explains the lock in a pop-up and leaves the choice open behind it.
    page->OnTap4v4();
    EXPECT_TRUE(PageMgr::IsPageActice("PopPage_Lock"));
    EXPECT_TRUE(page->Shown());
}
