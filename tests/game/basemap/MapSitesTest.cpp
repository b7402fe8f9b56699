/*
 * Puts the installed world map on the screen and uses its sites as a player would: tapping bases,
 * attacking, collecting and picking up packages. The fixture loads the records of bases and
 * packages before it creates the map, so that the sites find their data when they appear. Results
 * are read from the open page, the shared record, the player's gold and the requests gathered in
 * sent. One test leaves the map aside and checks that the tables and pictures have an entry for
 * each map mission.
 */
#include <gmock/gmock.h>

#include "engine/assets/Bundle.h"
#include "engine/assets/Template.h"
#include "engine/reflect/ClassInfo.h"
#include "engine/render/Sprite.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Scenes.h"
#include "game/Startup.h"
#include "game/analytics/GAHelper.h"
#include "game/basemap/MapBuildingRecordMgr.h"
#include "game/basemap/MissionCode.h"
#include "game/basemap/buildings/UGUIMapBuilding_Common.h"
#include "game/basemap/buildings/UGUIMapBuilding_Resource.h"
#include "game/basemap/buildings/UGUIRndBonusPkg.h"
#include "game/basemap/pages/UGUIMapDialog_Common.h"
#include "game/battle/missions/MapLevelTables.h"
#include "game/battle/units/BirthPointMgr.h"
#include "game/chests/RndBonusPkgRecordMgr.h"
#include "game/common/Constant.h"
#include "game/common/SGData.h"
#include "game/config/ExpDataMgr.h"
#include "game/config/MissionFacts.h"
#include "game/display/UIDataUtils.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"
#include "game/ui/pages/PageMgr.h"
#include "tests/engine/UiFixture.h"
#include "tests/game/SentRequests.h"

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

/// Uses the world map as it comes with the game.
struct MapSitesTest : UiTest {
    SentRequests sent;
    MapBuildingRecordMgr& record = *MapBuildingRecordMgr::Inst();
    SceneObject* map = nullptr;

    MapSitesTest() {
        Startup::Open("Pages");
        // Lets the scene just opened come into being before its "UI" object is looked up.
        loop.Step(0);
        PageMgr::SetUIParent(Scenes::FindObject("UI"));
        UserProfile::Inst()->id = 77;
        // The clock is set in milliseconds to 10000 seconds. The t2 values below are seconds: b1
        // was emptied 7230 seconds ago and b2 just 10.
        TimeManager::InstAC()->ResetServerTime(10000 * 1000);
        record.LoadRecord(R"({"pos": {"a1": {"bt": 2, "code": "1_1"}, "a2": {"bt": 2, "code": "4_2"},
            "b1": {"bt": 3, "code": "9_1", "state": 2, "res": "gold", "t2": 2770},
            "b2": {"bt": 3, "code": "9_2", "state": 2, "res": "gold", "t2": 9990}}})");
        RndBonusPkgRecordMgr::Inst()->LoadRecord(R"({"bonus": {"a3": 1}})");
        map = Instantiate(Assets::Find<Template>("MapUI")->root);
        // The copy is switched on explicitly, and the second after that gives its sites time to
        // set themselves up.
        map->SetActive(true);
        Wait(1);
    }

    void Wait(float seconds) {
        // Goes in steps of 0.1 so that animations and waits run over many frames instead of one
        // long jump.
        for (; seconds > 0; seconds -= 0.1f) loop.Step(0.1f);
    }
    template <class Site>
    Site& At(const std::string& posId) {
        return *map->Find("UIMapBuildingMgr/" + posId)->template Need<Site>();
    }
};

}  // namespace

TEST_F(MapSitesTest, ABaseTellsWhatWaitsAndIsAttacked) {
    auto& base = At<UGUIMapBuilding_Common>("a2");
    // Both values come from the code "4_2": 4 is the mission, whose icon is named here, and 2 the
    // level.
    EXPECT_EQ(base.Icon, "Icon_Mission4_Blitz");
    EXPECT_EQ(base.Level, "2");
    EXPECT_TRUE(base.IsNew);
    base.OnTapBuilding();
    // The cast gives null if the page is absent or of another type, and the assertion then ends
    // the test before the pointer is used.
    auto* dialog = dynamic_cast<UGUIMapDialog_Common*>(PageMgr::GetPage("MapDialog_Common", nullptr, false));
    ASSERT_TRUE(dialog && dialog->Shown());
    EXPECT_EQ(dialog->Title, base.Name);
    EXPECT_THAT(dialog->Goal->Str(), testing::HasSubstr("5"));
    EXPECT_GT(dialog->Rewards.ItemsCount(), 0);
    At<UGUIMapBuilding_Common>("a1").OnTapBuilding();
    EXPECT_EQ(dialog->Title, base.Name) << "the map waits below it";

    // Gives the dialog time to finish appearing before its button is used.
    Wait(1);
    dialog->OnTapAttackBtn();
    // Comes while the attack on a2 is beginning, so it has no effect.
    At<UGUIMapBuilding_Common>("a1").FocusThenStartBattle();
    EXPECT_TRUE(record.IsAttackedBuilding("a2"));
    EXPECT_FALSE(record.IsAttackedBuilding("a1")) << "one battle at a time";
    // Hiding the map gives up the battle that was beginning, and a start from the hidden map is
    // ignored. Once it is shown again, a1 can be attacked.
    map->SetActive(false);
    At<UGUIMapBuilding_Common>("a1").FocusThenStartBattle();
    EXPECT_FALSE(UGUIMapBuilding_Common::IsBattleBeginning());
    map->SetActive(true);
    At<UGUIMapBuilding_Common>("a1").FocusThenStartBattle();
    EXPECT_TRUE(record.IsAttackedBuilding("a1")) << "he has left the map, and comes back";
}

