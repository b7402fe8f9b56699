/*
 * Looks for contradictions within and between the design tables. A function of type FindMistakes
 * reads them, mostly through their managers, puts one claim after another to a TableCheck and
 * returns the mistakes gathered there. One test runs the functions in `tables` over the installed
 * data and expects nothing; another puts faulty tables in front of that data and looks for exact
 * messages; the last breaks one table at a time and asks AllTables::Check. The data comes from
 * loaded bundles, so LoadGame has to run before any of these functions.
 */
#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/assets/Bundle.h"
#include "engine/assets/BundleFormat.h"
#include "engine/assets/Template.h"
#include "engine/core/FindOr.h"
#include "engine/core/Log.h"
#include "engine/reflect/ClassInfo.h"
#include "engine/system/Files.h"
#include "game/common/LanguageManager.h"
#include "game/common/assets/ABManager.h"
#include "game/config/AllTables.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/ConfigTable.h"
#include "game/config/ExpDataMgr.h"
#include "game/config/PlaneAttrMgr.h"
#include "game/config/PlaneCameraPosData.h"
#include "game/config/PlaneCodeMgr.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/config/RankEtcCfgData.h"
#include "game/config/UtilArgs.h"
#include "game/hangar/PlaneAttrCalc.h"
#include "game/hangar/PlaneUpgradeDataMgr.h"
#include "tests/game/TableCheck.h"
#include "tests/game/TablesFixture.h"

// Checks the design tables, and above all how they fit together. A table has a function that lists its
// mistakes; add yours to `tables`.

using namespace engine;
using testing::Contains;
using testing::IsEmpty;
using testing::IsSupersetOf;

