/*
 * Maps game values to the sprite names, colours and formatted texts that pages show. Many methods
 * are lookups in constant tables: At indexes a list by number or enum and gives an empty name on a
 * miss, while Find searches pairs by key and lets the caller choose the fallback. Overloads
 * convert their argument and share one lookup. Plane and weapon sprites go through PlaneCodeMgr
 * and WeaponPropertyMgr, and the chest title also reads the local profile and the league
 * configuration. No state is kept here.
 */
#include "game/display/UIDataUtils.h"

#include "engine/data/DateTime.h"
#include "engine/data/Numbers.h"
#include "game/chests/BattleChest.h"
#include "game/chests/ChestLeagueCfgData.h"
#include "game/common/LanguageManager.h"
#include "game/common/TimeFormatter.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/PlaneCodeMgr.h"
#include "game/hangar/PlaneAttrCalc.h"
#include "game/player/LocalUserProfile.h"
#include "game/store/CostHelper.h"
#include "game/weapons/WeaponPropertyMgr.h"

using namespace engine;

namespace {

/// The name with this number; empty beyond the last one.
template <size_t Count>
const char* At(const char* const (&names)[Count], int number) {
    return number >= 0 && number < static_cast<int>(Count) ? names[number] : "";
}

// Indexes by the enumerator's number, so a list passed with an enum must keep that enum's order.
// For an int the overload above is more specialised and wins, which is why the call inside doesn't
// recurse.
template <class T, size_t Count>
const char* At(const char* const (&names)[Count], T value) {
    return At(names, static_cast<int>(value));
}

template <class Key>
using Names = std::pair<Key, const char*>;

// Searches from the front, so the first of two equal keys wins. Passing nullptr as the fallback
// lets a caller tell a miss from a found name.
template <class Key, size_t Count, class Wanted>
const char* Find(const Names<Key> (&names)[Count], const Wanted& key, const char* otherwise) {
    const auto* found = std::ranges::find(names, key, &Names<Key>::first);
    return found == std::end(names) ? otherwise : found->second;
}

/// The order is that of CostType.
constexpr const char* CostSprites[][2] = {
    {"", ""},
    {"Icon_Gold", "Small_Icon_Gold"},
    {"Icon_Diamond", "Icon_Diamond"},
    {"Parts_A_01", "Small_Parts_A_01"},
    {"Parts_A_02", "Small_Parts_A_02"},
    {"Parts_A_03", "Small_Parts_A_03"},
    {"Parts_B_01", "Small_Parts_B_01"},
    {"Parts_B_02", "Small_Parts_B_02"},
    {"Parts_B_03", "Small_Parts_B_03"},
    {"Parts_C_01", "Small_Parts_C_01"},
    {"Parts_C_02", "Small_Parts_C_02"},
    {"Parts_C_03", "Small_Parts_C_03"},
    {"Parts_D_01", "Small_Parts_D_01"},
    {"Parts_D_02", "Small_Parts_D_02"},
    {"Parts_D_03", "Small_Parts_D_03"},
    {"Mysterious_Material", "Small_Mysterious_Material"},
    {"Icon_Chip", "Small_Icon_chip"},
    {"PM1_ECU", "Small_PM1_ECU"},
    {"PM2_Super_CPU", "Small_PM2_Super_CPU"},
    {"PM3_Screw", "Small_PM3_Screw"},
    {"PM4_Optical_Fiber", "Small_PM4_Optical_Fiber"},
    {"PM5_Fireware", "Small_PM5_Fireware"},
    {"PM6_Super_Motor", "Small_PM6_Super_Motor"},
};

const char* CostSprite(CostType type, bool isSmall) {
    // A negative number turns into a huge size_t, so the one comparison below rejects both ends.
    // The flag then serves as the column: false is 0, the large sprite, and true is 1, the small
    // one.
    const auto number = static_cast<size_t>(type);
    return number < std::size(CostSprites) ? CostSprites[number][isSmall] : "";
}

// Keyed by type, so the order is free and several types may share a sprite, as Armor and ArmorRec
// do. A type missing here gets the fallback of GetPlaneAttrIcon and an error in the log.
constexpr Names<PlaneAttrType> AttrIcons[] = {
    {PlaneAttrType::Agility, "A1_T12_Agility"},
    {PlaneAttrType::Armor, "A2_T1_Armor"},
    {PlaneAttrType::ArmorRec, "A2_T1_Armor"},
    {PlaneAttrType::Speed, "A3_T10_Speed"},
    {PlaneAttrType::Acc, "A4_T11_Acceleration"},
    {PlaneAttrType::Energy, "A5_T6_Energy"},
    {PlaneAttrType::MDmg, "A6_T21_Missile_Damage"},
    {PlaneAttrType::CDmg, "A7_T24_Cannon_Damage"},
    {PlaneAttrType::MLockRng, "A8_Lock_Range"},
    {PlaneAttrType::MLockSpd, "A9_T20_Lock_Speed"},
    {PlaneAttrType::MTraceAbility, "A10_T22_Missile_Tacking"},
    {PlaneAttrType::CritProb, "A11_T13_Critical_Strike"},
    {PlaneAttrType::CHotThreshold, "A12_T25_Overheat_Threshold"},
    {PlaneAttrType::CColdSpd, "A13_T26_Cannon_Cooldown"},
    {PlaneAttrType::CFireRng, "A14_Cannon_Range"},
    {PlaneAttrType::CPrecision, "A15_Cannon_Precision"},
    {PlaneAttrType::CSpd, "A16_Cannoon_Speed"},
    {PlaneAttrType::MReloadSpd, "A17_T23_Missile_Reload"},
    {PlaneAttrType::MSpd, "A18_Missile_Speed"},
    {PlaneAttrType::EnergyRec, "A19_T7_14_19_Energy_Regeneration"},
    {PlaneAttrType::eMTraceAbilityRdc, "A20_T3_Electric_Jaming"},
    {PlaneAttrType::DodgeMotionSpd, "A21_T8_Maneuver_Speed"},
    {PlaneAttrType::CDmgRdc, "A22_T4_Damage_Reduction_vs_Cannons"},
    {PlaneAttrType::MDmgRdc, "A23_T5_Damage_Reduction_vs_Missiles"},
    {PlaneAttrType::eMLockRngRdc, "A24_T2_Stealth_Rating"},
    {PlaneAttrType::eMLockSpdRdc, "A25_T9_Evasion"},
    {PlaneAttrType::LowEnergy_EnergyRec, "A19_T7_14_19_Energy_Regeneration"},
    {PlaneAttrType::HighEnergy_DmgRdc, "T15_Energy_Shield"},
    {PlaneAttrType::Aero_DmgRdc, "T16_Maneuver_Shield"},
    {PlaneAttrType::LowArmor_DmgRdc, "T17_Emergency_Shield"},
    {PlaneAttrType::HightEnergy_Atk, "T18_Energy_Attack"},
    {PlaneAttrType::HighArmor_EnergyRec, "A19_T7_14_19_Energy_Regeneration"},
};

// The ids have gaps, hence pairs instead of a list. Some chests share a picture: 14 and 64 both
// show "DZ4_Huge_Chest". GetChestIcon handles 102 to 109 before it looks here.
constexpr Names<int> ChestIcons[] = {
    {11, "DZ1_Silver_Chest"},
    {12, "DZ2_Gold_Chest"},
    {13, "DZ3_Magical_Chest"},
    {14, "DZ4_Huge_Chest"},
    {15, "DZ5_Super_Magical_Chest"},
    {16, "DZ6_Epic_Chest"},
    {17, "DZ7_Legendary_Chest"},
    {21, "DT1_Grey_Silver_Chest"},
    {22, "DT2_Black_Gold_Chest"},
    {23, "DT3_Dark_King_Chest"},
    {31, "Season_Chest"},
    {41, "SupplyBox_Large"},
    {42, "SupplyBox_Top"},
    {43, "SupplyBox_Super"},
    {61, "Mian_fei"},
    {62, "Icon_Versus_box"},
    {63, "DZ3_Magical_Chest"},
    {64, "DZ4_Huge_Chest"},
    {65, "DZ7_Legendary_Chest"},
    {81, "Team_Chest"},
    {101, "DT4_Dr_Ghost_Chest"},
};

// Categories that are not listed, such as "C", get the grey icon from GetFreeChestBlueprintIcon.
constexpr Names<std::string_view> BlueprintIcons[] = {
    {"B", "Icon_Blueprint_Blue"},
    {"A", "Icon_Blueprint_Orange"},
    {"S", "Icon_Blueprint_Purple"},
    {"S2", "Icon_Blueprint_Purple"},
};

constexpr Names<std::string_view> MapEventIcons[] = {
    {"CLG_SC", "Top_Bar_Integral"},
    {"CLG_BB", "Top_Bar_Balloonbomb"},
    {"CLG_SDW", "Top_Bar_ShootDown_Wingman"},
    {"C_2v2", "Top_Bar_C"},
    {"B_2v2", "Top_Bar_B"},
    {"A_2v2", "Top_Bar_A"},
    {"S_2v2", "Top_Bar_S"},
    {"LtGenVictor", "Top_Bar_Victor"},
    {"DrGhost", "Top_Bar_Doctor"},
    {"ColSato", "Top_Bar_Satow"},
};

// Only festivals whose banner has a name of its own belong here; for others
// GetFestivalGiftBagBannerIcon builds the name from the tag.
constexpr Names<std::string_view> FestivalBanners[] = {
    {"WomensDay", "R_103"},          {"EasterDay", "R_105"},      {"MothersDay", "R_107"},
    {"DragonBoatFestival", "R_108"}, {"2Anniversary", "R_109"},   {"FrenchAirForce", "R_110"},
    {"BritainBattle", "R_111"},      {"ChineseArmyDay", "R_112"}, {"RussianAirForce", "R_113"},
    {"MiddleAutumn", "R_114"},       {"USAirForce", "R_115"},     {"NationalDay", "R_116"},
};

bool IsS(PlaneCategory category) { return category == PlaneCategory::S || category == PlaneCategory::S2; }

}  // namespace

