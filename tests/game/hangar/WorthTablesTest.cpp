/*
 * Loads the installed design tables and follows them into sprites, sounds, texts and prices,
 * turning each broken expectation into a line that names a file and a row. Every checker collects
 * in its own TableCheck and returns the mistakes, and an array of the checkers lets the first test
 * run them in turn. They read managers and bundles shared by the whole process, so LoadGame has to
 * run first. The second test loads a small faulty bundle before that and expects its mistakes to
 * be found by name.
 */
#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/assets/Bundle.h"
#include "engine/assets/BundleFormat.h"
#include "engine/assets/Template.h"
#include "engine/core/Log.h"
#include "engine/reflect/ClassInfo.h"
#include "game/audio/UnitsAudioHelper.h"
#include "game/battle/units/SupplementPropertyData.h"
#include "game/common/LanguageManager.h"
#include "game/common/assets/ABManager.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/ConfigTable.h"
#include "game/config/PlaneAttrMgr.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/equipment/EquipmentSynthesizeMgr.h"
#include "game/equipment/PremiumDataMgr.h"
#include "game/hangar/PlaneAttrCalc.h"
#include "game/hangar/PlaneUpgradeDataMgr.h"
#include "game/hangar/TechCfgData.h"
#include "game/hangar/TechPropertyMgr.h"
#include "game/hangar/TechRecordMgr.h"
#include "game/weapons/WeaponPriceMgr.h"
#include "game/weapons/WeaponPropertyMgr.h"
#include "tests/game/TableCheck.h"
#include "tests/game/TablesFixture.h"

// Checks the tables of everything that improves a plane. As in TablesTest, each has a function that lists its
// mistakes.

using namespace engine;
using testing::IsEmpty;
using testing::IsSupersetOf;

