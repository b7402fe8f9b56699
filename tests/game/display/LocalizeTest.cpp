/*
 * Checks the texts that LocalizeUtils makes for the display. The first test loads only a handful
 * of texts, so nearly every expected value is the key itself, and what is tested is how codes and
 * numbers turn into keys and filled places. The second collects the same list of names before and
 * after the languages are loaded and compares the two by position. The third compares the keys and
 * places of the start texts between the supported languages and English.
 */
#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/assets/Bundle.h"
#include "engine/assets/BundleFormat.h"
#include "engine/assets/Template.h"
#include "engine/data/Json.h"
#include "game/common/LanguageManager.h"
#include "game/common/assets/ABManager.h"
#include "game/config/ActMode.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/ConfigTable.h"
#include "game/config/GameMode.h"
#include "game/config/MiscCfgData.h"
#include "game/config/PlaneAttrType.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/config/RankEtcCfgData.h"
#include "game/display/LocalizeUtils.h"
#include "game/equipment/EquipmentEffect.h"
#include "game/equipment/EquipmentRecordIndexDetail.h"
#include "game/equipment/Premium.h"
#include "game/hangar/TechPropertyType.h"
#include "game/player/UserProfile.h"
#include "game/tutorial/TutorialHint.h"
#include "game/weapons/WeaponPropertyType.h"

using namespace engine;
using namespace GameFramework;

namespace {

using Utils = LocalizeUtils;

// The engine is a member, so it is already built when the constructor body adds the template
// readers.
struct Localize : testing::Test {
    Localize() { AddTemplateReaders(); }