const char* UIDataUtils::GetCostSprite(CostType type) { return CostSprite(type, false); }
const char* UIDataUtils::GetCostSmallSprite(CostType type) { return CostSprite(type, true); }

const char* UIDataUtils::GetCostSprite(const Text& type) {
    // This score is no row of CostSprites, so it is answered before the text is converted to a
    // CostType.
    return type == "TaskScore" ? "Icon_MissionPoints" : GetCostSprite(CostHelper::ConvertCostType(type));
}

const char* UIDataUtils::GetCostSmallSprite(const Text& type) {
    return type == "TaskScore" ? "Icon_MissionPoints_2"
                               : GetCostSmallSprite(CostHelper::ConvertCostType(type));
}

const char* UIDataUtils::GetPremiumSprite_Small(int id) {
    // Ids count from 1; the empty first entry keeps id and index equal, and 0 or an id above 7
    // gives no sprite.
    return At({"", "Boost1_XP_Small", "Boost2_Dold_Small", "Boost3_attack_Small", "Boost4_Armor_Small",
               "Boost5_Reload_Small", "Boost6_Energy_Small", "Boost7_Damage_Reduction_vs_Missiles_Small"},
              id);
}

Text UIDataUtils::GetPlaneTexturePath(const Text& planeCode) {
    return PlaneCodeMgr::Inst()->GetPlaneTexture(planeCode);
}