namespace {

const std::vector<PlaneEtcInfo>& Planes() { return PlaneEtcInfoMgr::Inst()->GetPlaneEtcInfoList(); }

// A gift has to fail this test, because the caller demands that being for sale and having a price
// agree.
bool IsPrice(const Cost& cost) {
    return cost.costType == CostType::gold || cost.costType == CostType::diamond;
}

// Brings prices to one scale: diamonds count DM_Gold each, other currencies one for one. With a
// DM_Gold of 10, 5 diamonds would be worth 50.
float WorthInGold(const Cost& cost) {
    const float worth = cost.costType == CostType::diamond ? UtilArgs::Inst()->DM_Gold : 1;
    return static_cast<float>(cost.costValue) * worth;
}

// Says whether a player can ever fulfil the rule by which a plane opens. Like IsPrice, it must be
// false for gifts.
bool CanBeMet(const PlaneEtcInfo& info) {
    const RankEtcCfgData& ranks = CfgDataCollection::GetRankEtcCfgData();
    switch (info.UnlockType) {
        case PlaneUnlockType::level:
            return info.UnlockArg >= 1 && info.UnlockArg <= ExpDataMgr::Inst()->MaxLevel();
        case PlaneUnlockType::boss:
            return info.UnlockArg >= 1;
        case PlaneUnlockType::date:
            return info.UnlockDateTime > 0;
        // Never met, so a plane with this rule passes only as a gift.
        case PlaneUnlockType::achi:
            return false;
        // Medals, among others, end here: the argument may not exceed what the highest rank asks
        // for. The 99999 of C99 in the faulty table does.
        default:
            return info.UnlockArg > 0 && info.UnlockArg <= ranks.GetMinVSPoint(ranks.MaxRank());
    }
}

/// Checks the planes that open one after another with the player's level.
void CheckLevelChain(TableCheck& table) {
    // Sorted by level, so the second loop meets the planes in the order in which they open. A
    // second plane at the same level is reported and left out of the chain.
    std::map<int, const PlaneEtcInfo*> chain;
    for (const PlaneEtcInfo& info : Planes())
        if (info.AvailableLimt == PlaneAvailableLimit::unlock && info.UnlockType == PlaneUnlockType::level)
            table.Require(chain.try_emplace(info.UnlockArg, &info).second, info.ID,
                          "opens together with another plane");
    const PlaneEtcInfo* previous = nullptr;
    for (const auto& [level, info] : chain) {
        const float price = WorthInGold(info->Cost);
        const float before = previous ? WorthInGold(previous->Cost) : 0;
        // In the faulty table C01 opens at level 1 for 100 gold and C97 at level 9 for 900. 900 is
        // above 2 * 100 and 9 is above 1 + 7, so C97 is both too dear and too late. The first
        // plane has nothing to be compared with, and a free predecessor sets no upper limit.
        table.Require(!previous || price > before, info->ID, "costs no more than the one before it");
        table.Require(before == 0 || price <= 2 * before, info->ID, "is suddenly dear");
        table.Require(!previous || level <= previous->UnlockArg + 7, info->ID, "is long in coming");
        table.Require(level == 1 || WorthInGold(info->AdvCost) > price, info->ID,
                      "is cheap for the impatient");
        previous = info;
    }
}

Mistakes MistakesInPlaneEtcData() {
    TableCheck table{"PlaneEtcData.asset"};
    const PlaneEtcInfoMgr& catalogue = *PlaneEtcInfoMgr::Inst();
    std::map<PlaneCategory, float> drops;
    for (const PlaneEtcInfo& info : Planes()) {
        const bool isForSale = info.AvailableLimt != PlaneAvailableLimit::gift;
        const bool isOffer = isForSale && info.AvailableLimt != PlaneAvailableLimit::unlock;
        const int cap = PlaneUpgradeDataMgr::Inst()->GetMaxBlueprint(info.Category, 1);
        // The lookup gives one row for an ID, so a second row with the same ID has another address
        // and gives itself away.
        table.Require(catalogue.GetPlaneEtcInfo(info.ID) == &info, info.ID, "stands there twice");
        table.Require(isForSale == IsPrice(info.Cost), info.ID, "has a wrong price");
        table.Require(isForSale == CanBeMet(info), info.ID, "has a wrong rule");
        table.Require(!isOffer || info.Category <= PlaneCategory::S, info.ID, "cannot be on offer");
        table.Require(info.GiveBlueprint <= cap, info.ID, "comes with more blueprints than can be kept");
        drops[info.Category] += info.BpDropProb;
    }
    // The probabilities of a category have to add up to 1, with some room for rounding in the
    // float sum. The faulty table gives 0.5 + 0.2 = 0.7.
    for (const auto& [category, probability] : drops)
        table.Require(std::abs(probability - 1) < 0.001f, ToText(category),
                      Format("BpDropProb makes {0}", probability));
    // The loop over the rows cannot notice a plane that has none, so these are asked for by ID.
    for (const char* plane : {"C01", "B01", "A01", "S01", "B08", "B301", "S08"})
        table.Require(catalogue.IsValidPlane(plane), plane, "is missing");
    CheckLevelChain(table);
    return table.mistakes;
}

/// An attribute of a plane with its basic values, at this level.
float AttrOf(const PlaneEtcInfo& info, PlaneAttrType type, int level = 1) {
    // A special value is added to the basic one and does not replace it; a plane without one for
    // this type adds 0. The upgrades go by category, not by plane.
    return PlaneAttrMgr::Inst()->GetBasicAttr(type) +
           FindOr(PlaneAttrMgr::Inst()->GetSpecAttr(info.ID), type, 0) +
           PlaneUpgradeDataMgr::Inst()->GetTotalAddAttr(info.Category, type, level);
}

/// How many seconds a fight lasts between two pilots of this plane who see each other for a third of the
/// time, and hit with every second shot.
float FightSeconds(const PlaneEtcInfo& info, int level) {
    const auto attr = [&](PlaneAttrType type) { return AttrOf(info, type, level); };
    using enum PlaneAttrType;
    // The smaller rate sets the pace, so a faster lock gains nothing once reloading is the limit.
    // Both pilots fly the same plane, so its damage reduction weakens its own hits.
    const float missiles = std::min(attr(MLockSpd), 2 * attr(MReloadSpd)) * attr(MDmg) * (1 - attr(MDmgRdc));
    // The share of the time in which the gun fires. A CHotThreshold of 3 and a CColdSpd of 0.5
    // give 3 / (3 + 2) = 0.6.
    const float firing = attr(CHotThreshold) / (attr(CHotThreshold) + 1 / attr(CColdSpd));
    const float bullets = firing * attr(CFreq) * attr(CDmg) * (1 - attr(CDmgRdc));
    // Armor of 200 against a sum of 40 lasts 200 / (40 / 6) = 30 seconds.
    return attr(Armor) / ((missiles + bullets) / 3 / 2);
}

// Compares only the attributes for which the plane has special values, at level 1. If it has none,
// all_of is true and the plane counts as nowhere better.
bool IsNowhereBetter(const PlaneEtcInfo& plane, const PlaneEtcInfo& other) {
    const auto& own = PlaneAttrMgr::Inst()->GetSpecAttr(plane.ID);
    return std::ranges::all_of(
        own, [&](const auto& attr) { return AttrOf(plane, attr.first) <= AttrOf(other, attr.first); });
}

Mistakes MistakesInPlaneAttrData() {
    using enum PlaneAttrType;
    TableCheck table{"PlaneAttrData.asset"};
    const PlaneAttrMgr& attrs = *PlaneAttrMgr::Inst();
    for (const EnumValue& value : EnumInfo::Of(typeid(PlaneAttrType))->values) {
        const auto type = static_cast<PlaneAttrType>(value.value);
        const Threshold bar = attrs.GetAttrRef(type);
        if (type != None)
            table.Require(bar.Min < bar.Max && bar.InRange(attrs.GetBasicAttr(type)), value.name,
                          "does not fit its bar");
    }
    // A bar may reach down to 0 or lower, so fitting it does not prove that a value can be divided
    // by.
    for (const PlaneAttrType divisor :
         {Agility, Armor, MDmg, MReloadSpd, MLockRng, MLockSpd, MSpd, MAcc, CDmg, CHotThreshold, CColdSpd,
          CFireRng, CSpd, CFreq, Speed, Acc, Energy, EnergyRec, DodgeMotionSpd})
        table.Require(attrs.GetBasicAttr(divisor) > 0, ToText(divisor), "must be more than 0");

    // Reads the asset itself, because its rows have to be walked to find IDs that belong to no
    // plane, such as C96 in the faulty table.
    const auto& rows = Assets::Find<PlaneAttrData>("PlaneAttrData")->SpecAttrData;
    for (const auto& [plane, own] : rows) {
        table.Require(PlaneEtcInfoMgr::Inst()->GetPlaneEtcInfo(plane), plane, "is no plane");
        // CFreq of C97 fails because that attribute is the same for all planes, not because of its
        // value 1.
        for (const auto& [type, value] : own)
            table.Require(value > 0 && !PlaneAttrCalc::IsSameForAllPlanes(type), plane,
                          Format("{0} cannot be {1}", type, value));
    }
    for (const PlaneEtcInfo& info : Planes()) {
        if (!rows.contains(info.ID)) {
            table.Require(false, info.ID, "is missing");
            continue;
        }
        for (const int level : {1, PlaneUpgradeDataMgr::Inst()->GetPlaneMaxLevel(info.ID)}) {
            const float seconds = FightSeconds(info, level);
            // The condition is also false for infinity and NaN, so a plane that does no damage is
            // reported too.
            table.Require(seconds > 20 && seconds < 40, info.ID,
                          Format("fights last {0:F0} seconds at level {1}", seconds, level));
        }
        if (info.Cost == Cost::None) continue;
        // Planes that cost as much or more are passed over, among them the plane itself. A cheaper
        // one is a mistake only if it is at least as good in each special attribute.
        for (const PlaneEtcInfo& other : Planes())
            table.Require(WorthInGold(other.Cost) >= WorthInGold(info.Cost) || !IsNowhereBetter(info, other),
                          info.ID, "is nowhere better than " + other.ID + ", which costs less");
    }
    return table.mistakes;
}

Mistakes MistakesInPlaneUpgradeData() {
    TableCheck table{"PlaneUpgradeData.asset"};
    const PlaneUpgradeDataMgr& upgrades = *PlaneUpgradeDataMgr::Inst();
    std::map<PlaneCategory, const PlaneEtcInfo*> examples;
    // Some upgrade functions want a plane instead of a category, so the first one met in each
    // category stands for it.
    for (const PlaneEtcInfo& info : Planes()) examples.try_emplace(info.Category, &info);
    for (const auto& [category, plane] : examples) {
        const int last = upgrades.GetPlaneMaxLevel(category);
        table.Require(last > 1, ToText(category), "has no levels");
        for (int level = 1; level <= last; ++level) {
            const auto require = [&, row = Format("{0} level {1}", category, level)](bool isRight,
                                                                                     const Text& mistake) {
                table.Require(isRight, row, mistake);
            };
            // `read` is called for this level and the one before; level 1 has none before it and
            // passes without a call. Equal values count as a mistake.
            const auto grows = [&](auto read, const char* what) {
                require(level == 1 || read(level) > read(level - 1), Format("{0} does not grow", what));
            };
            // The types come from what this level adds, but the totals are compared, so an
            // addition of 0 or less is found.
            for (const auto& [type, value] : upgrades.GetAddAttrDic(category, level))
                grows([&](int at) { return upgrades.GetTotalAddAttr(category, type, at); },
                      ToText(type).CStr());
            require(!upgrades.GetAddAttrDic(category, level).empty(), "makes nothing better");
            // The checks below are about the step to the next level, which the last one does not
            // have.
            if (level == last) break;
            const int blueprints = upgrades.GetUpgradeBlueprint(category, level);
            // A player could never collect enough for an upgrade that needs more blueprints than
            // the limit of its level.
            require(blueprints <= upgrades.GetMaxBlueprint(category, level), "needs more than can be kept");
            require(upgrades.GetUpragdeGold(*plane, level) < 999999, "has no price");
            grows([&](int at) { return upgrades.GetUpgradeBlueprint(category, at); }, "BlueprintData");
            grows([&](int at) { return upgrades.GetUpragdeGold(*plane, at); }, "GoldData");
            grows([&](int at) { return upgrades.GetUpragdeExp(plane->ID, at); }, "ExpData");
        }
        table.Require(upgrades.GetMaxBlueprint(category, last) > 0, ToText(category),
                      "leaves nothing to give to the team");
        for (const int number : {upgrades.GetExchageGold(category), upgrades.GetDonationGold(category),
                                 upgrades.GetDonationEqualNum(category)})
            table.Require(number > 0, ToText(category), "lacks a number");
    }
    return table.mistakes;
}

Mistakes MistakesInPlaneCameraPosData() {
    TableCheck table{"PlaneCameraPosData.asset"};
    const auto& positions = Assets::Find<PlaneCameraPosData>("PlaneCameraPosData")->Data;
    for (const PlaneEtcInfo& info : Planes())
        table.Require(positions.contains(info.ID), info.ID, "is missing");
    for (const auto& [plane, position] : positions) {
        table.Require(PlaneEtcInfoMgr::Inst()->GetPlaneEtcInfo(plane), plane, "is no plane");
        // Forward is positive z, so a camera behind the plane has a negative one.
        table.Require(position.z < 0, plane, "has the camera before it");
    }
    return table.mistakes;
}

/// Art is named by planeCode.json, so each plane must have all files with those names.
Mistakes MistakesInPlaneCode() {
    TableCheck table{"planeCode.json"};
    const PlaneCodeMgr& looks = *PlaneCodeMgr::Inst();
    const ConfigTable rows("planeCode");
    // Find needs a loaded bundle, so a bundle named in this function must also stand in the list
    // of LoadGame.
    const auto require = [&](const Text& plane, const char* bundle, const Text& art) {
        table.Require(Bundle::Find(bundle)->Contains(art), plane, "lacks \"" + art + "\" in " + bundle);
    };
    // Variants can share a model, but each needs its own material: a plane named Kite_B may use
    // the template of Kite, yet the material must be called Kite_B.
    const auto requireModel = [&](const Text& plane, const Text& name) {
        require(plane, "plane/otherprefab", looks.GetPlaneTemplateName(name));
        require(plane, "plane/material", name);
    };
    for (const PlaneEtcInfo& info : Planes()) {
        const Text name = looks.GetPlaneName(info.ID);
        requireModel(info.ID, name);
        require(info.ID, "plane/playerprefab", looks.GetPlaneTemplateName(name));
        require(info.ID, "shadow/textures", looks.GetPlaneShadowTexture(name));
        require(info.ID, "plane/display/texture", looks.GetPlaneTexture(info.ID));
        require(info.ID, "ui/sprites", looks.GetPlaneBlueprintTexture(info.ID));
        if (info.AvailableLimt == PlaneAvailableLimit::push ||
            info.AvailableLimt == PlaneAvailableLimit::time)
            require(info.ID, "ui/textures", "PUSH_" + name);
    }
    for (const auto& [boss, name] : *rows.Root()["BossPlaneNames"].As<Json::Object>())
        requireModel(boss, name.ToText());
    // The other way round, a name must belong to a plane. With the faulty catalogue, A01 has a
    // name but no plane.
    for (const auto& [plane, name] : *rows.Root()["planeName"].As<Json::Object>())
        table.Require(PlaneEtcInfoMgr::Inst()->GetPlaneEtcInfo(plane), plane, "is no plane");
    return table.mistakes;
}

Mistakes MistakesInPlaneNames() {
    TableCheck table{"English.json"};
    // Maps a text to the first key that has it. All kinds of text share this map, so a short name
    // may not equal a full name either, not even for the same plane.
    std::map<Text, Text> names;
    const auto requireName = [&](const std::string& key) {
        const Text name = LanguageManager::GetValue(key);
        // GetValue gives back the key itself when there is no text for it.
        table.Require(name != key, key, "is missing");
        const auto [first, isNew] = names.try_emplace(name, key);
        table.Require(isNew, key, "is also " + first->second);
    };
    for (const PlaneEtcInfo& info : Planes())
        for (const char* kind : {"planeName_", "planeNameShort_", "planeIntro_"})
            requireName(kind + info.ID.Str());
    const ConfigTable looks("planeCode");
    for (const auto& boss : *looks.Root()["BossPlaneNames"].As<Json::Object>())
        requireName("planeName_" + boss.name);
    return table.mistakes;
}

using FindMistakes = Mistakes (*)();
constexpr FindMistakes tables[] = {
    MistakesInPlaneEtcData,       MistakesInPlaneAttrData, MistakesInPlaneUpgradeData,
    MistakesInPlaneCameraPosData, MistakesInPlaneCode,     MistakesInPlaneNames,
};

struct TablesTest : TablesFixture {
    // Each test calls this itself, so it can load a bundle of its own first. LoadLanguage comes
    // last because it needs the languages bundle.
    static void LoadGame() {
        GameFramework::ABManager::LoadInstalled(GameFramework::DesignTables);
        GameFramework::ABManager::LoadInstalled({"plane/otherprefab", "plane/playerprefab", "plane/material",
                                                 "plane/display/texture", "shadow/textures", "ui/sprites",
                                                 "ui/textures", "languages"});
        LanguageManager::LoadLanguage();
    }
};

}  // namespace

