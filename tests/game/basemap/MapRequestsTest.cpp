/*
 * Sends requests to the local server for a player whose file was written just before, and checks
 * what it makes of his map. Each test writes players/ana.json, sends its requests and then looks
 * either at the saved profile or at the map imported from it into MapBuildingRecordMgr. Refused
 * requests collect in faults, which is expected to be empty except where a refusal is the point.
 * The tests cover which bases and bosses appear, when they return and what they pay.
 */
#include "localserver/basemap/MapRequests.h"

#include <set>

#include "engine/scene/Time.h"
#include "game/basemap/MapBuildingCfgMgr.h"
#include "game/basemap/MapBuildingRecordMgr.h"
#include "game/config/ExpDataMgr.h"
#include "game/player/ProfileImport.h"
#include "tests/game/battle/WonBattle.h"
#include "tests/game/player/GameServerFixture.h"

using namespace engine;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

struct MapRequestsTest : GameServerFixture {};

}  // namespace

TEST_F(MapRequestsTest, TheMapAlwaysHasSomethingToDo) {
    // Pairs the player's level with the level expected of his bases, which may differ from it by
    // one.
    for (const auto& [level, stage] : {std::pair(1, 1), {5, 5}, {10, 10}, {60, 60}}) {
        const int exp = ExpDataMgr::Inst()->GetMinExp(level);
        // Ends in the middle of the object, right after "Exp", so that the number and the two
        // closing braces can be appended: 1200 would give "Exp": 1200}}.
        const Text file =
            R"({"devices": ["phone"], "profile": {"id": 7, "MapStatus": {"boss": [1], "killedBoss": [1],
            "pos": {"a1": {"bt": 2, "code": "1_1"}, "b1": {"bt": 3, "code": "9_1", "state": 2}}}, "Exp": )";
        Files::Write(folders.root + "/players/ana.json", file + std::to_string(exp) + "}}");
        // The login is what makes the server fill up the map. The import after it turns the saved
        // profile into building objects.
        Send({Request("Login", {})});
        MapBuildingRecordMgr& map = *MapBuildingRecordMgr::Inst();
        ProfileImport::ImportData(Profile());
        std::set<GameMode> kinds;
        std::set<TerrainName> terrains;
        int bosses = 0;
        for (const auto& building : map.BuildingList()) {
            const auto* base = dynamic_cast<const MapBuilding_Common*>(building.Get());
            // A cast from null gives null again, so buildings of other kinds pass through here and
            // are skipped below, together with bosses that are captured already.
            const auto* boss = dynamic_cast<const MapBuilding_Boss*>(base);
            if (!base || (boss && boss->IsCaptured())) continue;
            if (boss) {
                ++bosses;
                // Boss 1 is listed as beaten, so 2 is next whatever the level of the player.
                EXPECT_EQ(boss->matchLevel, 2);
                continue;
            }
            EXPECT_NEAR(base->matchLevel, stage, 1);
            kinds.insert(base->GameMode);
            terrains.insert(MapBuildingCfgMgr::Inst()->GetScene(base->posId));
        }
        EXPECT_EQ(kinds.size(), 6u) << stage;
        EXPECT_EQ(terrains.size(), 6u) << stage;
        // At level 1 the one boss for that level is beaten, so none may stand. From level 5 on
        // there is exactly one.
        EXPECT_EQ(bosses, stage > 1 ? 1 : 0) << stage;
    }
    EXPECT_THAT(faults, IsEmpty());
}