Text UIDataUtils::GetBlueprintPlaneTexturePath(const Text& planeCode) {
    return PlaneCodeMgr::Inst()->GetPlaneBlueprintTexture(planeCode);
}

Text UIDataUtils::GetPushPlaneTextureName(const Text& planeCode) {
    return "PUSH_" + PlaneCodeMgr::Inst()->GetPlaneName(planeCode);
}

const char* UIDataUtils::GetPlaneNatureIcon(PlaneNature nature) {
    const char* icon = At({"Icon_PlaneType_Agility", "Icon_PlaneType_Attack", "Icon_PlaneType_Denfence",
                           "Icon_PlaneType_Balence"},
                          nature);
    // At gives an empty name for an unknown nature; the page then gets the name of the empty
    // sprite instead of no name.
    return *icon ? icon : EmptySprite;
}

const char* UIDataUtils::GetPlaneAttrIcon(PlaneAttrType type) {
    // A type without an icon is logged and shown with the armour icon, so the caller still
    // receives the name of a sprite.
    if (const char* icon = Find(AttrIcons, type, nullptr)) return icon;
    Log::Error("属性未配置图标:" + ToText(type));
    return "A2_T1_Armor";
}

Text UIDataUtils::GetBlueprintCategoryIcon(PlaneCategory category) { return Format("Icon_{0}", category); }

