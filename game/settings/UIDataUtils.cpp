/*
 * Turns codes, levels and ids of the game into sprite names and texts. Names that go by number
 * stand in short lists read through At, which answers an unknown number with an empty name. The
 * overloads that take a code look it up or take it apart, then hand over to the one that builds
 * the name.
 */
#include "game/settings/UIDataUtils.h"

#include "engine/data/DateTime.h"
#include "game/settings/LanguageManager.h"
#include "game/weapons/WeaponPropertyMgr.h"

using namespace engine;

namespace {

/// By their number; empty beyond the last one.
template <size_t Count>
const char* At(const char* const (&names)[Count], int number) {
    // Count comes from the list itself, so the bound follows when a name is added. Of four names,
    // 3 gives the last, while 4 and -1 give "".
    return number >= 0 && number < static_cast<int>(Count) ? names[number] : "";
}

}  // namespace

Text UIDataUtils::GetWeaponSprite(const Text& weaponCode) {
    const WeaponProperty* weapon = WeaponPropertyMgr::Inst()->GetWeaponProperty(weaponCode);
    if (weapon) return GetWeaponSprite(weapon->WeaponType, weapon->Id);
    Log::Error(weaponCode + "   not exist");
    return nullptr;
}

Text UIDataUtils::GetWeaponSprite(WeaponType type, int id) {
    return type == WeaponType::Null ? "Cannon_1" : Format("{0}_{1}", type, id);
}

Text UIDataUtils::GetEquipmentIcon(EquipmentType type, int level, int effectIdx) {
    const Text rarity = At({"", "Normal", "Uncommon", "Epic"}, level);
    // The effect needs a range check of its own: At would answer 4 with "", just as it does 0, and
    // the piece would pass for one without an effect. Levels outside 1 to 3 have no rarity and end
    // here too.
    if (rarity.IsEmpty() || effectIdx < 0 || effectIdx > 3) return "";
    // Level 2 with effect 1 ends in "_Uncommon1", with effect 0 in "_Uncommon".
    return Format("E_{0}_{1}{2}", type, rarity, At({"", "1", "2", "3"}, effectIdx));
}

Text UIDataUtils::GetEquipmentIcon(const Text& equipIdx) {
    const auto piece = EquipmentRecordIndexDetail::DissectToDetail(equipIdx);
    return GetEquipmentIcon(piece.equipType, piece.level, piece.effectIdx);
}

const char* UIDataUtils::GetEquipmentNatureIcon(EquipmentNature nature) {
    // The enum's number is the index, so this order has to follow that of EquipmentNature.
    return At({"", "Icon_PlaneType_Agility", "Icon_PlaneType_Attack", "Icon_PlaneType_Denfence",
               "Icon_PlaneType_Balence"},
              static_cast<int>(nature));
}

const char* UIDataUtils::GetEquipmentSketchIcon(EquipmentType type) {
    return At({"Not_Installed_Armor", "Not_Installed_Engine", "Not_Installed_Crane", "Not_Installed_Radar"},
              static_cast<int>(type));
}

const char* UIDataUtils::GetPremiumSprite_Small(int id) {
    // Ids 0 to 2 have no picture; the empty names keep id 3 at "Boost3_attack_Small".
    return At({"", "", "", "Boost3_attack_Small", "Boost4_Armor_Small", "Boost5_Reload_Small",
               "Boost6_Energy_Small", "Boost7_Damage_Reduction_vs_Missiles_Small"},
              id);
}

Text UIDataUtils::GetSeasonTime(std::string_view startAt) {
    const auto start = DateTime::Parse(startAt);
    if (!start) return "";
    // A start on the 16th takes the second title, any other day the first. Year and month fill its
    // gaps, May as "05".
    const char* title = start->Day() == 16 ? "TeamLeaderboardSeasonTitle_2" : "TeamLeaderboardSeasonTitle_1";
    return LanguageManager::GetValue(title, start->ToText("yyyy"), start->ToText("MM"));
}

FigureTextureEnum UIDataUtils::GetBossFigure(std::string_view posId) {
    using enum FigureTextureEnum;
    return posId == "bx1" ? Boss_Common : posId == "bx2" ? Boss_Rare : posId == "bx3" ? Boss_Epic : Boss;
}
