/*
 * Checks what battles pay and how the device books it. Missions go as a list of events through
 * CalcResult, battles in a room as a closing status through HandlePhotonRequest; both give a Json
 * of rewards, which AnalyseGameResult then adds to the player's profiles. Expected sums are
 * computed from the loaded design tables, so that a change of prices doesn't break the tests. The
 * profiles are shared singletons, and what one calculation books, such as a taken chest slot,
 * counts for the next one in the same test.
 */
#include "game/battle/missions/BattleResultCalcSimulator.h"

#include <gmock/gmock.h>

#include "game/activities/BattleActivityEtcRwdCfgData.h"
#include "game/activities/GM_ColSatoProfile.h"
#include "game/battle/ground/EtcUnitAttrMgr.h"
#include "game/battle/missions/BattleEventsCollector.h"
#include "game/battle/missions/BattleResult.h"
#include "game/battle/missions/FightStatusDataMgr.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/pilots/AIPlaneAttrMgr.h"
#include "game/chests/ModeChestRewardCfgData.h"
#include "game/common/DataUtil.h"
#include "game/common/SGData.h"
#include "game/common/assets/ABManager.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/ExpDataMgr.h"
#include "game/config/MiscCfgData.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/config/RankEtcCfgData.h"
#include "game/league/MedalRecordMgr.h"
#include "game/player/BattleRecordProfile.h"
#include "game/player/LocalUserProfile.h"
#include "game/player/ProfileMgr.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"
#include "game/scripts/LuaEnvManager.h"
#include "game/social/TeamManager.h"
#include "game/store/VipProfile.h"
#include "tests/game/TablesFixture.h"
#include "tests/game/social/SampleTeam.h"

using namespace engine;
using testing::Contains;
using testing::IsEmpty;

namespace {

constexpr int Me = 7, Friend = 8, Enemy = 9;

// An event with a single value: code 1 is a destroyed plane with its level, 30 the number of a
// wave, and 50 the end of the mission with 1 for victory or -1 for defeat.
Json Noted(int code, int value) { return Json::Object{{"e", code}, {"t", 1}, {"m", value}}; }
// An event that names the shooter. The worth is looked up differently by code: with 100 it is the
// medals of a player, so 400 pays by the league of 400; with 101 it is the level of a computer's
// plane.
Json ShotDown(int code, int by, int worth) { return Json::Object{{"e", code}, {"p1", by}, {"p2", worth}}; }

struct BattleResultTest : TablesFixture {
    const RankEtcCfgData* leagues = nullptr;

    BattleResultTest() {
        GameFramework::ABManager::LoadInstalled(GameFramework::DesignTables);
        leagues = &CfgDataCollection::GetRankEtcCfgData();
        UserProfile::Inst()->id = Me;
        // Starting from no experience, the tests can tell which level a reward leads to.
        UserProfile::Inst()->SetExp(0);
        SceneObject::Create("clock")->Add<TimeManager>()->ResetServerTime(1'000'000);
    }

    // A missing key reads as 0, so where absence itself matters the tests ask Contains instead.
    static int Value(const Json& result, const char* key) { return DataUtil::TryGetInt(result, key, 0); }

    static Json Mission(const char* mode, Json::List events, int level = 1) {
        Json status =
            Json::Object{{"GameMode", mode}, {"MissionID", level}, {"DC", 1}, {"Events", std::move(events)}};
        return BattleResultCalcSimulator::CalcResult(status);
    }