namespace {

// MistakesInEquipment checks these kinds and BestOf fits one piece of each, so a kind left out
// here is neither checked nor counted in the best planes.
constexpr EquipmentType Types[] = {EquipmentType::armor, EquipmentType::engine, EquipmentType::crane,
                                   EquipmentType::radar};
// Highest level of equipment; levels count from 1. BestOf puts the same number into its piece
// codes.
constexpr int Levels = 3;

const std::vector<PlaneEtcInfo>& Planes() { return PlaneEtcInfoMgr::Inst()->GetPlaneEtcInfoList(); }

std::vector<Text> Weapons(WeaponType type) { return WeaponPropertyMgr::Inst()->GetWeaponCodeList(type); }

// The bundle ui/sprites must be loaded by now, because the result of Find is dereferenced at once.
void RequireIcon(TableCheck& table, const Text& row, const Text& icon) {
    table.Require(Bundle::Find("ui/sprites")->Contains(icon), row, "has no icon \"" + icon + "\"");
}

// Relies on GetValue giving back the key itself when there is no entry for it. A text that equals
// its own key is therefore reported too.
void RequireText(TableCheck& table, const Text& row, const Text& key) {
    table.Require(LanguageManager::GetValue(key) != key, row, "has no text \"" + key + "\"");
}

/// Whether the player can own so much, and it is not free.
bool IsPrice(const Cost& cost) {
    // The upper bound goes by the order of the enum: a cost type with a value above P6 makes no
    // valid price.
    return cost.costValue > 0 && cost.costType != CostType::none && cost.costType <= CostType::P6;
}

// Needs a weapon that has a price, since the pointer is dereferenced at once; the caller has
// already sorted out missing and free ones.
void CheckSale(TableCheck& table, const Text& weapon) {
    const WeaponPrice& price = *WeaponPriceMgr::Inst()->GetWeaponPrice(weapon);
    // Shots for one unit of the currency, as floats to keep the fraction: 100 shots for 40 give
    // 2.5, where whole numbers would give 2. An offer may raise this by more shots or by a lower
    // cost.
    const auto shots = [](const WeaponPrice& bought) {
        return static_cast<float>(bought.amount) / static_cast<float>(bought.cost.costValue);
    };
    for (const char* group : {"t1", "t2"}) {
        const auto* offer =
            CfgDataCollection::GetWeaponDiscountCfgData().FindWeaponDiscountInfo(group, weapon);
        // A weapon need not be on sale in each group, so a missing offer is no mistake.
        if (!offer) continue;
        // The comparison is strict: an offer that gives just as many shots for the money is
        // reported as well.
        table.Require(shots(price.With(offer)) > shots(price), weapon, Format("is no cheaper in {0}", group));
        if (offer->discountType == WeaponDiscountType::t1) RequireText(table, weapon, ToText(offer->display));
    }
}

// Asks first for a few codes that must exist, then follows each listed cannon and missile into the
// other tables and bundles.
Mistakes MistakesInWeapons() {
    TableCheck table{"WeaponPropertyData.asset"};
    const WeaponPropertyMgr& weapons = *WeaponPropertyMgr::Inst();
    // The loop below sees only what the table lists, so a weapon that has vanished would go
    // unnoticed there. These four are asked for by code.
    for (const char* weapon : {"C1", "M1", "C3", "M3"})
        table.Require(weapons.GetWeaponProperty(weapon), weapon, "is missing");
    for (const WeaponType type : {WeaponType::Cannon, WeaponType::Missile})
        for (const Text& code : Weapons(type)) {
            const WeaponProperty& weapon = *weapons.GetWeaponProperty(code);
            // Looks the weapon up again by type and number. If two rows share an Id, the lookup
            // can give just one of them, and the address of the other differs.
            table.Require(weapons.GetWeaponProperty(type, weapon.Id) == &weapon, code, "stands there twice");
            // A code is the letter of the type followed by the Id: missile 4 must be M4, so a row
            // M3 with Id 4 is reported.
            table.Require(code == Format("{0}{1}", type == WeaponType::Cannon ? "C" : "M", weapon.Id), code,
                          "has another number");
            // Cannons are excused. A missile whose row does not give MParamY is reported too, as
            // M3 is in the second test.
            table.Require(type == WeaponType::Cannon || weapon.GetAttrValue(WeaponPropertyType::MParamY) > 0,
                          code, "never turns");
            // An extra value comes with a probability, which may not exceed 1, and its property
            // must be one that IsExtProperty admits.
            for (const auto& [property, value] : weapon.ExtPropertyData)
                table.Require(WeaponPropertyMgr::IsExtProperty(property) && value.Prob <= 1, code,
                              Format("{0} cannot count sometimes", property));
            RequireIcon(table, code, UIDataUtils::GetWeaponSprite(code));
            // Sounds are found by a name made of type and code, such as Cannon_fire_C1.
            const Text sound = (type == WeaponType::Cannon ? "Cannon_fire_" : "Missile_fire_") + code;
            table.Require(!UnitsAudioHelper::GetAudioName(sound).IsNone(), code,
                          "cannot be heard: no " + sound);
            RequireText(table, code, "wpName_" + code);
            const WeaponPrice* price = WeaponPriceMgr::Inst()->GetWeaponPrice(code);
            // Number 1 of both types must be free and all others must not, so a C1 that costs
            // something is as wrong as a free C8. The pointer is tested first, so a missing price
            // is reported and not dereferenced.
            table.Require(price && price->IsFree() == (weapon.Id == 1), code, "has a wrong price");
            if (price && !price->IsFree()) CheckSale(table, code);
        }
    return table.mistakes;
}

// Looks from the other side than CheckSale, which asks the sale about known weapons and so never
// meets an offer for a code that no weapon has. Here the offers themselves are walked, group by
// group.
Mistakes MistakesInTheSale() {
    TableCheck table{"weaponDiscount.json"};
    const ConfigTable sale("weaponDiscount");
    for (const auto& [group, offers] : sale.Root()["discount"].Members())
        for (const auto& [weapon, offer] : offers.Members())
            table.Require(WeaponPropertyMgr::Inst()->GetWeaponProperty(weapon), weapon, "is no weapon");
    return table.mistakes;
}

// For each type, the values of an effect must rise in one unbroken row through all strengths and
// levels; icons and prices are checked along the way.
Mistakes MistakesInEquipment() {
    TableCheck table{"EquipmentData.asset"};
    const EquipmentDataMgr& data = *EquipmentDataMgr::Inst();
    const EquipmentSynthesizeMgr& prices = *EquipmentSynthesizeMgr::Inst();
    for (const EquipmentType type : Types) {
        RequireIcon(table, ToText(type), UIDataUtils::GetEquipmentSketchIcon(type));
        // MistakesInTheBestPlanes tries effects 1 to 3 for every type, so this number and that
        // loop have to agree.
        table.Require(data.CountOfEffects(type) == 3, ToText(type), "must have 3 effects");
        for (int level = 1; level <= Levels; ++level) {
            const Text row = LocalizeUtils::GetEquipmentName(type, level);
            for (int effect = 1; effect <= data.CountOfEffects(type); ++effect) {
                // Levels and effects count from 1, but strengths within a level count from 0.
                const auto value = [&](int ofLevel, int strength) {
                    return data.GetEquipmentAttrValue(
                        {.equipType = type, .level = ofLevel, .idxInLevel = strength, .effectIdx = effect});
                };
                const int count = data.CountOfLevel(type, level, effect);
                table.Require(count > 0, row, "has no values");
                for (int i = 0; i < count; ++i) {
                    // Last strength of the level below. Level 1 is compared with level 0 in the
                    // same way, so both lookups are also asked for level 0.
                    const int below = data.CountOfLevel(type, level - 1, effect) - 1;
                    // If level 1 has 5 strengths, the first value of level 2 must exceed value(1,
                    // 4), and the second must exceed value(2, 0). The weakest piece of a level
                    // thus beats the strongest of the level below.
                    table.Require(value(level, i) > (i > 0 ? value(level, i - 1) : value(level - 1, below)),
                                  row, "does not get better");
                }
                RequireIcon(table, row, UIDataUtils::GetEquipmentIcon(type, level, effect));
            }
            // Effects are numbered from 1, so the icon with number 0 lies outside the loop above
            // and is checked on its own.
            RequireIcon(table, row, UIDataUtils::GetEquipmentIcon(type, level, 0));
            const Cost price = prices.GetPrice(type, level), reclaim = prices.GetReclaim(type, level);
            // Reclaiming must pay in the same currency and less than the price, or a piece could
            // be bought and given back without loss. A reclaim of zero passes. The prices to
            // install and uninstall are tested with plane C01 alone.
            table.Require(IsPrice(price) && reclaim.costType == price.costType &&
                              reclaim.costValue < price.costValue &&
                              IsPrice(prices.GetStrengthenPrice(type, level)) &&
                              IsPrice(prices.GetInstallPrice("C01", type, level)) &&
                              IsPrice(prices.GetUninstalPrice("C01", type, level)) &&
                              prices.GetStrengthenSustain(type, level) > 0,
                          row, "has a wrong price");
        }
    }
    for (const auto nature : {EquipmentNature::Agility, EquipmentNature::Attack, EquipmentNature::Defense,
                              EquipmentNature::Blance})
        RequireIcon(table, ToText(nature), UIDataUtils::GetEquipmentNatureIcon(nature));
    return table.mistakes;
}

// Covers the premiums on display, the same list that BestOf activates; the table may hold others
// that are not checked here.
Mistakes MistakesInPremiums() {
    TableCheck table{"PremiumData.asset"};
    for (const PremiumType type : PremiumDataMgr::DisplayPremiums()) {
        const Premium* offer = PremiumDataMgr::Inst()->GetPremium(type);
        table.Require(offer, ToText(type), "is missing");
        // The missing offer has been noted above; going on would dereference null.
        if (!offer) continue;
        table.Require(offer->Time > 0 && offer->Affect > 0, ToText(type), "does nothing");
        // all_of is true for an empty list, so the list must also be tested for having a price at
        // all.
        table.Require(!offer->Price.empty() && std::ranges::all_of(offer->Price, IsPrice), ToText(type),
                      "has a wrong price");
        RequireIcon(table, ToText(type), UIDataUtils::GetPremiumSprite_Small(offer->Id));
    }
    return table.mistakes;
}

/// The positions to which paths lead from the first one.
std::set<int> ReachablePositions() {
    const TechCfgData& tree = CfgDataCollection::GetTechCfgData();
    std::set<int> reached;
    // Repeats the pass over all positions until one adds nothing: exchange reads the flag and
    // clears it, so the first pass runs in any case and a further one only after an insertion. A
    // position that names itself as its predecessor is a start. If 2 follows 3 and 3 follows 1,
    // the first pass adds 1 and 3, the second adds 2, and the third ends the loop.
    for (bool grows = true; std::exchange(grows, false);)
        for (int position = 1; position <= tree.TotalTechNum(); ++position)
            for (const int previous : tree.GetPrePos(position))
                if (previous == position || reached.contains(previous))
                    grows |= reached.insert(position).second;
    return reached;
}

// Values, icons and names belong to a nature, prices to a plane, so each example plane gives its
// nature for the former and its own code for the latter.
Mistakes MistakesInTechs() {
    TableCheck table{"TechPropertyData.asset"};
    const TechCfgData& tree = CfgDataCollection::GetTechCfgData();
    const TechPropertyMgr& techs = *TechPropertyMgr::Inst();
    table.Require(tree.TotalTechNum() == 25, "techPath", "must have the 25 positions of its page");
    // Paths depend neither on plane nor nature, so one search serves all examples.
    const std::set<int> reachable = ReachablePositions();
    for (const char* example : {"C01", "C02", "C03", "C04"}) {
        const PlaneNature nature = PlaneEtcInfoMgr::Inst()->GetPlaneNature(example);
        for (int position = 1; position <= tree.TotalTechNum(); ++position) {
            const Text row = Format("{0} {1}", nature, position);
            const TechProperty& tech = techs.GetTechProperty(nature, position);
            const int last = tree.GetTechMaxLev(position);
            table.Require(reachable.contains(position), row, "cannot be reached");
            // A wrong count does not end the checks of this position. The levels below are still
            // asked for, even those that the list lacks, as with Blance 2 in the second test.
            table.Require(last > 0 && std::ssize(tech.Properties) == last, row,
                          Format("must have {0} levels", last));
            for (int level = 1; level <= last; ++level) {
                // Level 1 is compared with the value at level 0, so the first step must bring
                // something too. Of [0.1, 0.1, 0.2], level 2 fails, because 0.1 is not more than
                // 0.1, and level 3 passes.
                table.Require(tech.GetPropertyValue(level) > tech.GetPropertyValue(level - 1), row,
                              Format("is no better at level {0}", level));
                // Every part of the price must be valid, while the upper limit is tested on the
                // first part alone.
                table.Require(std::ranges::all_of(tree.GetTechPrice(example, position, level), IsPrice) &&
                                  tree.GetTechPrice(example, position, level)[0].costValue < 999999 &&
                                  tree.GetTechExp(example, position, level) > 0,
                              row, Format("has a wrong price at level {0}", level));
            }
            RequireIcon(table, row, techs.GetTechEtc(nature, position).TechIcon);
            RequireText(table, row, "techName_" + techs.GetTechEtc(nature, position).TechName);
        }
    }
    return table.mistakes;
}

// Each row is named after the rule that it breaks. All rules come from one asset, so without it
// the check ends early with that single mistake.
Mistakes MistakesInSupplement() {
    TableCheck table{"SupplementPropertyData.asset"};
    const auto rules = Assets::Find<SupplementPropertyData>("SupplementPropertyData");
    table.Require(rules, "SupplementPropertyData", "is missing");
    if (!rules) return table.mistakes;
    const Threshold speeds = PlaneAttrMgr::Inst()->GetAttrRef(PlaneAttrType::Speed);
    // Both ends of the permitted speeds are tried; the result must stay below 95% of the speed.
    // With a basic value of 20 and an argument of 1000, a speed of 50 gives 20 + 20 = 40, below
    // 47.5, and passes; a speed of 40 gives 45, above 38, and is reported.
    for (const float speed : {speeds.Min, speeds.Max})
        table.Require(rules->SpeedDownBasic + rules->SpeedDownArg / speed < 0.95f * speed, "SpeedDownArg",
                      Format("lets a plane of {0} m/s hardly slow down", speed));
    table.Require(rules->AccArg > 1, "AccArg", "must be more than 1");
    // The two distances may be equal, but the basic one may not be zero.
    table.Require(rules->CritBasicDis > 0 && rules->CritMaxDis >= rules->CritBasicDis, "CritMaxDis",
                  "is less than CritBasicDis");
    return table.mistakes;
}

/// A plane with all improvements at their best. All pieces of its equipment have the effect with this number.
PlaneAttrCalc BestOf(const PlaneEtcInfo& info, int effect) {
    // The weapon is left open; the caller sets one after another on the finished plane.
    PlaneAttrCalc plane;
    plane.SetPlane(info.ID);
    plane.SetPlaneLevel(PlaneUpgradeDataMgr::Inst()->GetPlaneMaxLevel(info.Category));
    plane.SetTech(TechRecordMgr::GetFullTech());
    std::vector<Text> pieces;
    // Takes the last strength of the top level. If that level has 5 strengths, effect 2 makes a
    // piece whose code ends in _3_4_2_0.
    for (const EquipmentType type : Types)
        pieces.push_back(Format("{0}_{1}_{2}_{3}_0", EquipmentDataMgr::GetEquipmentCode(type), Levels,
                                EquipmentDataMgr::Inst()->CountOfLevel(type, Levels, effect) - 1, effect));
    plane.SetEquipment(pieces, pieces);
    PremiumSnapshot boosts;
    // All premiums on display are active at the same time, since the highest values come from
    // their sum.
    std::ranges::copy(PremiumDataMgr::DisplayPremiums(), std::back_inserter(boosts.ActivePremiums));
    plane.SetPremium(boosts);
    return plane;
}

/// Checks that the bars on pages, and the sums in battles, reach as far as planes can get.
Mistakes MistakesInTheBestPlanes() {
    // Tries every plane with each effect and every weapon and compares each attribute with its
    // range in the table. A weapon that is too strong shows up here as well, as C8 does in the
    // second test.
    TableCheck table{"PlaneAttrData.asset"};
    std::vector<Text> weapons = Weapons(WeaponType::Cannon);
    std::ranges::copy(Weapons(WeaponType::Missile), std::back_inserter(weapons));
    for (const PlaneEtcInfo& info : Planes())
        for (int effect = 1; effect <= 3; ++effect) {
            // Built once for a plane and an effect. Only the weapon changes in the loop below, so
            // SetWeapon has to replace the one before.
            PlaneAttrCalc plane = BestOf(info, effect);
            for (const Text& weapon : weapons) {
                plane.SetWeapon(weapon);
                // The values come from reflection, so a new attribute is checked without a change
                // here. None has no range, and the || keeps GetAttrRef from being asked for it.
                for (const EnumValue& value : EnumInfo::Of(typeid(PlaneAttrType))->values) {
                    const auto type = static_cast<PlaneAttrType>(value.value);
                    const float attr = plane.GetAttr(type);
                    table.Require(
                        type == PlaneAttrType::None || PlaneAttrMgr::Inst()->GetAttrRef(type).InRange(attr),
                        info.ID, Format("with {0}: {1} can be {2}", weapon, type, attr));
                }
            }
        }
    return table.mistakes;
}

// The first test runs just what stands here, so a new checker must be added to this list.
constexpr Mistakes (*tables[])() = {MistakesInWeapons,      MistakesInTheSale, MistakesInEquipment,
                                    MistakesInPremiums,     MistakesInTechs,   MistakesInSupplement,
                                    MistakesInTheBestPlanes};

// Loading is a function that the tests call themselves, not part of the construction, so that a
// test can load a bundle of its own beforehand.
struct WorthTablesTest : TablesFixture {
    static void LoadGame() {
        GameFramework::ABManager::LoadInstalled(GameFramework::DesignTables);
        // Sprites, texts and sounds are no design tables and need loading of their own, before the
        // audio config and the language are set up.
        GameFramework::ABManager::LoadInstalled({"ui/sprites", "languages", "audio"});
        UnitsAudioHelper::LoadAudioConfigData();
        LanguageManager::LoadLanguage();
    }
};

}  // namespace