// S and S2 share a colour; categories other than S, S2, A and B stay white.
Color UIDataUtils::GetBlueprintCategoryIconColor(PlaneCategory category) {
    if (IsS(category)) return ConvertColor(255, 153, 255, 255);
    if (category == PlaneCategory::A) return ConvertColor(255, 204, 102, 255);
    return category == PlaneCategory::B ? ConvertColor(153, 204, 255, 255) : Color::White;
}

const char* UIDataUtils::GetBlueprintLevelBgSprite(PlaneCategory category) {
    if (IsS(category)) return Bottom_Level_Purple;
    if (category == PlaneCategory::A) return Bottom_Level_Yellow;
    // Deep blue serves B and also any category not named here.
    return category == PlaneCategory::C ? Bottom_Level_Lightblue : Bottom_Level_Deepblue;
}

Color UIDataUtils::GetPlaneClassBgColor(PlaneCategory category) {
    switch (category) {
        case PlaneCategory::B:
            return Color32{105, 130, 210};
        case PlaneCategory::A:
            return Color32{210, 170, 90};
        case PlaneCategory::S:
            return Color32{145, 90, 210};
        default:
            return Color32{185, 190, 200};
    }
}

Color UIDataUtils::GetPlaneClassTextColor(PlaneCategory category) {
    switch (category) {
        case PlaneCategory::C:
            return Color32{222, 222, 222};
        case PlaneCategory::B:
            return Color32{200, 205, 251};
        case PlaneCategory::A:
            return Color32{230, 210, 170};
        case PlaneCategory::S:
            return Color32{215, 185, 250};
        default:
            return Color32{185, 190, 200};
    }
}

const char* UIDataUtils::GetFreeChestBlueprintIcon(PlaneCategory category) {
    // Goes through the category's text, so both overloads read the same table; its keys must match
    // what ToText writes.
    return GetFreeChestBlueprintIcon(ToText(category));
}

const char* UIDataUtils::GetFreeChestBlueprintIcon(const Text& category) {
    return Find(BlueprintIcons, category.Str(), "Icon_Blueprint_Gray");
}

Text UIDataUtils::GetWeaponSprite(const Text& weaponCode) {
    const WeaponProperty* weapon = WeaponPropertyMgr::Inst()->GetWeaponProperty(weaponCode);
    if (weapon) return GetWeaponSprite(weapon->WeaponType, weapon->Id);
    Log::Error(weaponCode + "   not exist");
    return nullptr;
}

Text UIDataUtils::GetWeaponSprite(WeaponType type, int id) {
    // For the Null type the id is ignored and a fixed cannon sprite is used; other types join type
    // and id with an underscore.
    return type == WeaponType::Null ? "Cannon_1" : Format("{0}_{1}", type, id);
}

// Accepts levels 1 to 3 and effects 0 to 3, and gives an empty name for anything else. Level 2
// with effect 3 ends in "_Uncommon3"; effect 0 adds no digit, which is what reward icons ask for
// when the effect isn't known.
Text UIDataUtils::GetEquipmentIcon(EquipmentType type, int level, int effectIdx) {
    const Text rarity = At({"", "Normal", "Uncommon", "Epic"}, level);
    if (rarity.IsEmpty() || effectIdx < 0 || effectIdx > 3) return "";
    return Format("E_{0}_{1}{2}", type, rarity, At({"", "1", "2", "3"}, effectIdx));
}

Text UIDataUtils::GetEquipmentIcon(const EquipmentRecordIndexDetail& piece) {
    return GetEquipmentIcon(piece.equipType, piece.level, piece.effectIdx);
}

Text UIDataUtils::GetEquipmentIcon(const Text& equipIdx) {
    return GetEquipmentIcon(EquipmentRecordIndexDetail::DissectToDetail(equipIdx));
}

const char* UIDataUtils::GetEquipmentNatureIcon(EquipmentNature nature) {
    // The same four icons as for planes, but moved up by one, because number 0 has no icon here. A
    // PlaneNature's number can't be used in its place.
    return At({"", "Icon_PlaneType_Agility", "Icon_PlaneType_Attack", "Icon_PlaneType_Denfence",
               "Icon_PlaneType_Balence"},
              nature);
}