    /// The closing status of a battle: the player, who is blue, and a friend fight against an enemy.
    struct Room {
        const char* mode = "PHOTON_VER_2V2";
        int blue = 0;
        int red = 0;
        // Sent as "_tit" of the friend; 121 is enough to spare the player the loss of medals.
        int friendOffline = 0;
        const char* actMode = "None";
        int friendly = 0;
        Json::List events;
        // How often the player himself was shot down; the other two are sent with 0.
        int lost = 0;
        // Decides modes such as ColSato and LtGenVictor, whereas battles between camps go by blue
        // against red.
        int won = 0;
    };
    static Json Fight(const Room& room) {
        const auto player = [&](int id, int camp, int medals, int offline) {
            return Json::Object{{"id", id},
                                {"an", id},
                                {"c", camp},
                                {"md", medals},
                                {"ai", 0},
                                {"act", room.actMode},
                                {"pln", "C01"},
                                {"_w", Json()},
                                {"ms", 2},
                                {"_tit", offline},
                                {"_dc", id == Me ? room.lost : 0}};
        };
        // The medals differ on purpose: the player's 300 set the gold for a victory, and the
        // enemy's 400 match the worth of the kill in the events.
        return BattleResultCalcSimulator::HandlePhotonRequest(
            Json::Object{{"GameMode", room.mode},
                         {"Random", 5},
                         {"FB", room.friendly},
                         {"Events", room.events},
                         {"Battle", Json::Object{{"Blue", room.blue}, {"Red", room.red}, {"Win", room.won}}},
                         {"Players", Json::List{player(Friend, 2, 100, room.friendOffline),
                                                player(Me, 2, 300, 0), player(Enemy, 1, 400, 0)}}});
    }
};

}  // namespace

TEST_F(BattleResultTest, AMissionPaysForEachKillAndForTheVictory) {
    const AIPlaneAttrMgr& pilots = *AIPlaneAttrMgr::Inst();
    const int radar = EtcUnitAttrMgr::Inst()->GetKillEtcUnitRewardGold(SpecificType::RadarUnit, 2);
    // Three of these pay gold; the event with code 30 only marks a wave and adds nothing to the
    // sum below.
    const Json::List kills{Noted(1, 1), Noted(6, 2), Noted(2, 2), Noted(30, 9)};
    Json::List victory = kills;
    victory.push_back(Noted(50, 1));
    // Gold for kills is threefold in this mission, and the same whether it is won or lost.
    const int forKills = 3 * (pilots.GetAIPlaneGold(1) + pilots.GetAIPlaneGold(2) + radar);

    const Json won = Mission("Map_Duel", victory);
    EXPECT_EQ(Value(won, "#Win"), 1);
    EXPECT_EQ(Value(won, "#KillPlaneCnt"), 2);
    EXPECT_EQ(Value(won, "#TeammateScore"), 2);
    EXPECT_EQ(Value(won, "#OpponentScore"), 1);
    EXPECT_GT(Value(won, "vicGold"), 0);
    EXPECT_EQ(Value(won, "gold"), forKills + Value(won, "vicGold"));
    EXPECT_GT(Value(won, "exp"), 0);
    EXPECT_GT(Value(won, "#Box"), 0);

    // Without an event of code 50 the mission counts as lost.
    const Json lost = Mission("Map_Duel", kills);
    EXPECT_EQ(Value(lost, "#Win"), -1);
    EXPECT_EQ(Value(lost, "gold"), forKills);
    for (const char* key : {"exp", "vicGold", "#Box", "#LevelUp"}) EXPECT_FALSE(lost.Contains(key)) << key;

    // The first victory has taken one slot and these take three more, so the fifth finds none and
    // gets -1 instead of a chest.
    for (int i = 0; i < 3; ++i) Mission("Map_Duel", victory);
    EXPECT_EQ(Value(Mission("Map_Duel", victory), "#Box"), -1) << "all slots are taken";
    // A mode that the calculator doesn't pay for gives an empty object, even with a victory among
    // its events.
    EXPECT_EQ(Mission("Endless", victory), Json(Json::Object()));
}

TEST_F(BattleResultTest, EachNewLevelBringsDiamonds) {
    UserProfile::Inst()->SetExp(19);
    const Json won = Mission("Map_Boss", {Noted(50, 1)}, 29);
    // The player starts at level 1, so reaching level 3 would be 2 new levels, paid with twice
    // UpgradeRwdDmd. The mission has to bring at least two at once, or the multiplication would go
    // untested.
    const int levels = ExpDataMgr::Inst()->GetLevel(19 + Value(won, "exp")) - 1;
    EXPECT_GE(levels, 2);
    EXPECT_EQ(Value(won, "#LevelUp"), levels);
    EXPECT_EQ(Value(won, "diamond"), levels * CfgDataCollection::GetMiscCfgData().UpgradeRwdDmd);
}

