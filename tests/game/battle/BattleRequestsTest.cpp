/*
 * Checks that the server books a finished battle exactly as the device does, and that reports
 * which don't add up leave a fault. The tests build a status with WonBattle, change it where
 * needed and send it through the fixture, then look at the gathered faults or at the player's
 * stored data. Profile() has to be imported before the client's singletons tell anything about the
 * server's booking, so a test imports it again after a battle. The last test moves a simulated
 * clock, because the belief in a battle depends on when it is said to have been fought.
 */
#include "localserver/battle/BattleRequests.h"

#include "engine/scene/Time.h"
#include "game/basemap/MapBuildingRecordMgr.h"
#include "game/battle/missions/BattleResultCalcSimulator.h"
#include "game/battle/missions/FightStatusDataMgr.h"
#include "game/chests/BattleChestProfile.h"
#include "game/player/BattleRecordProfile.h"
#include "game/player/ProfileImport.h"
#include "game/player/ProfileMgr.h"
#include "game/player/UserProfile.h"
#include "game/weapons/WeaponRecordHelper.h"
#include "tests/game/battle/WonBattle.h"
#include "tests/game/player/GameServerFixture.h"

using namespace engine;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

struct BattleRequestsTest : GameServerFixture {};

}  // namespace

TEST_F(BattleRequestsTest, ABattleBringsTheSameOnBothSides) {
    const auto import = [this] { ProfileImport::ImportData(Profile()); };
    const UserProfile& player = *UserProfile::Inst();
    const auto chests = [] { return WriteRecord(ProfileMgr::BattleChestProfile()).Write(); };
    const MapBuildingRecordMgr& map = *MapBuildingRecordMgr::Inst();
    struct Case {
        GameMode mode;
        const char* posId;
        int result;
    };
    const Case cases[] = {
        {GameMode::Map_Defence, "a1", 1}, {GameMode::Map_Blitz, "a4", -1}, {GameMode::Map_Boss, "b1", 1}};
    for (const auto& [mode, posId, result] : cases) {
        import();
        const int gold = player.Gold(), diamonds = player.Diamond();
        const int kills = ProfileMgr::BattleRecordProfile().GenKillCnt;
        BattleStatus fought = WonBattle(mode, 1, posId);
        // The seed travels within the status, so the device's calculation and the server's start
        // from the same one.
        fought.Seed = 123;
        fought.Weapons = {{"M2", 3}, {"C1", 900}};
        fought.Events.back().Value = result;
        // The last event is the mission's result; each of those before it has to raise GenKillCnt
        // by one.
        const auto planes = std::ssize(fought.Events) - 1;
        Json status = WriteRecord(fought);
        FightStatusDataMgr& battle = *FightStatusDataMgr::Inst();
        battle.AnalyseGameResult(BattleResultCalcSimulator::CalcResult(status));
        EXPECT_GT(battle.RewardGold, 0);
        const int exp = player.Exp();
        const std::string won = chests();
        // Read before the server hears of the battle: the 3 fired M2 may only be missing after the
        // import that follows.
        const int missiles = WeaponRecordHelper::GetAmountLeft("M2");
        Fight(status);
        import();
        EXPECT_EQ(player.Exp(), exp) << posId;
        EXPECT_EQ(player.Gold(), gold + battle.RewardGold) << posId;
        EXPECT_EQ(player.Diamond(), diamonds + battle.RewardDiamond) << posId;
        EXPECT_EQ(chests(), won) << posId;
        EXPECT_EQ(WeaponRecordHelper::GetAmountLeft("M2"), missiles - 3);
        EXPECT_EQ(ProfileMgr::BattleRecordProfile().GenKillCnt, kills + planes);
        const auto* boss = dynamic_cast<const MapBuilding_Boss*>(map.GetMapBuilding(posId));
        // A boss stays on the map and is marked as captured, while another base disappears once
        // beaten. The lost battle at "a4" therefore has to leave its building standing.
        EXPECT_EQ(boss ? boss->IsCaptured() : !map.GetMapBuilding(posId), result == 1) << posId;
    }
    EXPECT_EQ(player.Level(), 2) << "the diamonds of the new level were paid";
    EXPECT_EQ(map.ExtraBoxDic().size(), 1u);
    EXPECT_THAT(faults, IsEmpty());

    const int missiles = WeaponRecordHelper::GetAmountLeft("M2");
    // A negative use of weapons must not fill the store: with -50 fired, the amount stays the
    // same.
    Fight(Json::Object{
        {"GameMode", "Map_Blitz"}, {"MissionID", 1}, {"PosID", "a4"}, {"Weapon", Json::Object{{"M2", -50}}}});
    Fight(Json::Object{{"GameMode", "PHOTON_VER_1V1"}});
    import();
    EXPECT_EQ(WeaponRecordHelper::GetAmountLeft("M2"), missiles);
    EXPECT_THAT(faults, ElementsAre(HasSubstr("battle in a room")));
}