    Engine engine;
};

// Without loaded texts, names are their keys.
TEST_F(Localize, EachNameHasItsKey) {
    // In this raw string, \\n is a JSON escape for a backslash followed by an n, not a line break.
    // The cases below expect a real line break, so they also check that the two characters are
    // turned into one.
    Bundle::Load("languages", BundleFormat::Write({{"English", "json", R"({
        "BpType": "{0} blueprint", "PlaneBlueprint": "blueprint of {0}", "Map_Blitz_Info": "{0} planes\\n{1}",
        "EquipOfNature": "{0} for {1}", "ActRwd_R-x": "{0} of them", "Team_EDIT": "{}\\nchanged"})"}}));
    LanguageManager::LoadLanguage();
    // This piece keeps the default nature and gets its plain name. The copy with a nature goes
    // through "EquipOfNature", "{0} for {1}", and so reads "engine_3 for EquipNature_Attack".
    const EquipmentRecordIndexDetail engineForAll{.equipType = EquipmentType::engine, .level = 3};
    EquipmentRecordIndexDetail engineForAttack = engineForAll;
    engineForAttack.nature = EquipmentNature::Attack;
    // The way the number is shown depends on the type: Gold 1.5 becomes x1, DamageReduce 0.259
    // becomes +25%, and Armor keeps its 12.5. Fractions of a percent are cut, not rounded, yet
    // 0.53f, which a float stores slightly below 0.53, must still show 53%.
    const auto boost = [](PremiumType type, float affect) {
        return Utils::GetPremiumDesc(Premium{.Type = type, .Affect = affect});
    };

    // Each row holds a made name and the text expected for it. Amounts are capped, so 999999 is
    // shown as it is and 1000000 as "999999+", while M1 and C1 show ∞ even for 3. A rank given as
    // the number 0 has no name, but the text "0" gives "Rank_0". Boss 31 shares the key of boss 30
    // and adds " II". Reward codes that fit no known form give an empty text rather than a key.
    const std::pair<Text, const char*> cases[] = {
        {Utils::GetPlaneName(""), ""},
        {Utils::GetPlaneFullName("C01"), "planeNameShort_C01 planeName_C01"},
        {Utils::GetBpTypeName(PlaneCategory::S2), "S2 blueprint"},

        {Utils::DisplayWeaponAmount("M2", 999999), "999999"},
        {Utils::DisplayWeaponAmount("M2", 1000000), "999999+"},
        {Utils::DisplayWeaponAmount("M1", 3), "∞"},
        {Utils::DisplayWeaponAmount("C1", 3), "∞"},

        {Utils::GetEquipmentName(engineForAll), "engine_3"},
        {Utils::GetEquipmentName(engineForAttack), "engine_3 for EquipNature_Attack"},

        {boost(PremiumType::Gold, 1.5f), "PremiumDesc_Gold x1"},
        {boost(PremiumType::Attack, 0.53f), "PremiumDesc_Attack +53%"},
        {boost(PremiumType::DamageReduce, 0.259f), "PremiumDesc_DamageReduce +25%"},
        {boost(PremiumType::Armor, 12.5f), "PremiumDesc_Armor +12.5"},
        {boost(PremiumType::None, 1), "PremiumDesc_None "},

        {Utils::GetActivityConsumeCostName(""), ""},
        {Utils::GetActivityConsumeCostName("CLT"), "Blueprint"},
        {Utils::GetActivityConsumeCostName("CMK"), "MK"},
        {Utils::GetActivityConsumeCostName("CLJ"), "CostName_Parts"},
        {Utils::GetActivityConsumeCostName("CXP"), "CostName_T1"},
        {Utils::GetResourceBaseName("bx2"), "ResourceBase_Mat"},
        {Utils::GetResourceBaseHint("b2"), "ResourceBaseHint_Gold"},
        {Utils::GetSpecialPackCategory("8"), "AirClass"},
        {Utils::GetSpecialPackCategory("9"), ""},

        {Utils::GetGameModeInfo(GameMode::Map_Blitz, {5, "now"}), "5 planes\nnow"},
        {Utils::GetTeamOperation("EDIT"), "{}\nchanged"},
        {Utils::GetBossName(30), "BossName_Gen"},
        {Utils::GetBossName(31), "BossName_Gen II"},
        {Utils::GetBossName(100), "BossName_100"},
        {Utils::GetMilitaryRank(0), ""},
        {Utils::GetMilitaryRank("0"), "Rank_0"},
        {Utils::GetFightChestName(11), "fightChest_ 11"},
        {Utils::GetOARewardBubbleContent("__R-x", {7}), "7 of them"},

        {Utils::GetOARewardName("R-ZS"), "CostName_diamond"},
        {Utils::GetOARewardName("MK-ID-P1"), "CostName_P1"},
        {Utils::GetOARewardName("LJ-LV-1"), ""},
        {Utils::GetOARewardName("LT-LV-A"), "A blueprint"},
        {Utils::GetOARewardName("LT-ID-C01"), "blueprint of planeNameShort_C01 planeName_C01"},
        {Utils::GetOARewardName("JP-1_C3"), "wpName_C3"},
        {Utils::GetOARewardName("E-R_2"), "radar_2"},
        {Utils::GetOARewardName("E-Q_2"), ""},
        {Utils::GetOARewardName("VIP"), "Vip"},
        {Utils::GetOARewardName("CKey"), "key"},
        {Utils::GetOARewardName("BX-11"), ""},
        {Utils::GetOARewardName(""), ""},
    };
    // EXPECT_EQ carries on after a mismatch, so one run shows all the wrong rows.
    for (const auto& [name, expected] : cases) EXPECT_EQ(name, expected);

    // The title depends on the team id in the shared profile, so the case without a team has to be
    // checked before the id is set.
    EXPECT_EQ(Utils::GetSubPageTitle("EditTeam"), "CreateTeam_Title");
    UserProfile::Inst()->TeamId = 5;
    EXPECT_EQ(Utils::GetSubPageTitle("EditTeam"), "EditTeam_Title");
}

// Both ends are included, and each number between them is cast to the enum, so the range must have
// no gaps. The pointer type also picks the overload: GetPremiumDesc takes a Premium as well, but
// here the version for PremiumType fits.
template <class Enum>
void Add(std::vector<Text>& names, Text (*nameOf)(Enum), Enum first, Enum last) {
    for (int value = static_cast<int>(first); value <= static_cast<int>(last); ++value)
        names.push_back(nameOf(static_cast<Enum>(value)));
}

void AddModes(std::vector<Text>& names) {
    // These modes are left out of the check, so they may go without a text.
    constexpr GameMode Unseen[] = {GameMode::Endless, GameMode::Dare, GameMode::Test, GameMode::Null};
    // The modes come from the enum's registered values and not from a numeric range as in Add, so
    // a newly registered mode is checked too unless it is listed above.
    for (const EnumValue& each : EnumInfo::Of(typeid(GameMode))->values) {
        const auto mode = static_cast<GameMode>(each.value);
        if (std::ranges::count(Unseen, mode)) continue;
        names.push_back(Utils::GetGameModeName(mode));
        // Its goal has two texts, for one and for two kinds of targets.
        if (mode != GameMode::Map_AirRaid) names.push_back(Utils::GetGameModeInfo(mode));
    }
}

/// All names that the design tables and the game's enums need today.
std::vector<Text> Names() {
    // The caller pairs two results of this function by index, so the order and the number of names
    // must depend only on the tables and enums, not on the loaded language.
    std::vector<Text> names;
    // Planes of one category add the same category name again. That does no harm, as names are
    // compared by position.
    for (const PlaneEtcInfo& plane : PlaneEtcInfoMgr::Inst()->GetPlaneEtcInfoList())
        for (const Text& name : {Utils::GetPlaneName(plane.ID), Utils::GetPlaneShortName(plane.ID),
                                 Utils::GetPlaneIntro(plane.ID), Utils::GetBpTypeName(plane.Category)})
            names.push_back(name);
    Add(names, &Utils::GetPlaneNature, PlaneNature::Agility, PlaneNature::Blance);
    Add(names, &Utils::GetPlaneAttrName, PlaneAttrType::Agility, PlaneAttrType::HighArmor_EnergyRec);
    Add(names, &Utils::GetTechPropertyType, TechPropertyType::Armor, TechPropertyType::CColdSpd);
    Add(names, &Utils::GetWeaponPropertyName, WeaponPropertyType::CDmg, WeaponPropertyType::MElecDmg);

    // Four types with three levels each give twelve names.
    for (const auto type :
         {EquipmentType::armor, EquipmentType::engine, EquipmentType::crane, EquipmentType::radar})
        for (int level = 1; level <= 3; ++level) names.push_back(Utils::GetEquipmentName(type, level));
    Add(names, &Utils::GetEquipmentNature, EquipmentNature::Commom, EquipmentNature::Blance);
    Add(names, &Utils::GetEquipmentEffect, EquipmentEffect::Armor, EquipmentEffect::CDmg);
    Add(names, &Utils::GetPremiumName, PremiumType::Exp, PremiumType::DamageReduce);
    Add(names, &Utils::GetPremiumDesc, PremiumType::Exp, PremiumType::DamageReduce);

    Add(names, &Utils::GetCostTypeName, CostType::gold, CostType::P6);
    Add(names, &Utils::GetCostTypeDesc, CostType::gold, CostType::P6);
    for (const char* base : {"a1", "bx1", "bx2", "bx3"})
        for (const Text& name : {Utils::GetResourceBaseName(base), Utils::GetResourceBaseHint(base)})
            names.push_back(name);

    AddModes(names);
    Add(names, &Utils::GetActModeName, ActMode::C_2v2, ActMode::S_2v2);
    Add(names, &Utils::GetTutorialHint, TutorialHint::welcomeFight, TutorialHint::returnToHangar);
    names.push_back(Utils::GetBossName(1));
    // Ranks start at 1 because rank 0 has an empty name with or without texts, and the comparison
    // would take it for a missing one.
    for (int rank = 1; rank <= CfgDataCollection::GetRankEtcCfgData().MaxRank(); ++rank)
        names.push_back(Utils::GetMilitaryRank(rank));
    names.push_back(Utils::GetFightChestName(CfgDataCollection::GetMiscCfgData().MapBossBoxId));
    // The "desc" column holds a whole key, while the key for the name is the "name" column with
    // "DTN_" in front.
    ConfigTable("commonTaskDisplay").ForEachRow([&](const ConfigRow& task) {
        names.push_back(LanguageManager::GetValue("DTN_" + task.Read<Text>("name")));
        names.push_back(LanguageManager::GetValue(task.Read<Text>("desc")));
    });
    return names;
}

TEST_F(Localize, AllThatTheGameHasIsNamed) {
    // Only the design tables are loaded at first, so the lookups return their keys. Loading the
    // languages before the first call to Names() would leave nothing to compare with.
    ABManager::LoadInstalled(DesignTables);
    const std::vector<Text> keys = Names();
    ABManager::LoadInstalled({"languages"});
    LanguageManager::LoadLanguage();
    const std::vector<Text> names = Names();
    // The loop below would pass on an empty list. These two keys show that the plane and rank
    // tables were really read.
    EXPECT_THAT(keys, testing::IsSupersetOf({"planeIntro_X02", "Rank_20"}));
    // A name equal to its key means that no text was found for it.
    for (size_t i = 0; i < keys.size(); ++i) EXPECT_NE(names[i], keys[i]);
}

/// The keys of the texts for the start, each with the places in its text.
std::vector<std::string> KeysOfTheStart(SystemLanguage language) {
    const auto file = Assets::Find<TextAsset>("resources/languages:" + ToText(language));
    const Json texts = Json::Parse(file->text).value();
    std::vector<std::string> keys;
    for (const auto& [key, text] : texts.Members()) {
        keys.push_back(key);
        // The places are added in this fixed order, wherever they stand in the text. A key K with
        // the text "{1} of {0}" becomes "K{0}{1}", so a language may change the word order but not
        // drop a place.
        for (const char* place : {"{0}", "{1}", "{2}"})
            if (text.ToText().Str().find(place) != std::string::npos) keys.back() += place;
    }
    return keys;
}

TEST_F(Localize, TheStartSpeaksAllLanguages) {
    ABManager::LoadResources();
    // Whole lists are compared, so a missing key, an extra key or a lost place makes the language
    // fail.
    for (const auto& [language, code, name] : LanguageManager::SupportedLanguages())
        EXPECT_EQ(KeysOfTheStart(language), KeysOfTheStart(SystemLanguage::English)) << name;
}

}  // namespace