TEST_F(BattleResultTest, BattlesAgainstOthersPayByLeague) {
    auto* scripts = SceneObject::Create("scripts")->Add<LuaEnvManager>();
    // Stands in for the game's own formula. The result weighs a thousand, more than medals of at
    // most 400 can outweigh, so the sign of the answer tells victory from defeat.
    scripts->Env().Run("function CalcMedal(result, mine, theirs) return result * 1000 + mine - theirs end");
    scripts->LoadMainSctipt();
    // Only the first event counts here: the second is the friend's kill, and the third, a
    // computer's plane, brings neither gold nor a kill in this mode.
    const Json::List events{ShotDown(100, Me, 400), ShotDown(100, Friend, 400), ShotDown(101, Me, 1)};
    const int kill = leagues->Get2v2KillGold(leagues->GetRank(400));
    const int victory = leagues->GetPvPWinRwdGold(leagues->GetRank(300));

    const Json won = Fight({.blue = 6, .red = 2, .events = events});
    EXPECT_EQ(Value(won, "#Win"), 1);
    EXPECT_EQ(Value(won, "#KillPlaneCnt"), 1);
    EXPECT_EQ(Value(won, "gold"), kill + victory);
    EXPECT_GT(Value(won, "exp"), 0);
    EXPECT_GT(Value(won, "#Box"), 0);
    EXPECT_EQ(Value(won, "#TeammateScore"), 6);
    EXPECT_GT(Value(won, "#Medal"), 0);
    EXPECT_EQ(Value(won["@RawParam"], "#HasAnyOtherRealPlayer"), 1);

    EXPECT_EQ(Value(Fight({.blue = 1, .red = 1}), "#Win"), 0);
    EXPECT_LT(Value(Fight({.blue = 1, .red = 2}), "#Medal"), 0);
    EXPECT_EQ(Value(Fight({.blue = 1, .red = 2, .friendOffline = 121}), "#Medal"), 0) << "he was left alone";

    // Friendly battles and those of an activity still count kills, but pay no gold and leave the
    // medals out altogether.
    for (const Room& unpaid : {Room{.blue = 6, .friendly = 1, .events = events},
                               Room{.blue = 6, .actMode = "C_2v2", .events = events}}) {
        const Json result = Fight(unpaid);
        EXPECT_EQ(Value(result, "#KillPlaneCnt"), 1);
        EXPECT_EQ(Value(result, "gold"), 0);
        EXPECT_FALSE(result.Contains("#Medal"));
    }

    // This lies beyond the 1'000'000 to which the fixture has set the clock, so the membership is
    // still running.
    ProfileMgr::VipProfile().LoadProfile(2'000'000);
    const Json vip = Fight({.blue = 6, .events = events});
    // Each part is halved and rounded up by itself: 5 and 5 would give 3 + 3 = 6, not 5.
    EXPECT_EQ(Value(vip, "vipGold"), (kill + 1) / 2 + (victory + 1) / 2);
    EXPECT_EQ(Value(vip, "gold"), kill + victory + Value(vip, "vipGold"));

    // With the day's paid victories used up, vicGold is -1 rather than 0, which tells a reached
    // limit from a victory worth nothing.
    ProfileMgr::BattleRecordProfile().DailyWinPvpCnt =
        CfgDataCollection::GetMiscCfgData().MaxRwdTimesEveryDay;
    EXPECT_EQ(Value(Fight({.blue = 6}), "vicGold"), -1);
}