TEST_F(BattleRequestsTest, NobodyInventsBattles) {
    const Json before = Profile();
    const BattleStatus honest = WonBattle(GameMode::Map_Defence, 1, "a1");
    BattleStatus more = honest, better = honest, fewer = honest, online = honest, lucky = honest;
    lucky.Seed = -1;
    more.Events.push_back(honest.Events.front());
    better.Events.front().Value = 312;
    fewer.Events.erase(fewer.Events.begin());
    // A plane shot down online has no place in a mission fought alone.
    online.Events.push_back({.Code = ShootDownNpcPlane, .ShooterId = 7, .Worth = 312});
    for (const BattleStatus& invented : {more, better, fewer, online, lucky}) {
        // Cleared for each report, so that SizeIs(1) counts the faults of this one alone.
        faults.clear();
        Fight(WriteRecord(invented));
        EXPECT_THAT(faults, testing::SizeIs(1));
    }
    faults.clear();
    BattleStatus uninvited = honest;
    uninvited.GameMode = GameMode::ColSato;
    Fight(WriteRecord(uninvited));
    EXPECT_THAT(faults, ElementsAre(HasSubstr("has not joined")));
    EXPECT_EQ(Profile()["Gold"], before["Gold"]);

    faults.clear();
    BattleStatus counted = honest;
    // Absurd counters don't spoil an honest battle: it is accepted, but at most 3600 of the
    // billion are added to TotalTime.
    counted.CritHits = counted.FightTime = 1'000'000'000;
    Fight(WriteRecord(counted));
    EXPECT_THAT(faults, IsEmpty());
    EXPECT_LE(Player(folders.root + "/players", "ana").Counted("TotalTime"), 3600);
}

TEST_F(BattleRequestsTest, MisspeltCountersAreNamed) {
    Player ana(folders.root + "/players", "ana");
    for (const char* counter : {"DWPvp", "TotalTime"}) ana.Count(counter, 1);
    EXPECT_THAT(faults, IsEmpty());
    ana.Count("TotalTme", 1);
    EXPECT_THAT(faults, ElementsAre(HasSubstr("TotalTme")));
}

TEST_F(BattleRequestsTest, BattlesTakeTimeButABeginnerHasSomeInHand) {
    const auto fight = [this](bool isWon, int seconds, double secondsAgo = 0) {
        // Read anew for each battle, since a victory changes the sites to choose from.
        const Player ana(folders.root + "/players", "ana");
        const auto bases = ana.Get<MapStatus>().sites;
        const auto isEnemy = [](const auto& each) {
            return !dynamic_cast<const MapBuilding_Boss*>(each.second.building.Get());
        };
        const auto& [posId, site] = *std::ranges::find_if(bases, isEnemy);
        const auto& base = dynamic_cast<const MapBuilding_Common&>(*site.building);
        BattleStatus battle = WonBattle(base.GameMode, base.matchLevel, posId);
        if (!isWon) battle.Events = {{.Code = MissionResult, .Value = -1}};
        battle.FightTime = seconds;
        // The request bears the time at which the battle ended on the device, which may lie long
        // before the present of the simulated clock.
        const double time = static_cast<double>(Time::UtcMilliseconds()) - secondsAgo * 1000;
        faults.clear();
        Send({RequestAt(time, "CalcBattleResult", {WriteRecord(battle)})});
        return faults.empty();
    };
    const auto pass = [](int seconds) { Time::Simulate(Time::UtcMilliseconds() + seconds * 1000); };
    Send({Request("Login", {})});
    // Twelve defeats of 8 seconds, 20 seconds apart, make 96 seconds of fighting within 240.
    for (int i = 0; i < 12; ++i) {
        EXPECT_TRUE(fight(false, 8)) << "he has crashed at once";
        pass(20);
    }
    pass(53);
    EXPECT_TRUE(fight(true, 40));

    constexpr int Week = 7 * 86'400;
    pass(Week);
    // The five victories are stamped 1000, 800, 600, 400 and 200 seconds after the week began, so
    // the latest arrives first.
    for (int i = 5; i > 0; --i)
        EXPECT_TRUE(fight(true, 170, Week - i * 200)) << "it has waited on his device";
    pass(36'000);
    int victories = 0;
    // The stamps run from 36000 seconds ago, just when the pause began, to 90 seconds ago. Each
    // accepted report adds 1.
    for (int i = 400; i > 0; --i) victories += fight(true, 40, i * 90);
    EXPECT_LT(victories, 15) << "he was away, and can't have fought";
}
