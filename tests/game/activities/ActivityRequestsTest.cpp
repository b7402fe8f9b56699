/*
 * Sends activity requests to the local server and checks the outcome through the profile classes
 * of the game. A test may first write a player file, then sends requests with chosen times,
 * imports the resulting profile and reads it. Refused requests leave a line in the faults, which
 * pile up until a test clears them. Request times are in milliseconds.
 */
#include "localserver/activities/ActivityRequests.h"

#include "game/activities/CommonPayActivityProfile.h"
#include "game/activities/GM_ColSatoProfile.h"
#include "game/activities/GM_DrGhostProfile.h"
#include "game/activities/GM_LtGenVictorProfile.h"
#include "game/player/ProfileImport.h"
#include "game/player/ProfileMgr.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"
#include "localserver/activities/PaidEvents.h"
#include "tests/game/battle/WonBattle.h"
#include "tests/game/player/GameServerFixture.h"

using namespace engine;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

// Adds nothing of its own. Its name groups the tests, and the state and helpers come from
// GameServerFixture.
struct ActivityRequestsTest : GameServerFixture {};

}  // namespace

TEST_F(ActivityRequestsTest, DoctorGhostPaysForTheBestWave) {
    // An attack has to be announced before its battle is reported. The battle with 12 waves
    // further down skips the announcement and therefore doesn't count.
    const auto attack = [&](int wave) {
        Send({Request("RecordAttackDrGhost", {0})});
        Fight(WriteRecord(PassedWaves(wave)));
    };
    const auto import = [this] { ProfileImport::ImportData(Profile()); };
    // The reference is kept across imports, so an import has to change this very object.
    GM_DrGhostProfile& ghost = ProfileMgr::GM_DrGhostProfile();
    import();
    EXPECT_FALSE(ghost.HasBox());
    attack(7);
    // A weaker attack must not lower the best wave, which stays 7.
    attack(3);
    Fight(WriteRecord(PassedWaves(12)));  // he has not begun this battle
    import();
    EXPECT_EQ(ghost.MaxWave(), 7);
    EXPECT_EQ(ghost.GetBoxLevel(), 7);
    const int gold = UserProfile::Inst()->Gold();
    Send({Request("ReceiveDrGhostBox", {})});
    import();
    EXPECT_GT(UserProfile::Inst()->Gold(), gold);
    EXPECT_FALSE(ghost.HasBox());
    EXPECT_EQ(ghost.MaxWave(), 7);
    EXPECT_THAT(faults, IsEmpty());
}

TEST_F(ActivityRequestsTest, OfficersPayForTheirStagesOnce) {
    const DateTime wednesday(2026, 1, 7);
    // Unix time is in seconds, hence the factor 1000. The three moments are Wednesday 11:00,
    // Thursday 07:00 and Friday 07:00.
    const double open = TimeManager::GetUnixTimeStamp(wednesday.AddSeconds(11 * 3600)) * 1000;
    const double over = open + 20 * 3600 * 1000.0, dayLater = over + 24 * 3600 * 1000.0;
    const auto import = [this] { ProfileImport::ImportData(Profile()); };
    GM_LtGenVictorProfile& victor = ProfileMgr::GM_LtGenVictorProfile();
    Files::Write(folders.root + "/players/ana.json",
                 R"({"devices": ["phone"], "profile": {"id": 7, "OwnerPlanes": ["C01"],
        "MedalRecord": {"best": {"max": 150}},
        "ActivityMode": {"ColSato": {"st": 1, "prd": 1, "wk": "2026-01-05", "stg": 4}}}})");
    Send({RequestAt(open, "JoinLtGenVictor", {}), RequestAt(open + 1, "ReceiveColSatoStageReward", {2})});
    import();
    EXPECT_TRUE(victor.IsJoined());
    EXPECT_EQ(victor.GetActiveWeekStr(), "2026-01-05");
    EXPECT_EQ(UserProfile::Inst()->Gold(), 1000);
    EXPECT_EQ(ProfileMgr::GM_ColSatoProfile().GetStageRewardStatus(2), StageRewardStatus::Received);
    EXPECT_EQ(ProfileMgr::GM_ColSatoProfile().GetStageRewardStatus(4), StageRewardStatus::Achieved);
    EXPECT_THAT(faults, IsEmpty());

    // Stage 2 has been paid above, and stage 3 is refused although he stands at stage 4.
    Send({RequestAt(open + 2, "ReceiveColSatoStageReward", {2}),
          RequestAt(open + 3, "ReceiveColSatoStageReward", {3}),
          RequestAt(open + 4, "ReceiveLtGenVictorBox", {}), RequestAt(open + 5, "JoinLtGenVictor", {})});
    // The faults are compared in order, one for each of the four requests.
    EXPECT_THAT(faults, ElementsAre(HasSubstr("stage 2"), HasSubstr("stage 3"), HasSubstr("no chest"),
                                    HasSubstr("joined already")));
    // Otherwise the last check of this test would still find the four expected faults.
    faults.clear();

    // The chest that was refused during the period can be taken now. The resets follow a day
    // later.
    Send({RequestAt(over, "ReceiveLtGenVictorBox", {}), RequestAt(dayLater, "ResetLtGenVictor", {}),
          RequestAt(dayLater + 1, "ResetColSato", {})});
    import();
    EXPECT_GT(UserProfile::Inst()->Gold(), 1000);
    EXPECT_FALSE(victor.IsJoined());
    EXPECT_EQ(ProfileMgr::GM_ColSatoProfile().Stage(), 0) << "the next period begins anew";
    EXPECT_THAT(faults, IsEmpty());
}