TEST_F(MapRequestsTest, BossesComeBackADayAfterTheLastOne) {
    // Writes a player who has beaten one boss for each level up to his own, the last of them
    // hoursAgo. Returns the level of the boss standing after the login, or 0 if there is none.
    const auto comesBack = [this](int level, double hoursAgo) {
        Json bosses = Json::List{};
        for (int boss = 1; boss <= level; ++boss) bosses.Append(boss);
        // The time is kept in seconds while the clock gives milliseconds. 30 hours ago means
        // 108000 seconds less.
        const double beaten = static_cast<double>(Time::UtcMilliseconds()) / 1000 - hoursAgo * 3600;
        const Json base =
            Json::Object{{"bt", 3}, {"code", Format("9_{0}", level)}, {"state", 2}, {"t1", beaten}};
        const Json map = Json::Object{{"boss", bosses},
                                      {"killedBoss", bosses},
                                      {"pos", Json::Object{{level < 33 ? "b1" : "b2", base}}}};
        const Json profile =
            Json::Object{{"id", 7}, {"Exp", ExpDataMgr::Inst()->GetMinExp(level)}, {"MapStatus", map}};
        Files::Write(folders.root + "/players/ana.json",
                     Json(Json::Object{{"devices", Json::List{"phone"}}, {"profile", profile}}).Write());
        Send({Request("Login", {})});
        ProfileImport::ImportData(Profile());
        int found = 0;
        for (const auto& building : MapBuildingRecordMgr::Inst()->BuildingList())
            if (const auto* boss = dynamic_cast<const MapBuilding_Boss*>(building.Get());
                boss && !boss->IsCaptured())
                found = boss->matchLevel;
        return found;
    };
    EXPECT_EQ(comesBack(12, 30), 0) << "the first round has one for each level";
    // At level 33 waiting helps, unlike at level 12: 2 hours after the last victory there is no
    // boss, after 30 there is one between 31 and 33.
    EXPECT_EQ(comesBack(33, 2), 0);
    EXPECT_THAT(comesBack(33, 30), testing::AllOf(testing::Ge(31), testing::Le(33)));
    EXPECT_THAT(faults, IsEmpty());
}

TEST_F(MapRequestsTest, EnemiesComeWhereThePlayerHasWonLeast) {
    // XS has 1 victory against 9 for each of the others, so it stays the lowest even after the
    // battle below.
    Files::Write(folders.root + "/players/ana.json",
                 R"({"devices": ["phone"], "profile": {"id": 7, "MapStatus": {
        "pos": {"a18": {"bt": 2, "code": "1_1"}},
        "won": {"HL": 9, "HG": 9, "HM": 9, "XS": 1, "HY": 9, "DXG": 9}}}})");
    Send({Request("CalcBattleResult", {WriteRecord(WonBattle(GameMode::Map_Defence, 1, "a18"))})});
    // The map is taken as text and parsed once more before its fields can be read.
    const Json map = *Json::Parse(Profile()["MapStatus"].ToText());
    // The victory at a18 counts for XS, which goes from 1 to 2, and new bases open at a19 and a20.
    EXPECT_EQ(map["won"]["XS"].Number(), 2);
    EXPECT_TRUE(map["pos"].Contains("a19") && map["pos"].Contains("a20")) << map.Write();
    EXPECT_THAT(faults, IsEmpty());
}

TEST_F(MapRequestsTest, BasesAndPackagesPayWhatTheyHold) {
    Files::Write(folders.root + "/players/ana.json", R"({"devices": ["phone"], "profile": {"id": 7, "Gold": 5,
        "MapStatus": {"pos": {"a1": {"bt": 2, "code": "1_1"},
                              "b1": {"bt": 3, "code": "9_1", "state": 2, "res": "gold", "t2": 1000}}},
        "RndBonusPkg": {"bonus": {"a2": 1, "a3": 8}}}})");
    // In milliseconds, 1230 seconds after the last collection at 1000. Gold comes once in 120
    // seconds, so 10 pieces are ready after 1200, and the collection is dated 2200 to let the
    // other 30 seconds count for the next.
    const double later = (1000 + 1230) * 1000;
    // The second request repeats the first a millisecond later. It must pay nothing and still not
    // be a fault.
    Send({RequestAt(later, "CollectResource", {"b1", 1, 2200, "gold"}),
          RequestAt(later + 1, "CollectResource", {"b1", 1, 2200, "gold"}),
          Request("ReceiveRndBonusPackage", {"a2"}), Request("ReceiveRndBonusPackage", {"a3"})});
    const Json profile = Profile();
    // 5 were there, 10 come from the base and 40 from the package at a2. The package at a3 holds
    // the diamond.
    EXPECT_EQ(profile["Gold"], Json(5 + 10 + 40));
    EXPECT_EQ(profile["Diamond"], Json(1));
    EXPECT_EQ(Json::Parse(profile["MapStatus"].ToText())->operator[]("pos")["b1"]["t2"].Number(), 2200);
    EXPECT_THAT(faults, IsEmpty());
    // The base at a1 is not captured, and the package at a2 was used up above. Both requests are
    // refused with a fault of their own.
    Send({Request("CollectResource", {"a1", 1, 2200, "gold"}), Request("ReceiveRndBonusPackage", {"a2"})});
    EXPECT_THAT(faults, ElementsAre(HasSubstr("not own the base at a1"), HasSubstr("no package at a2")));
}