TEST_F(BattleResultTest, TheServerIsToldOfABattleByItsOwnNames) {
    BattleEventsCollector& battle = *BattleEventsCollector::Inst();
    battle.StartBattle(GameMode::Map_Boss, TerrainName::HG, 29, "C01", "b1");
    battle.AddEvent_UnitDestroy_AIPlane(3);
    battle.AddEvent_MissionResult(GameResult::Win);
    battle.ConsumeWeapon("M2", 2);
    battle.CritHit();
    battle.PlayerPlaneDestroy();
    Json told = battle.CollectEvents();
    BattleResultCalcSimulator::CalcResult(told);
    // Remove has to succeed, so these four are proven to be there before the rest is compared with
    // fixed text.
    for (const char* drawn : {"Seed", "Timestamp", "Time", "ResType"})
        EXPECT_TRUE(told.Remove(drawn)) << drawn;
    // The names and types have to match exactly; "TGRB", for one, is a string although it holds a
    // number.
    EXPECT_EQ(told,
              *Json::Parse(R"({"GameMode": "Map_Boss", "MissionID": 29, "Plane": "C01", "Weapon": {"M2": 2},
        "Events": [{"e": 1, "t": 0, "m": 3}, {"e": 50, "t": 0, "m": 1}], "Crit": 1, "GT": 0, "Med": 0, "DC": 1,
        "Terrain": "HG", "PosID": "b1", "TGRB": "1"})"));
}

TEST_F(BattleResultTest, EventsHaveTheirOwnRules) {
    // The enemy's kill has the same worth as the player's, so gold for one plane shows that his
    // isn't paid to the player.
    const Json::List kill{ShotDown(101, Me, 1), ShotDown(101, Enemy, 1)};
    const Json sato = Fight({.mode = "ColSato", .events = kill, .won = 1});
    EXPECT_EQ(Value(sato, "#Win"), 1);
    EXPECT_EQ(Value(sato, "gold"), AIPlaneAttrMgr::Inst()->GetAIPlaneGold(1));
    EXPECT_EQ(ProfileMgr::GM_ColSatoProfile().Stage(), 1);
    // Being shot down outweighs the victory that the room reports.
    EXPECT_EQ(Value(Fight({.mode = "ColSato", .lost = 1, .won = 1}), "#Win"), -1) << "he was shot down";
    // The same mode can be closed on the device alone, where both kills, of levels 1 and 5, are
    // paid and the waves between them are not.
    Json onDevice =
        Json::Object{{"GameMode", "LtGenVictor"},
                     {"Events", Json::List{Noted(1, 1), Noted(30, 1), Noted(1, 5), Noted(50, 1)}}};
    const Json alone = BattleResultCalcSimulator::CalcResult(onDevice);
    EXPECT_EQ(Value(alone, "#Win"), 1);
    EXPECT_EQ(Value(alone, "gold"),
              AIPlaneAttrMgr::Inst()->GetAIPlaneGold(1) + AIPlaneAttrMgr::Inst()->GetAIPlaneGold(5));
    EXPECT_EQ(Value(Fight({.mode = "CLG_SC", .blue = 1, .red = 5}), "#Win"), -1);

    // A defeat still reports how far the player came: the last wave begun was the second, with two
    // planes destroyed.
    const Json ghost =
        Mission("DrGhost", {Noted(1, 1), Noted(30, 1), Noted(1, 1), Noted(30, 2), Noted(50, -1)});
    EXPECT_EQ(Value(ghost, "#Wave"), 2);
    EXPECT_EQ(Value(ghost, "#KillPlaneCnt"), 2);
    EXPECT_EQ(Value(ghost, "#Win"), -1);
    EXPECT_THAT(logged, IsEmpty());
}

