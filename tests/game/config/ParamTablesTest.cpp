/*
 * Exercises the classes that fill single settings from XML and JSON. A test typically writes a
 * small table into a bundle, lets the class under test read it, and checks the values that arrive
 * and the messages in `logged`. The singletons keep what they have read, so a table must be loaded
 * before their first use or be followed by a reload.
 */
#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/assets/Bundle.h"
#include "engine/assets/BundleFormat.h"
#include "engine/assets/Template.h"
#include "engine/core/Error.h"
#include "engine/core/Log.h"
#include "engine/system/Files.h"
#include "game/common/assets/ABManager.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/EtcParam.h"
#include "game/config/GameEtcCfgMgr.h"
#include "game/config/GameFuncMgr.h"
#include "game/config/MiscCfgData.h"
#include "game/config/PlaneCodeMgr.h"
#include "game/config/UtilArgs.h"
#include "game/config/XmlParams.h"
#include "game/player/UserProfile.h"
#include "game/player/net/UserAccountSettings.h"
#include "tests/game/TablesFixture.h"
#include "tests/game/common/TunedPart.h"

using namespace engine;
using testing::ElementsAre;
using testing::EndsWith;
using testing::IsEmpty;

namespace {

struct ParamTablesTest : TablesFixture {
    // Unloads every bundle first, so the text given here is the only table to be found.
    static void Load(std::string_view name, std::string_view kind, std::string_view text) {
        Bundle::UnloadAll();
        Bundle::Load("encrypted/configfile", BundleFormat::Write({{name, kind, text}}));
    }
    // Empties the list, so a later check sees only newer messages.
    std::vector<std::string> Logged() { return std::exchange(logged, {}); }
};

}  // namespace

TEST_F(ParamTablesTest, XmlSetsFieldsByNameUntilAValueDoesNotFit) {
    auto* part = SceneObject::Create("part")->Add<TunedPart>();
    // The later `count` wins. No 9 reaches a field: case counts in type and field names alike, and
    // `_weight` cannot be set. Spaces around the int and the bool are dropped, but those in the
    // string belong to it.
    Load("part", "xml", R"(<any>
        <count type="int"> 5 </count> <count type="int">6</count>
        <speed type="Float">9</speed> <Speed type="float">9</Speed> <_weight type="float">9</_weight>
        <isLoud type="bool"> FALSE </isLoud>
        <title type="string"> two words </title>
        <offset type="Vector3">(1, 2, -3.5)</offset>
    </any>)");
    ReadXmlParams("part", part);
    EXPECT_EQ(part->count, 6);
    EXPECT_EQ(part->speed, 0.1f);
    EXPECT_FALSE(part->isLoud);
    EXPECT_EQ(part->title, " two words ");
    EXPECT_EQ(part->offset, Vector3(1, 2, -3.5f));
    EXPECT_THAT(Logged(), ElementsAre("part/speed: Float invalid type", "part/Speed did not config",
                                      "part/_weight did not config"));

    // 3000000000 exceeds the largest int, 2147483647, and the last element fails for lack of a
    // type.
    for (const char* wrong : {R"(<isLoud type="bool">yes</isLoud>)", R"(<count type="float">1</count>)",
                              R"(<count type="int">3000000000</count>)",
                              R"(<offset type="Vector3">(1, 2)</offset>)", R"(<unknown>1</unknown>)"}) {
        part->count = 0;
        // The wrong element stands between two good ones. A `count` of 1 afterwards shows that
        // values set before the Error stay, and that nothing after it is read.
        Load("part", "xml",
             "<any><count type='int'>1</count>" + std::string(wrong) + "<count type='int'>2</count></any>");
        EXPECT_THROW(ReadXmlParams("part", part), Error) << wrong;
        EXPECT_EQ(part->count, 1) << wrong;
    }
    Load("part", "xml", "<any>");
    EXPECT_THROW(ReadXmlParams("part", part), Error);
}

TEST_F(ParamTablesTest, TheFilesOfTheGameHaveNoMistakes) {
    GameFramework::ABManager::LoadInstalled(GameFramework::DesignTables);
    // Inst() makes each object read its table and log the mistakes in it, so the check of `logged`
    // has to come last.
    GameEtcCfgMgr::Inst();
    UtilArgs::Inst();
    EtcParam::Inst();
    EXPECT_GT(CfgDataCollection::GetMiscCfgData().RecoveryReputationValue, 0);  // other code divides by it
    EXPECT_TRUE(Assets::Find<GameFramework::UserAccountSettings>("UserAccountSettings"));
    EXPECT_THAT(logged, IsEmpty());
}

