/*
 * Tests the data behind the world map without opening the map itself: the record from the server,
 * the news kept for each player, the boxes, the refresh requests and the tables of products. The
 * fixture loads the design tables and fixes player and server time, then the tests feed JSON to
 * the shared MapBuildingRecordMgr and read the buildings back. Requests to the server are caught
 * by SentRequests. The last tests use single table rows and scene anchors and need no record.
 */
#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/assets/Bundle.h"
#include "engine/assets/Template.h"
#include "engine/system/Files.h"
#include "game/basemap/MapBuildingCfgMgr.h"
#include "game/basemap/MapBuildingRecordMgr.h"
#include "game/basemap/Map_ResourceProduceMgr.h"
#include "game/basemap/buildings/MapBuildingPosMgr.h"
#include "game/battle/missions/MapLevelTables.h"
#include "game/common/assets/ABManager.h"
#include "game/config/ExpDataMgr.h"
#include "game/hangar/pages/PageHepler.h"
#include "game/player/ProfileImport.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"
#include "game/ui/binding/RootModelView.h"
#include "game/ui/pages/PageMgr.h"
#include "tests/game/SentRequests.h"
#include "tests/game/ui/TestPages.h"

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

struct WorldMapTest : testing::Test {
    // The engine comes first because members are initialised in the order of their declaration,
    // and the clock below is already a scene object.
    Engine engine;
    TimeManager* clock = SceneObject::Create("clock")->Add<TimeManager>();
    MapBuildingRecordMgr& map = *MapBuildingRecordMgr::Inst();

    WorldMapTest() {
        // The readers are registered before the tables are loaded.
        AddTemplateReaders();
        GameFramework::ABManager::LoadInstalled(GameFramework::DesignTables);
        UserProfile::Inst()->id = 77;
        // This is in milliseconds, so the server's clock stands at 1000 seconds. A boss base
        // without a collection time gets that value below.
        clock->ResetServerTime(1000000);
    }

    const MapBuilding_Boss& Boss(const char* posId) const {
        // The position must be occupied, as the pointer is dereferenced. A building of another
        // kind makes the cast throw, which fails the test.
        return dynamic_cast<MapBuilding_Boss&>(*map.GetMapBuilding(posId));
    }
    std::vector<Text> Positions() const {
        std::vector<Text> positions;
        for (const auto& building : map.BuildingList()) positions.push_back(building->posId);
        return positions;
    }
};

// Good and bad entries are mixed: a8 has a code that is no number, d1 and d2 have kinds that bring
// no building, and d3 is no object. Only the last three are to be left out.
const char* someBases = R"({"pos": {
    "a10": {"bt": 2, "code": "1_4"}, "a9": {"bt": 2, "code": "2_3"}, "a8": {"bt": 2, "code": "high"},
    "b1": {"bt": 3, "code": "9_12", "state": 2, "res": "p2", "t2": 500}, "b2": {"bt": 3, "code": "9_5"},
    "b3": {"bt": 3, "code": "9_6", "res": "glory", "t2": 600}, "d1": {"bt": 53}, "d2": {"bt": 1}, "d3": 5},
    "killedBoss": [3, 7]})";

}  // namespace

TEST_F(WorldMapTest, TheServerSaysWhatStandsWhere) {
    map.LoadRecord(someBases);
    // Shorter names come first and equal lengths go by the alphabet, so a10 is last. The positions
    // v3 to v7 are not in the record; they are there even without a readable one.
    EXPECT_THAT(Positions(), ElementsAre("a8", "a9", "b1", "b2", "b3", "v3", "v4", "v5", "v6", "v7", "a10"));
    const MapBuilding_Boss& captured = Boss("b1");
    EXPECT_TRUE(captured.IsCaptured());
    EXPECT_EQ(captured.GameMode, GameMode::Map_Boss);
    // The level is the second part of the code "9_12".
    EXPECT_EQ(captured.matchLevel, 12);
    EXPECT_EQ(captured.resourceType, CostType::P2);
    EXPECT_EQ(captured.lastCollectTime, 500);
    EXPECT_EQ(Boss("b2").lastCollectTime, 1000);
    EXPECT_EQ(Boss("b3").lastCollectTime, 600) << "though it produces an unknown thing";
    EXPECT_EQ(map.GetTutorialGuideBuilding()->posId, "a10") << "which is to be defended";
    EXPECT_TRUE(map.IsCapturedPMResourceBase());
    // The list names only 3 and 7. Level 12 counts as well because its base, b1, is already
    // captured.
    for (const int level : {3, 7, 12}) EXPECT_TRUE(map.IsKilledBoss(level));
    EXPECT_FALSE(map.IsKilledBoss(5));

    // A text that is no record takes the bases away, but the bosses killed before, 3 and 7, are
    // still known.
    map.LoadRecord("nothing");
    EXPECT_THAT(Positions(), ElementsAre("v3", "v4", "v5", "v6", "v7"));
    EXPECT_EQ(map.KilledBossNum(), 2);
}