// The log must stay empty too, so that trouble which is merely logged while loading or checking
// also fails the test.
TEST_F(WorthTablesTest, TheTablesOfTheGameHaveNoMistakes) {
    LoadGame();
    for (const auto find : tables) EXPECT_THAT(find(), IsEmpty());
    EXPECT_THAT(logged, IsEmpty());
}

TEST_F(WorthTablesTest, MistakesAreNamedByFileAndRow) {
    // C1 is left out, M3 has the Id 4 and no MParamY, and C8 has neither icon nor price. Its CDmg
    // of 50 is meant for the check of the best planes.
    const char* weapons = R"(WeaponPropertyData
    Data = [{Code = M3, Id = 4, WeaponType = Missile}, {Code = C8, Id = 8, WeaponType = Cannon, PropertyData = {CDmg = 50}}])";
    // Blance gets one position only. The repeated 0.1 breaks its level 2, and position 2 has no
    // levels at all.
    const char* techs = R"(TechPropertyData
    PropertyData = {Blance = [(Armor, [0.1, 0.1, 0.2])]})";
    // Must come before LoadGame: the assets of this bundle then take the place of the installed
    // ones with the same names.
    Bundle::Load("faulty", BundleFormat::Write({{"WeaponPropertyData", "asset", weapons},
                                                {"TechPropertyData", "asset", techs},
                                                {"PremiumData", "asset", "PremiumData\n"}}));
    LoadGame();
    // The short table causes further mistakes, such as the missing M1 and C3, so the list has to
    // contain these but may hold more.
    EXPECT_THAT(MistakesInWeapons(), IsSupersetOf({"WeaponPropertyData.asset, C1: is missing",
                                                   "WeaponPropertyData.asset, M3: has another number",
                                                   "WeaponPropertyData.asset, M3: never turns",
                                                   "WeaponPropertyData.asset, C8: has no icon \"Cannon_8\"",
                                                   "WeaponPropertyData.asset, C8: has a wrong price"}));
    EXPECT_THAT(MistakesInTechs(), IsSupersetOf({"TechPropertyData.asset, Blance 1: is no better at level 2",
                                                 "TechPropertyData.asset, Blance 2: must have 3 levels"}));
    EXPECT_THAT(MistakesInPremiums(), testing::Contains("PremiumData.asset, Armor: is missing"));
    // The text stops after the first digit, so the exact sum does not matter: 50 and 57.5 would
    // both match.
    EXPECT_THAT(MistakesInTheBestPlanes(),
                testing::Contains(testing::HasSubstr("PlaneAttrData.asset, C01: with C8: CDmg can be 5")));
}