TEST_F(MapSitesTest, NoMissionLacksAnything) {
    std::vector<Text> lacking;
    // Goes through the reflected values, so a new mode is covered without a change here as long as
    // its name begins with "Map_".
    for (const EnumValue& each : EnumInfo::Of(typeid(GameMode))->values) {
        const Text name = each.name;
        if (!name.Str().starts_with("Map_")) continue;
        const auto mode = static_cast<GameMode>(each.value);
        const MissionFacts* facts = MissionFacts::Find(mode);
        // Collects what is missing instead of failing at once, so that one run names all gaps of
        // all modes.
        const auto require = [&](bool isThere, const char* what) {
            if (!isThere) lacking.push_back(name + " lacks " + what);
        };
        require(facts, "its row in MissionFacts");
        // The facts are read below, so a mode without a row can't be checked further.
        if (!facts) continue;
        // Writes the code and reads it back. If two modes shared a number, at least one of them
        // would come back as the other. Level 12 also covers two digits.
        require(MissionCode::Parse(MissionCode{mode, 12}.ToText()) == MissionCode{mode, 12},
                "a number of its own");
        // A mission may do without an icon, but one that is named has to exist.
        require(!facts->icon || Assets::Find<Sprite>(facts->icon), "its icon");
        require(Assets::Find<Sprite>(UIDataUtils::GetEnemyBaseSprite(mode)), "the picture of its base");
        require(FindMapLevel(mode, 1), "levels");
        require(ExpDataMgr::Inst()->GetRewardExp(mode, 1) > 0, "experience");
        require(BirthPointMgr::Inst()->GetAIBirthPoint(mode), "an entrance");
        // Getting the name of the enum value back counts as having no entry.
        require(GA::GAHelper::GetGameModeName(mode) != name, "its name in GameAnalysName.asset");
    }
    EXPECT_THAT(lacking, IsEmpty());
}

TEST_F(MapSitesTest, CapturedBasesAreCollected) {
    auto& mine = At<UGUIMapBuilding_Resource>("b1");
    auto& empty = At<UGUIMapBuilding_Resource>("b2");
    Wait(3);
    EXPECT_TRUE(mine.IsShowPrompt);
    EXPECT_FALSE(empty.IsShowPrompt);
    const int gold = UserProfile::Inst()->Gold();
    mine.OnTapBuilding();
    // 7230 seconds at 120 for each piece make 60. They account for 7200, so the request carries
    // 2770 + 7200 = 9970 and the remaining 30 seconds are kept.
    EXPECT_EQ(UserProfile::Inst()->Gold(), gold + 60);
    EXPECT_THAT(sent.Take(), ElementsAre("CollectResource b1 1 9970 gold"));
    EXPECT_FALSE(mine.IsShowPrompt);
    // With nothing to collect, a tap opens the dialog instead, and even a direct call to collect
    // sends no request.
    empty.OnTapBuilding();
    EXPECT_TRUE(PageMgr::IsPageActice("MapDialog_Resource"));
    empty.CollectResource();
    EXPECT_THAT(sent.Take(), IsEmpty());
}

TEST_F(MapSitesTest, ABaseIsSeenToFallOnce) {
    // Marks b1 as just beaten, which is what makes the next load show its fall.
    SGData::Put(Constant::Mark_DefeateBoss, Text("b1"), SGData::DataScope::Game);
    auto& taken = At<UGUIMapBuilding_Resource>("b1");
    const auto load = [&] { taken.SetBuildingData(record.GetMapBuilding("b1")); };
    load();
    EXPECT_TRUE(UGUIMapBuilding_Resource::DoingAppearTween());
    EXPECT_FALSE(taken.IsNameVisible);
    // The flag is shared by all such sites. Hiding the map in the middle of the animation has to
    // clear it, or it would stay set.
    map->SetActive(false);
    EXPECT_FALSE(UGUIMapBuilding_Resource::DoingAppearTween());
    map->SetActive(true);
    // The mark is used up by now, so the second load shows the base at once, with its name and
    // without the animation.
    load();
    EXPECT_TRUE(taken.IsNameVisible) << "it does not stay unseen";
    EXPECT_FALSE(UGUIMapBuilding_Resource::DoingAppearTween());
}

TEST_F(MapSitesTest, PackagesArePickedUp) {
    const int gold = UserProfile::Inst()->Gold();
    map->Find("Packages/a3")->Need<UGUIRndBonusPkg>()->OnTapReceive();
    // The package leaves the map with a short delay, so its absence is checked after this second.
    Wait(1);
    EXPECT_EQ(UserProfile::Inst()->Gold(), gold + 40);
    EXPECT_THAT(sent.Take(), ElementsAre("ReceiveRndBonusPackage a3"));
    EXPECT_FALSE(map->Find("Packages/a3"));
}