const char* UIDataUtils::GetEquipmentSketchIcon(EquipmentType type) {
    // The order is armour, engine, crane, radar, counted from 0, and must stay that of
    // EquipmentType. GetEquipmentTransparentSprite relies on the same order.
    return At({"Not_Installed_Armor", "Not_Installed_Engine", "Not_Installed_Crane", "Not_Installed_Radar"},
              type);
}

const char* UIDataUtils::GetEquipmentTransparentSprite(EquipmentType type) {
    return At({"E_Manufacture_Armor", "E_Manufacture_Engine", "E_Manufacture_Crane", "E_Manufacture_Radar"},
              type);
}

Text UIDataUtils::GetEquipWhiteIconPath(EquipmentType type) {
    return Format("{0}Left_Icon_{1}", EquipmentIconResPath, type);
}

const char* UIDataUtils::GetEquipmentBgSprite1(int level) {
    // Levels up to 1, including 0 and negative ones, share the first background, and every level
    // above 2 gets the one for 3.
    return level < 2 ? Equipment_BGK_1 : level == 2 ? Equipment_BGK_3 : Equipment_BGK_2;
}

const char* UIDataUtils::GetEquipmentBgSprite2(int level) {
    return level < 2 ? Tab_5 : level == 2 ? Tab_4 : Tab_2;
}

const char* UIDataUtils::GetEquipmentRarityBKG(EquipmentRarity rarity) {
    // None looks like the lowest level. The other rarities are passed on as levels, so their
    // numbers must agree with those levels.
    return rarity == EquipmentRarity::None ? Tab_5 : GetEquipmentBgSprite2(static_cast<int>(rarity));
}

Vector3 UIDataUtils::GetEquipmentIconAngle(EquipmentType type) {
    // The engine and the crane are turned by 120 about the z axis; other types stay upright.
    const bool isTurned = type == EquipmentType::engine || type == EquipmentType::crane;
    return {0, 0, isTurned ? 120.0f : 0};
}

const char* UIDataUtils::GetCraneTemplateName(int level, int effectIndex) {
    constexpr const char* pods[][3] = {{"DC4", "DC6", "DC5"}, {"DC3", "DC2", "DC1"}, {"DC7", "DC8", "DC9"}};
    // Levels and effects count from 1 while the array counts from 0, so both are checked before 1
    // is subtracted. Level 2 with effect 3 reads pods[1][2], which is "DC1"; that is also the
    // answer for any pair out of range.
    const bool isKnown = level >= 1 && level <= 3 && effectIndex >= 1 && effectIndex <= 3;
    return isKnown ? pods[level - 1][effectIndex - 1] : "DC1";
}

const char* UIDataUtils::GetChestIcon(int chestId) {
    // These eight ids share one picture and are not in ChestIcons, where they would end up with
    // the silver chest given to unknown ids.
    if (chestId >= 102 && chestId <= 109) return "Event_Chest";
    return Find(ChestIcons, chestId, "DZ1_Silver_Chest");
}

const char* UIDataUtils::GetBattleChestBgIcon(int slotState) {
    // Slot states begin at -1, so adding 1 makes them indexes. States -1 and 0 both show the
    // vacant picture, 1 the locked, 2 the unlocked and 3 the orange button; other states give an
    // empty name.
    return At({"Chest_Vacancy", "Chest_Vacancy", "Bottom_Chest_Locked", "Bottom_Chest_Unlocked", BTN_Orange},
              slotState + 1);
}

// An id that can't be read as a number falls back to avatar 1.
Text UIDataUtils::GetAvatarSprite(const Text& id) { return GetAvatarSprite(ReadNumber<int>(id).value_or(1)); }

const char* UIDataUtils::GetRankIcon(int rank) { return At({"", NO_1, NO_2, NO_3}, rank); }

const char* UIDataUtils::GetResourceBaseBuildingIcon(const Text& posId) {
    return Find<std::string_view>(
        {{"bx1", "Build_Common_Parts"}, {"bx2", "Build_Epic_Parts"}, {"bx3", "Build_Rare_Parts"}},
        posId.Str(), "Build_Gold");
}

Text UIDataUtils::GetEnemyBaseSprite(GameMode mode) {
    // Cuts the first three characters off the mode's text and keeps the rest, so "Map" with a
    // suffix becomes "Build_Enemy_Base" with that suffix. A text shorter than three characters
    // would make substr throw.
    return "Build_Enemy_Base" + ToText(mode).Str().substr(std::string_view("Map").size());
}