TEST_F(ParamTablesTest, FeaturesOpenWithThePlayersLevel) {
    const std::tuple<const char*, bool (*)(), int> features[] = {
        {"name", GameFuncMgr::IsChangeNameOpened, 1}, {"shop", GameFuncMgr::IsShopOpened, 2},
        {"1v1", GameFuncMgr::IsPvp1Opened, 2},        {"tasks", GameFuncMgr::IsDailyTaskOpend, 3},
        {"DrGhost", GameFuncMgr::IsUnlockDrGhost, 3}, {"social", GameFuncMgr::IsSocialOpened, 4},
        {"2v2", GameFuncMgr::IsPvp2Opened, 6},        {"lab", GameFuncMgr::IsLabOpened, 8},
        {"4v4", GameFuncMgr::IsPvp4Opened, 10}};
    for (const auto& [name, isOpen, level] : features) {
        UserProfile::Inst()->SetLevel(-1);
        EXPECT_FALSE(isOpen()) << name;
        UserProfile::Inst()->SetLevel(level - 1);
        EXPECT_FALSE(isOpen()) << name;
        UserProfile::Inst()->SetLevel(level);
        EXPECT_TRUE(isOpen()) << name;
    }
    // The loop leaves the player at level 10, so a limit of 11 closes the shop again once
    // ManualReload has read it.
    Load("utilArgs", "xml", R"(<utilArgs><UnlockShopLimit type="int">11</UnlockShopLimit></utilArgs>)");
    UtilArgs::ManualReload();
    EXPECT_FALSE(GameFuncMgr::IsShopOpened());
}

TEST_F(ParamTablesTest, EventsOpenWithMedalsWhateverTheLevel) {
    UserProfile::Inst()->SetLevel(30);
    UtilArgs& rules = *UtilArgs::Inst();
    // The pairs hold references into the rules, so assigning to `medals` below changes the very
    // threshold that the function reads on its next call.
    const std::pair<bool (*)(), int&> events[] = {
        {GameFuncMgr::IsUnlockColSato, rules.UnlockColSato},
        {GameFuncMgr::IsUnlockLtGenVictor, rules.UnlockLtGenVictor},
        {GameFuncMgr::IsUnlockLimitedTimeAct, rules.UnlockLimitedTimeAct}};
    for (const auto& [isOpen, medals] : events) {
        EXPECT_FALSE(isOpen()) << medals;
        medals = 0;
        EXPECT_TRUE(isOpen());
    }
}

TEST_F(ParamTablesTest, SingleValuesAreReadOneByOne) {
    // 12.5 loses its fraction in an int field, and the text "13" passes for a number. 3000000000
    // does not fit, so its field stays 0 and is logged. `slot5price` is another name and does not
    // overwrite Slot5Price.
    Load("miscCfg", "json", R"({"Slot5Price": 12.5, "Slot6Price": "13", "UpgradeRwdDmd": 3000000000,
        "slot5price": 1, "FreeDiamondVisible": 1, "ChatTextLimit": 40})");
    const MiscCfgData& values = CfgDataCollection::GetMiscCfgData();
    EXPECT_EQ(values.Slot5Price, 12);
    EXPECT_EQ(values.Slot6Price, 13);
    EXPECT_EQ(values.UpgradeRwdDmd, 0);
    EXPECT_TRUE(values.FreeDiamondVisible);
    EXPECT_EQ(values.ChatTextLimit, 40);
    ASSERT_EQ(logged.size(), 19u);
    EXPECT_EQ(logged[0], "解析数据异常: UpgradeRwdDmd");
    EXPECT_EQ(logged[1], "TeamBattleExpireTime 字段未配置!");

    // A root that is no object is refused as a whole: the values read before stay, and the
    // reference taken above still shows 40.
    Load("miscCfg", "json", "[]");
    logged.clear();
    CfgDataCollection::ReloadAll();
    EXPECT_THAT(logged, testing::Contains("数据配置错误!"));
    EXPECT_EQ(values.ChatTextLimit, 40);
}

