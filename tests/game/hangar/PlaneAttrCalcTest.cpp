/*
 * Adds up a plane's attributes with PlaneAttrCalc and compares them with sums worked out from
 * small tables in the fixture. Each test sets technology, equipment, weapon, level or premiums on
 * one calculator and reads the result through GetAttr. What has been set stays until it is set
 * again, so later sums in a test build on its earlier lines.
 */
#include "game/hangar/PlaneAttrCalc.h"

#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/assets/Bundle.h"
#include "engine/assets/BundleFormat.h"
#include "engine/assets/Template.h"

using namespace engine;
using enum PlaneAttrType;

namespace {

struct PlaneAttrCalcTest : testing::Test {
    Engine engine;
    // Members are built in the order of their declaration, so the engine exists before the tables
    // load, and the tables before the calculator.
    Ref<Bundle> tables = LoadTables();
    PlaneAttrCalc plane;

    PlaneAttrCalcTest() { plane.SetPlane("C01"); }

    static Ref<Bundle> LoadTables() {
        AddTemplateReaders();
        return Bundle::Load(
            "encrypted/scriptableconfig",
            BundleFormat::Write(
                {{"PlaneEtcData", "asset", "PlaneEtcData\n    EtcInfos = [{ID = C01, Nature = Attack}]"},
                 {"PlaneAttrData", "asset", R"(PlaneAttrData
    BasicAttrData = {Agility = 100, MDmg = 100, CDmgRdc = 0.1, MLockRng = 2000, MElecDmg = 1, ArmorRec = 9,
                     EnergyRec = 4, CFreq = 8}
    SpecAttrData = {C01 = {Agility = 10, MDmg = 5, MLockRng = 50, MElecDmg = 70, CFreq = 70}})"},
                 {"PlaneUpgradeData", "asset", R"(PlaneUpgradeData
    MaxLevelData = {C = 3}
    AttrData = {C = {MDmg = [0, 3], Agility = [0, 50]}})"},
                 {"TechPropertyData", "asset", R"(TechPropertyData
    PropertyData = {Attack = [(Agility, [0.05, 0.1]), (MDmg, [0.04]), (MDmg, [0.06]), (CDmgRdc, [0.05]),
                              (Aero_DmgRdc, [0.2])]})"},
                 {"EquipmentData", "asset", R"(EquipmentData
    EffectTypeData = {armor = [CDmgRdc], engine = [Agility, MDmg]}
    AttrValueData = {CDmgRdc = [[0.01, 0.02]], Agility = [[0.05]], MDmg = [[0.1]]})"},
                 {"WeaponPropertyData", "asset", R"(WeaponPropertyData
    Data = [{Code = M2, Id = 2, WeaponType = Missile, PropertyData = {MDmg = 20, MLockRng = 300, MElecDmg = 40},
             ExtPropertyData = {MElecDmg = (30, 0.5)}}])"},
                 {"PremiumData", "asset", R"(PremiumData
    Premiums = [{Id = 3, Type = Attack, Affect = 0.2}, {Id = 4, Type = Armor, Affect = 12.5},
                {Id = 6, Type = EnergyRecover, Affect = 0.5}, {Id = 8, Type = Attack, Affect = 0.9}])"}}));
    }
};

}  // namespace

TEST_F(PlaneAttrCalcTest, APlaneThatNobodyOwnsHasWhatItIsBuiltWith) {
    // Basic and special values add up, as 100 + 10 for Agility. MElecDmg and CFreq keep their
    // basic 1 and 8 in spite of the 70 given for C01, and ArmorRec is 0 although the basic table
    // has 9.
    const std::pair<PlaneAttrType, float> cases[] = {{Agility, 110}, {MDmg, 105}, {MLockRng, 2050},
                                                     {MElecDmg, 1},  {CFreq, 8},  {CDmgRdc, 0.1f},
                                                     {ArmorRec, 0}};
    for (const auto& [type, value] : cases) EXPECT_FLOAT_EQ(plane.GetAttr(type), value) << ToText(type);
}

TEST_F(PlaneAttrCalcTest, EverythingThatItsPlayerDoesAddsToIt) {
    plane.SetTech({{1, 2}, {2, 1}, {3, 1}, {4, 1}, {5, 1}});
    plane.SetEquipment({"E_1_0_1_0", "A_1_1_1_0"});
    // 110 + 10 from technology + 5 from the engine part. Both fractions are taken of the basic
    // 100, not of 110, and level 2 gives 0.1 alone, not 0.05 + 0.1.
    EXPECT_FLOAT_EQ(plane.GetAttr(Agility), 125) << "with parts of 100";
    // 0.1 + 0.05 + 0.02, with no scaling by the basic value.
    EXPECT_FLOAT_EQ(plane.GetAttr(CDmgRdc), 0.17f) << "with parts as they are";
    EXPECT_FLOAT_EQ(plane.GetAttr(Aero_DmgRdc), 0.2f);

    plane.SetEquipment({"E_1_0_2_0"});
    plane.SetWeapon("M2");
    plane.SetPlaneLevel(2);
    // 105 + 10 from two technologies + 10 from the part + 20 from the missile + 3 from the level.
    EXPECT_FLOAT_EQ(plane.GetAttr(MDmg), 148);
    plane.SetPremium({{PremiumType::Attack, PremiumType::Armor, PremiumType::EnergyRecover}});
    // The first Attack premium adds 0.2 of the basic 100. The later one with 0.9 is not used.
    EXPECT_FLOAT_EQ(plane.GetAttr(MDmg), 168);
    EXPECT_FLOAT_EQ(plane.GetAttr(EnergyRec), 6);
    EXPECT_FLOAT_EQ(plane.GetAttr(ArmorRec), 12.5f);
    EXPECT_FLOAT_EQ(plane.GetAttr(MLockRng), 2350);
    // 1 + 30 from ExtPropertyData; the 40 in PropertyData is left out.
    EXPECT_FLOAT_EQ(plane.GetAttr(MElecDmg), 31) << "what counts for some hits only";
    EXPECT_FLOAT_EQ(plane.GetAttr(Agility), 120) << "no level makes it more agile";

    plane.SetEquipment({"E_1_0_2_0"}, {"E_1_0_2_0"});
    EXPECT_FLOAT_EQ(plane.GetAttr(MDmg), 178) << "what is being strengthened counts twice";
    plane.SetWeapon("M9");
    EXPECT_EQ(plane.WeaponProp(), nullptr);
}

TEST_F(PlaneAttrCalcTest, KnowsWhatAWeaponImproves) {
    using W = WeaponPropertyType;
    EXPECT_EQ(PlaneAttrCalc::WeaponPropertyTypeToPlaneAttrType(W::MTraceAngMax), MTraceAngMax);
    for (const W type : {W::MParamY, W::MTraceAbilityAdd, W::Null})
        EXPECT_EQ(PlaneAttrCalc::WeaponPropertyTypeToPlaneAttrType(type), None);
}