FigureTextureEnum UIDataUtils::GetBossFigure(const Text& posId) {
    return posId == "bx1"   ? FigureTextureEnum::Boss_Common
           : posId == "bx2" ? FigureTextureEnum::Boss_Rare
           : posId == "bx3" ? FigureTextureEnum::Boss_Epic
                            : FigureTextureEnum::Boss;
}

const char* UIDataUtils::GetSpecialPackSprite(const Text& id) {
    // The key type is written out because a braced table gives Find nothing to deduce it from. An
    // unlisted id gives an empty name.
    return Find<std::string_view>(
        {{"5", "Main_kong"}, {"6", "Main_lu"}, {"7", "Main_hai"}, {"8", "Main_kong"}}, id.Str(), "");
}

const char* UIDataUtils::GetSpecialSprite(const Text& id) {
    return Find<std::string_view>({{"5", "PLAAF"}, {"6", "PLAAF"}, {"7", "PLAAF"}, {"8", "USAF-A"}}, id.Str(),
                                  "");
}

const char* UIDataUtils::GetMapActTopIconByGameMode(const Text& gameMode) {
    return Find(MapEventIcons, gameMode.Str(), "");
}

Text UIDataUtils::GetFestivalGiftBagBannerIcon(const Text& festivalTag) {
    const char* banner = Find(FestivalBanners, festivalTag.Str(), nullptr);
    // "EasterDay" is listed and gives "R_105"; an unlisted tag is appended to "ActIcon_", so a new
    // festival needs no entry if its sprite is named that way.
    return banner ? Text(banner) : "ActIcon_" + festivalTag;
}

Text UIDataUtils::FormatAttr(PlaneAttrType type, float value) {
    // Shares are decided first, whatever their size. The other limits compare the absolute value,
    // so -1200 is written like 1200; 9.5 goes to FormatFloat2, while 10 goes to FormatFloat.
    if (PlaneAttrCalc::IsShare(type)) return Format("{0:0.#%}", value);
    if (std::abs(value) >= 1000) return Format("{0:N0}", value);
    return std::abs(value) < 10 ? FormatFloat2(value) : FormatFloat(value);
}

Text UIDataUtils::ConvertToTime(float seconds) { return TimeFormatter::ConvertToTime(seconds); }
Text UIDataUtils::ConvertToTimeIgnoreHours(float seconds) {
    return TimeFormatter::ConvertToTimeIgnoreHours(seconds);
}

Text UIDataUtils::GetPlaneDetailRichText(const Text& label, const Text& value) {
    // The label and its colon share one grey and the value gets a darker one. The colon is looked
    // up because it differs between languages.
    return Format("<color=#4c4c4c>{0}{1}</color><color=#323232>{2}</color>", label,
                  LanguageManager::GetValue(":"), value);
}

Text UIDataUtils::GetChestLeagueTitle(const BattleChest* chest) {
    if (!chest) return "";
    const int mission = LocalUserProfile::Inst()->GetBattleChestSlotMissionID(chest->slotId);
    // Somebody else may have filled the slot since: the server, or another device.
    const ChestLeagueCfgData& leagues = CfgDataCollection::GetLeagueBattleChestCfgData();
    // The slot's mission comes from the local profile, and the league from the chest. The mission
    // is named only if its league is the chest's: with a mission of league 3 and a chest of league
    // 4, the title is "RankLevel" with 4. A mission below 1 is ruled out before the leagues are
    // asked.
    const bool isOfMission = mission >= 1 && leagues.GetLeagueLevelByCheckpoint(mission) == chest->league;
    return isOfMission ? LanguageManager::GetValue("MissionLevel", mission)
                       : LanguageManager::GetValue("RankLevel", chest->league);
}

Text UIDataUtils::GetSeasonTime(std::string_view startAt) {
    const auto start = DateTime::Parse(startAt);
    if (!start) return "";
    // Only the day on which the season starts decides the title: a start on 16 March 2026 takes
    // the second one, any other day the first. Both receive the year and month of the start, while
    // a text that can't be parsed has already given an empty title.
    const char* title = start->Day() == 16 ? "TeamLeaderboardSeasonTitle_2" : "TeamLeaderboardSeasonTitle_1";
    return LanguageManager::GetValue(title, start->ToText("yyyy"), start->ToText("MM"));
}