TEST_F(ParamTablesTest, PlaneCodesLeadToArt) {
    // Names and codes are different keys: planePrefab and planeShadow go by plane name,
    // planeTexture and planeBlueprint by plane code, and missilePrefab by the template name found
    // through planePrefab.
    Load("planeCode", "json", R"json({
        "planeName": {"C01": "Kite", "C01_B": "Kite_B", "C02": "Gull"},
        "planePrefab": {"Kite": "KiteModel"},
        "planeShadow": {"Kite": "KiteShadow"},
        "planeTexture": {"C02": "GullPicture"},
        "planeBlueprint": {"C02": "GullPlan"},
        "BossPlaneNames": {"U7": "Condor"},
        "planeDisplayPosition_3D": {"Default": "0,1,0", "C02": "(0, 2, 0)"},
        "planeDisplayRotation_3D": {"C01_B": "0,90,0"},
        "planeDisplayScale": {"C01": 1.1, "C02": "large"},
        "planePodPosition": {"P1": "1,2,3"},
        "planeMissileScale": {"M1": "2,2,2"},
        "missilePrefab": {"none": 1, "KiteModel": {"M1": "M1_Small"}}
    })json");
    const PlaneCodeMgr& planes = *PlaneCodeMgr::Inst();
    // C01_B is named Kite_B, which without its suffix is Kite and leads to KiteModel. Gull has no
    // prefab and stands for itself; a lower-case _c is no suffix.
    EXPECT_EQ(planes.GetPlaneTemplateName(planes.GetPlaneName("C01_B")), "KiteModel");
    EXPECT_EQ(planes.GetPlaneTemplateName("Gull_C"), "Gull");
    EXPECT_EQ(planes.GetPlaneTemplateName("Gull_c"), "Gull_c");
    EXPECT_EQ(planes.GetPlaneShadowTexture("Kite_B"), "KiteShadow");
    EXPECT_EQ(planes.GetPlaneTexture("C02"), "GullPicture");
    EXPECT_EQ(planes.GetPlaneTexture("C01_B"), "Kite_B");
    EXPECT_EQ(planes.GetPlaneBlueprintTexture("C02"), "BP_GullPlan");
    EXPECT_EQ(planes.GetPlaneBlueprintTexture("C01"), "BP_Kite");
    EXPECT_EQ(planes.GetBossPlaneName("U7"), "Condor");
    EXPECT_EQ(planes.GetBossPlaneName("C01"), "Kite");
    EXPECT_EQ(planes.GetMissileTemplateNameWithPlaneCode("C01_B", "M1"), "M1_Small");
    EXPECT_EQ(planes.GetMissileTemplateNameWithPlaneCode("C01", "M2"), "M2");
    EXPECT_EQ(planes.GetMissileTemplateNameWithPlaneCode("C02", "M1"), "M1");

    EXPECT_EQ(planes.GetPlaneDisplayPosition_3DHangar("C02"), Vector3(0, 2, 0));
    // C02_B takes Default rather than the row of C02. Rotations have no Default here, so C01 gets
    // zero although C01_B has a row.
    EXPECT_EQ(planes.GetPlaneDisplayPosition_3DHangar("C02_B"), Vector3(0, 1, 0));
    EXPECT_EQ(planes.GetGetPlaneDisplayRotation_3DHangar("C01_B"), Vector3(0, 90, 0));
    EXPECT_EQ(planes.GetGetPlaneDisplayRotation_3DHangar("C01"), Vector3::Zero);
    EXPECT_EQ(planes.GetPlanePodPosition("P1"), Vector3(1, 2, 3));
    EXPECT_EQ(planes.GetPlaneMissileScale("M1"), Vector3(2, 2, 2));
    EXPECT_EQ(planes.GetPlaneMissileScale("M2"), Vector3::One);
    // C01_C has no row, so it takes 1.1 from C01 and adds 0.04 for its suffix; X1_B starts from 1
    // and adds 0.02. The text "large" counts as 1 and is not logged.
    const std::pair<const char*, float> scales[] = {
        {"C01", 1.1f}, {"C01_C", 1.14f}, {"C02", 1}, {"X1_B", 1.02f}, {"X1_b", 1}};
    for (const auto& [code, scale] : scales)
        EXPECT_FLOAT_EQ(planes.GetPlaneDisplayScale(code), scale) << code;
    EXPECT_THAT(logged, IsEmpty());

    // Sections are replaced one by one. The empty planePrefab takes effect, so Kite no longer
    // leads to KiteModel, but planeName is no object and keeps its former rows.
    Load("planeCode", "json",
         R"({"planePrefab": {}, "planeShadow": {}, "planeName": 5, "planeTexture": {}})");
    PlaneCodeMgr::ManualReload();
    EXPECT_THAT(logged, ElementsAre(EndsWith("planeName is no object")));
    EXPECT_EQ(planes.GetPlaneTemplateName("Kite"), "Kite");
    EXPECT_EQ(planes.GetPlaneName("C01"), "Kite");
}