TEST_F(WorldMapTest, BasesOfBeatenBossesProduce) {
    map.LoadRecord(someBases);
    EXPECT_EQ(map.WinBoss("b2", 1), CostType::gold);
    EXPECT_TRUE(Boss("b2").IsCaptured());
    EXPECT_EQ(Boss("b2").resourceType, CostType::gold);
    // a9 is no boss base, so winning there gives no product.
    EXPECT_EQ(map.WinBoss("a9", 1), CostType::none);
    map.ClearBuildingAtPosition("a9");
    EXPECT_EQ(map.GetMapBuilding("a9"), nullptr);
}

TEST_F(WorldMapTest, EachPlayerHasHisOwnNews) {
    map.LoadRecord(someBases);
    EXPECT_EQ(map.GetNotAttackedBuildingNum(), 5);
    map.FlagAttackedBuilding("a9");
    map.FlagShowedNewAppearBuilding("b2");
    // The same record is loaded again to show that the flags are kept apart from it: a9 stays
    // attacked and b2 stays seen.
    map.LoadRecord(someBases);
    EXPECT_EQ(map.GetNotAttackedBuildingNum(), 4);
    EXPECT_FALSE(map.IsNewAppearBuilding("b2"));

    UserProfile::Inst()->id = 78;
    // The flags go by the player's id, so after the change the record has to be loaded again
    // before the new player's news can be counted.
    map.LoadRecord(someBases);
    EXPECT_EQ(map.GetNotAttackedBuildingNum(), 5);
    EXPECT_TRUE(map.IsNewAppearBuilding("b2"));
}

TEST_F(WorldMapTest, TheNextPlayerFindsNothingOfIt) {
    ProfileImport::ImportData(Json::Object{{"id", 78}, {"NewOpenedBoss", "b1"}, {"MapStatus", someBases}});
    EXPECT_TRUE(map.IsKilledBoss(3));
    // This profile has no map at all. The import must still empty what the player before left
    // behind.
    ProfileImport::ImportData(Json::Object{{"id", 79}});
    EXPECT_FALSE(map.IsKilledBoss(3));
    EXPECT_TRUE(map.NewOpenedBoss.IsNone());
}

TEST_F(WorldMapTest, ExtraBoxesOpenOneAfterTheOther) {
    SentRequests sent;
    SceneObject* ui = Rectangle::Create("UI")->Object();
    PageMgr::SetUIParent(ui);
    // The page manager finds the page by this name below the UI parent. LoggingPage stands in for
    // the real one and keeps the parameters it was shown with.
    SceneObject* object = Rectangle::Create("PopPage_ChestOpen", ui)->Object();
    object->Add<UIBinding::RootModelView>();
    auto* opening = object->Add<LoggingPage>();
    object->SetActive(false);

    // The box of b2 is 0, which means there is none to open, so after 41 the next one is 42 from
    // b3.
    map.LoadRecord(R"({"box": {"b1": {"box": 41}, "b2": {"box": 0, "lg": 3}}})");
    map.Temporary_GenerateBossBox("b3", 42, 1);
    map.TryReceiveExtraBox();
    // A second call while a box is being received must not replace it; the page still has 41.
    map.TryReceiveExtraBox();
    EXPECT_EQ(opening->Param.TryGet<int>("chestId"), 41);
    // The request goes out only when the page reports that it is shown, so the test calls that
    // action itself.
    opening->Param.TryGet<PageHepler::Action>("onShow")();
    EXPECT_THAT(sent.Take(), ElementsAre("ReceiveMapExtraBox b1"));

    engine.Step(1);
    PageMgr::Hide("PopPage_ChestOpen");  // the server has given nothing
    engine.Step(1);
    EXPECT_FALSE(map.IsReceivingExtraBox());
    map.TryReceiveExtraBox();
    EXPECT_EQ(opening->Param.TryGet<int>("chestId"), 42);
}