TEST_F(ActivityRequestsTest, ABattleAgainstAnOfficerCountsThoughHisPeriodHasEndedMeanwhile) {
    Files::Write(folders.root + "/players/ana.json",
                 R"({"devices": ["phone"], "profile": {"id": 7, "OwnerPlanes": ["C01"],
        "ActivityMode": {"ColSato": {"st": 1, "prd": 1, "wk": "2026-01-05"}}}})");
    // The period ends as Wednesday begins. A battle reported one hour later still counts, one
    // reported 25 hours later doesn't.
    const double end = TimeManager::GetUnixTimeStamp(DateTime(2026, 1, 7)) * 1000, hour = 3600 * 1000.0;
    BattleStatus battle;
    battle.GameMode = GameMode::ColSato;
    battle.MissionID = 1;
    battle.Events = {{.Code = MissionResult, .Value = -1}};
    Send({RequestAt(end + hour, "CalcBattleResult", {WriteRecord(battle)})});
    EXPECT_THAT(faults, IsEmpty());
    Send({RequestAt(end + 25 * hour, "CalcBattleResult", {WriteRecord(battle)})});
    EXPECT_THAT(faults, ElementsAre(HasSubstr("has not joined")));
}

TEST_F(ActivityRequestsTest, AnEventIsPaidForAndBringsItsChestOnce) {
    // This is a Friday.
    const double open = TimeManager::GetUnixTimeStamp(DateTime(2026, 1, 9).AddHours(11)) * 1000;
    const double hour = 3600 * 1000.0;
    const auto import = [this] { ProfileImport::ImportData(Profile()); };
    const auto& cup = ProfileMgr::CommonPayActivityProfile().GetActModeRecord(ActMode::C_2v2);
    // The price comes from the table, so the test holds for whatever it costs.
    const int price = cup.Ticket()->price.costValue;
    // Counts battles directly in the player's file, past the requests. CountBattle is given
    // seconds, here ten minutes after the opening, and without Save the results would be lost.
    const auto fight = [&](std::initializer_list<int> outcomes) {
        Player ana(folders.root + "/players", "ana");
        for (const int outcome : outcomes) PaidEvents(ana).CountBattle("C_2v2", outcome, open / 1000 + 600);
        ana.Save();
    };
    // He owns exactly one price: the free first run must leave it whole, and the second one uses
    // it up. The doubled braces are plain ones to Format, while {0} becomes the price.
    Files::Write(
        folders.root + "/players/ana.json",
        Format(R"({{"devices": ["phone"], "profile": {{"id": 7, "Gold": {0}, "OwnerPlanes": ["C01"]}}}})",
               price));
    const Json join = RequestAt(open, "JoinCommonPayActivity", {"C_2v2"});
    Send({join});
    // The first request is the very one sent before, and repeating it is no fault. So five
    // requests give only four faults, while a join with a new time is refused.
    Send({join, RequestAt(open + 1, "JoinCommonPayActivity", {"C_2v2"}),
          RequestAt(open + 2, "ReceiveCommonPayActivity", {"C_2v2"}),
          RequestAt(open + 3, "JoinCommonPayActivity", {"S_2v2"}),
          RequestAt(open + 4, "JoinLTAct", {"Map_Duel"})});
    EXPECT_THAT(faults, ElementsAre(HasSubstr("joined already"), HasSubstr("no chest"), HasSubstr("not open"),
                                    HasSubstr("that players can join")));
    faults.clear();
    import();
    EXPECT_EQ(UserProfile::Inst()->Gold(), price) << "the first time is free";

    // Two wins, two defeats and a draw. If the draw counted as a defeat, there would be three and
    // the run would be over.
    fight({1, -1, 1, 0, -1});
    import();
    EXPECT_FALSE(cup.IsRunOver()) << "a draw is no defeat";
    // The first defeat is his third and ends the run. The win after it still counts and makes
    // three, but the defeat that follows doesn't make a fourth.
    fight({-1, 1, -1});
    import();
    EXPECT_EQ(cup.SuccessCnt(), 3) << "he fought already when others lost his last battle";
    EXPECT_EQ(cup.FailCnt(), 3);
    const Json take = RequestAt(open + hour, "ReceiveCommonPayActivity", {"C_2v2"});
    Send({take});
    import();
    const int gold = UserProfile::Inst()->Gold();
    EXPECT_GT(gold, price);
    // The repeated request must not pay the chest again, so the gold falls by just the price of
    // the second run.
    Send({take, RequestAt(open + hour + 1, "JoinCommonPayActivity", {"C_2v2"})});
    import();
    EXPECT_EQ(UserProfile::Inst()->Gold(), gold - price);
    EXPECT_EQ(cup.SuccessCnt(), 0);
    EXPECT_THAT(faults, IsEmpty());
}