TEST_F(TablesTest, TheTablesOfTheGameHaveNoMistakes) {
    LoadGame();
    for (const FindMistakes find : tables) EXPECT_THAT(find(), IsEmpty());
    EXPECT_THAT(logged, IsEmpty());
}

TEST_F(TablesTest, MistakesAreNamedByFileAndRow) {
    // Fields left out keep their defaults: C97 opens by level, and C98 is a gift whose level 3
    // could be reached, which makes its rule wrong.
    const char* planes = R"(PlaneEtcData
    EtcInfos = [
        {ID = C01, UnlockArg = 1, Cost = (gold, 100), BpDropProb = 0.5},
        {ID = C97, UnlockArg = 9, Cost = (gold, 900), AdvCost = (diamond, 5), BpDropProb = 0.2},
        {ID = C98, AvailableLimt = gift, UnlockArg = 3},
        {ID = C99, UnlockType = medal, UnlockArg = 99999, Cost = (A1, 2000)}
    ])";
    const char* attrs = R"(PlaneAttrData
    BasicAttrData = {Armor = 200, Speed = 5}
    AttrRefData = {Armor = (0, 100), Speed = (0, 100)}
    SpecAttrData = {C01 = {Armor = 50}, C97 = {Armor = 20, CFreq = 1}, C96 = {}})";
    // The table loaded first is the one that is found, so these two hide the installed ones while
    // the others remain real. Loading them after LoadGame would leave the faults unseen.
    Bundle::Load("faulty",
                 BundleFormat::Write({{"PlaneEtcData", "asset", planes}, {"PlaneAttrData", "asset", attrs}}));
    LoadGame();
    // The small tables cause further mistakes as well, so the lists are only searched for the
    // expected ones.
    EXPECT_THAT(
        MistakesInPlaneEtcData(),
        IsSupersetOf(
            {"PlaneEtcData.asset, C97: is suddenly dear", "PlaneEtcData.asset, C97: is long in coming",
             "PlaneEtcData.asset, C97: is cheap for the impatient",
             "PlaneEtcData.asset, C98: has a wrong rule", "PlaneEtcData.asset, C99: has a wrong rule",
             "PlaneEtcData.asset, C99: has a wrong price", "PlaneEtcData.asset, C: BpDropProb makes 0.7",
             "PlaneEtcData.asset, B08: is missing"}));
    EXPECT_THAT(MistakesInPlaneAttrData(), IsSupersetOf({"PlaneAttrData.asset, Armor: does not fit its bar",
                                                         "PlaneAttrData.asset, CSpd: must be more than 0",
                                                         "PlaneAttrData.asset, C97: CFreq cannot be 1",
                                                         "PlaneAttrData.asset, C98: is missing",
                                                         "PlaneAttrData.asset, C96: is no plane"}));
    EXPECT_THAT(MistakesInPlaneCode(), Contains("planeCode.json, A01: is no plane"));
    EXPECT_THAT(MistakesInPlaneNames(), Contains("English.json, planeName_C97: is missing"));
}