TEST_F(WorldMapTest, TheMapIsRenewedFromTimeToTime) {
    SentRequests sent;
    map.LoadRecord(R"({"refreshTime": 50})");
    const auto sentAfter = [&](float seconds) {
        // The map is asked to refresh once a second, yet only one request goes out at first. The
        // next must come after more than 800 further seconds, but within the 200 that follow
        // those.
        for (; seconds > 0; --seconds) engine.Step(1), map.RequestRefresh();
        return sent.Take();
    };
    EXPECT_THAT(sentAfter(2), ElementsAre("RefreshMap"));
    EXPECT_THAT(sentAfter(800), IsEmpty());
    EXPECT_THAT(sentAfter(200), ElementsAre("RefreshMap"));
}

TEST_F(WorldMapTest, EveryPositionHasATerrainAndEveryLevelAProduct) {
    for (const char* posId : {"a1", "a20", "b1", "b8", "bx1", "bx3"})
        EXPECT_TRUE(TerrainNameHelper::IsDefinedTerrain(
            static_cast<int>(MapBuildingCfgMgr::Inst()->GetScene(posId))));
    EXPECT_EQ(MapBuildingCfgMgr::Inst()->GetScene("a1"), TerrainName::HY);
    for (int level = 1; level <= ExpDataMgr::Inst()->MaxLevel(); ++level) {
        const auto* row = Map_ResourceProduceMgr::Inst()->GetResourcesProduceData(level);
        ASSERT_TRUE(row) << level;
        // Products and weights are parallel lists, so a row with unequal lengths could not be
        // drawn from properly.
        EXPECT_EQ(row->resource.size(), row->resourceProb.size()) << level;
        if (row->resource[0] == CostType::gold)
            EXPECT_LE(row->capacity, Map_DuelDataMgr::Inst()->GetDuelData(level)->reward[0].costValue)
                << "level " << level << " pays those more who do not fly";
    }
}

TEST_F(WorldMapTest, ProductsAreDrawnByTheirWeights) {
    Map_ResourcesProduceData row;
    // A row without products falls back to gold.
    EXPECT_EQ(row.GetRandomResources(), CostType::gold);
    row.resource = {CostType::A1, CostType::T1, CostType::B1};
    row.resourceProb = {0, 1, 1};
    std::map<CostType, int> drawn;
    for (int i = 0; i < 1000; ++i) ++drawn[row.GetRandomResources()];
    EXPECT_EQ(drawn[CostType::A1], 0);
    // The weights 0, 1, 1 give T1 half of the draws. The spread of 1000 such draws is about 16, so
    // a margin of 100 does not fail by chance.
    EXPECT_NEAR(drawn[CostType::T1], 500, 100);
}

TEST_F(WorldMapTest, BasesPileUpUntilTheyAreFull) {
    Map_ResourcesProduceData row;
    row.interval = 600;
    row.amount = 5;
    // Eight steps of 600 seconds at 5 each fill the base, which takes 4800 seconds.
    row.capacity = 40;
    struct Case {
        double since;
        int produced, collected;
        double next;
    };
    constexpr double Now = 1e9;
    // After 1500 seconds two steps are complete: 10 are collected and the time moves on by 1200,
    // to Now - 300. After 6000 seconds 50 were produced but only 40 fit, and the time becomes Now.
    // The last case would give more than an int holds, so the produced amount stops at its
    // maximum.
    const Case cases[] = {
        {Now - 599, 0, 0, Now - 599},
        {Now - 1500, 10, 10, Now - 300},  // a step that has begun continues
        {Now - 4800, 40, 40, Now},
        {Now - 6000, 50, 40, Now},
        {Now + 700, 0, 0, Now + 700},  // the clock was set back
        {-1e15, std::numeric_limits<int>::max(), 40, Now},
    };
    for (const auto& [since, produced, collected, next] : cases) {
        // Collect moves the time it is given, so each case works on a copy.
        double time = since;
        EXPECT_EQ(row.Produced(since, Now), produced) << since;
        EXPECT_EQ(row.Collect(time, Now), collected) << since;
        EXPECT_EQ(time, next) << since;
    }
}

TEST_F(WorldMapTest, PositionsAreAnchorsInTheScene) {
    auto* positions = SceneObject::Create("positions")->Add<MapBuildingPosMgr>();
    SceneObject::Create("a1", positions->Object())->SetPosition({1, 2, 3});
    Vector3 place;
    EXPECT_TRUE(positions->TryGetPos("a1", place));
    EXPECT_EQ(place, Vector3(1, 2, 3));
    EXPECT_FALSE(positions->TryGetPos("a2", place));
    // A failed search sets the place to zero and does not leave the one found before.
    EXPECT_EQ(place, Vector3());
}