TEST_F(BattleResultTest, TheDeviceBooksExperienceMedalsAndNewPlanes) {
    // The 20 medals below raise these 140 to 160, which leads from league 2 to league 3 and is
    // noted as "2/3".
    MedalRecordMgr::Inst()->LoadRecord(R"({"cur": {"T": 140, "startAt": "2019-05-16"}})");
    FightStatusDataMgr& battle = *FightStatusDataMgr::Inst();
    // Exactly the least experience of level 3, so the boundary itself has to count as reached.
    const int toLevel3 = ExpDataMgr::Inst()->GetMinExp(3);
    battle.AnalyseGameResult(
        Json::Object{{"#Win", 1}, {"exp", toLevel3}, {"#Medal", 20}, {"gold", 5}, {"#Box", -1}});
    EXPECT_EQ(battle.GameResult, GameResult::Win);
    EXPECT_EQ(battle.RewardChestId, -1);
    EXPECT_EQ(UserProfile::Inst()->Exp(), toLevel3);
    EXPECT_EQ(SGData::GetString("LeagueUpdate", "", SGData::DataScope::Game), "2/3");
    EXPECT_THAT(battle.NewUnlockedAndOwnedPlane(), Contains("C02"));
    EXPECT_TRUE(ProfileMgr::LocalUserProfile().IsNewUnlockPlane("C02"));

    // The manager is shared by all battles, so an empty result must clear what the last one left,
    // including the list of new planes.
    battle.AnalyseGameResult(Json::Object());
    EXPECT_EQ(battle.GameResult, GameResult::Planish);
    EXPECT_EQ(battle.RewardGold, 0);
    EXPECT_THAT(battle.NewUnlockedAndOwnedPlane(), IsEmpty());

    const int box = CfgDataCollection::GetBattleActivityEtcRwdCfgData().GetActivityBoxId("LtGenVictor");
    const auto holds = [box](int level) {
        return CfgDataCollection::GetModeChestRewardCfgData().GetModeChestTotalReward(box, level).goldNum;
    };
    // The chest grows with each victory, and only the growth is reported: the total for this
    // number of victories less the total for one fewer.
    for (const int victories : {1, 2}) {
        battle.AnalyseGameResult(Fight({.mode = "LtGenVictor", .won = 1}));
        EXPECT_TRUE(battle.IsChestUpgrade);
        EXPECT_EQ(battle.ChestIncreaseGold, holds(victories) - holds(victories - 1));
    }

    UserProfile::Inst()->SetExp(ExpDataMgr::Inst()->GetMinExp(ExpDataMgr::Inst()->MaxLevel()));
    battle.AnalyseGameResult(Json::Object{{"#Win", 1}, {"exp", 100}});
    EXPECT_EQ(battle.RewardExp, 0) << "there is no level left to reach";
}

TEST_F(BattleResultTest, PlanesOfOthersFillTheTeamsChest) {
    TeamManager::UpdateTeamProfile(SampleTeam(3, Me, 10));
    Photon::GameRoomMgr::Inst()->GameMode = GameMode::PHOTON_VER_1V1;
    const auto counted = [](int day, int kills, bool isFriendly = false) {
        const double time = TimeManager::GetUnixTimeStamp({2026, 5, day});
        // The timestamp is in seconds, while the server's clock is set in milliseconds.
        TimeManager::InstAC()->ResetServerTime(time * 1000);
        BattleResult result{.PlaneKills = kills};
        BattleStatus& status = result.Status.emplace();
        status.HasOtherPlayers = true;
        status.IsFriendly = isFriendly;
        FightStatusDataMgr::Inst()->AnalyseGameResult(WriteRecord(result));
        return FightStatusDataMgr::Inst()->TeamChestContributeScore;
    };
    EXPECT_EQ(counted(20, 3), 3);
    // The limit is only checked before a battle: after 3 there is room left, so all 48 count; at
    // 51 the day is full and the next kill brings nothing.
    EXPECT_EQ(counted(20, 48), 48) << "the day's limit does not divide a battle";
    EXPECT_EQ(counted(20, 1), 0);
    EXPECT_EQ(counted(21, 2), 2);
    EXPECT_EQ(counted(24, 2), 0) << "on Sunday the chest is opened";
    // Only 2 were counted on this day so far, so it isn't the limit that gives 0 but the friendly
    // battle.
    EXPECT_EQ(counted(21, 2, true), 0) << "a friendly battle is for nothing";
}