TEST_F(TablesTest, TheServerFindsAMistakeInAnyTable) {
    LoadGame();
    EXPECT_TRUE(AllTables::Check());
    // The misspelt Categroy and glod are the mistakes to be found, so correcting them would break
    // the test. The 2 in the first message is the line of the field within the table text.
    const std::tuple<const char*, BundleFormat::Entry, const char*> cases[] = {
        {"encrypted/scriptableconfig",
         {"PlaneEtcData", "asset", "PlaneEtcData\n    EtcInfos = [{ID = C01, Categroy = C}]"},
         "encrypted/scriptableconfig/PlaneEtcData:2: PlaneEtcInfo has no field \"Categroy\""},
        {"encrypted/configfile",
         {"weaponPrice", "json", R"({"M2": {"Amt": 40, "CostType": "glod", "CostValue": 9}})"},
         "table weaponPrice, row M2: \"glod\" is no cost type"},
        {"encrypted/configfile",
         {"commonTask", "json", R"({"5": {"from": "three", "to": 5, "itv": 60, "reward": "gold:1"}})"},
         "table commonTask, row 5, column from: \"three\" does not fit"}};
    for (const auto& [bundle, table, mistake] : cases) {
        // Check passed a moment ago and must now read the tables anew. The message ties the
        // failure to the broken row, which the false result alone would not do.
        logged.clear();
        Bundle::UnloadAll();
        Bundle::Load(bundle, BundleFormat::Write({table}));
        EXPECT_FALSE(AllTables::Check());
        EXPECT_THAT(logged, Contains(mistake));
    }
}
