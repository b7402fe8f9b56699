/*
 * Turns codes, enum values and game records into texts for the player. Most methods join a fixed
 * prefix and a code to a key, which Find looks up through LanguageManager, with Fill where
 * arguments have to be inserted. The keys must match those of the language texts exactly, so a
 * prefix can't be changed here alone. Longer texts, such as the effect of a piece of equipment,
 * are composed from the results of simpler methods.
 */
#include "game/display/LocalizeUtils.h"

#include "game/basemap/MapBuilding.h"
#include "game/common/CastHelper.h"
#include "game/common/LanguageManager.h"
#include "game/display/RewardKey.h"
#include "game/equipment/EquipmentDataMgr.h"
#include "game/equipment/Premium.h"
#include "game/player/UserProfile.h"
#include "game/store/CostHelper.h"
#include "game/weapons/WeaponPropertyMgr.h"

using namespace engine;

namespace {

/// The text for a code or enum value. Its key consists of the kind and the code.
template <class Code>
Text Find(const char* kind, const Code& code) {
    // The kind planeName_ and the code C01 give the key planeName_C01.
    return LanguageManager::GetValue(kind + ToText(code));
}

Text Find(const char* kind, const Text& code, const LocalizeUtils::Arguments& arguments) {
    return LanguageManager::Fill(kind + code, arguments);
}

/// The effect of a boost as a text.
Text EffectOf(const Premium& premium) {
    // Experience and gold are multiplied by a whole factor, armour gets an amount, and the next
    // four types are shares, rounded down to whole per cent: 0.537 shows as 53. Other types have
    // no effect to show.
    switch (premium.Type) {
        case PremiumType::Exp:
        case PremiumType::Gold:
            return Format("x{0}", ZQ::CastHelper::Float2Int(premium.Affect));
        case PremiumType::Armor:
            return Format("+{0}", premium.Affect);
        case PremiumType::Attack:
        case PremiumType::MissileReload:
        case PremiumType::EnergyRecover:
        case PremiumType::DamageReduce:
            // The addition prevents that 0.53, which is stored as slightly less, becomes 52 %.
            return Format("+{0:0%}", std::floor(premium.Affect * 100 + 0.001f) / 100);
        default:
            return "";
    }
}

/// The kind of a captured base. Special ones stand where the special bosses were.
Text ResourceBaseKind(const Text& posId) {
    // Every other position counts as a gold base.
    return posId == "bx1" ? "Com" : posId == "bx2" ? "Mat" : posId == "bx3" ? "Rare" : "Gold";
}

}  // namespace

// The label and the colon are looked up, but the value is appended as it is, so callers must pass
// it ready for display.
Text LocalizeUtils::GetLabelled(const Text& label, const Text& value) {
    return LanguageManager::GetValue(label) + LanguageManager::GetValue(":") + value;
}

// The text for Day is the date format, so each language can order day and month in its own way.
Text LocalizeUtils::GetDay(const DateTime& time) { return time.ToText(LanguageManager::GetValue("Day")); }

Text LocalizeUtils::GetRange(const Text& first, const Text& last) {
    // Both ends are arguments of one text, so the translation decides what stands between them.
    return LanguageManager::GetValue("Range", first, last);
}

Text LocalizeUtils::GetPlaneName(const Text& planeCode) {
    // Without this test, an empty code would look up the bare prefix as a key.
    return planeCode.IsEmpty() ? "" : Find("planeName_", planeCode);
}

Text LocalizeUtils::GetPlaneShortName(const Text& planeCode) {
    return planeCode.IsEmpty() ? "" : Find("planeNameShort_", planeCode);
}

// The short name comes first. An empty code leaves just the blank between the two.
Text LocalizeUtils::GetPlaneFullName(const Text& planeCode) {
    return GetPlaneShortName(planeCode) + " " + GetPlaneName(planeCode);
}

Text LocalizeUtils::GetPlaneIntro(const Text& planeCode) { return Find("planeIntro_", planeCode); }
Text LocalizeUtils::GetPlaneAttrName(PlaneAttrType type) { return Find("attr_", type); }
Text LocalizeUtils::GetPlaneNature(PlaneNature nature) { return Find("pNature_", nature); }
Text LocalizeUtils::GetEnemyPlaneName(const Text& planeCode) { return Find("ENEMY_", planeCode); }
Text LocalizeUtils::GetBpTypeName(PlaneCategory category) { return GetBpTypeName(ToText(category)); }
// The category is an argument here and not a part of the key, so one text serves all categories.
// The overload for the enum ends here too.
Text LocalizeUtils::GetBpTypeName(const Text& category) {
    return LanguageManager::GetValue("BpType", category);
}

Text LocalizeUtils::GetWeaponName(const Text& weaponCode) { return Find("wpName_", weaponCode); }
Text LocalizeUtils::GetWeaponPropertyName(WeaponPropertyType type) { return Find("wpPro_", type); }

// The free weapons have no amount to count. Others are cut off to fit the display: 999999 is shown
// in full, 1000000 as 999999+.
Text LocalizeUtils::DisplayWeaponAmount(const Text& weaponCode, int amount) {
    if (weaponCode == WeaponPropertyMgr::FreeCannon() || weaponCode == WeaponPropertyMgr::FreeMissile())
        return GetInfinity();
    return amount > 999999 ? "999999+" : ToText(amount);
}

Text LocalizeUtils::GetTechName(const Text& name) { return Find("techName_", name); }
Text LocalizeUtils::GetTechPropertyType(TechPropertyType type) { return Find("techPara_", type); }

// The key has no prefix: it is the type, an underscore and the level.
Text LocalizeUtils::GetEquipmentName(EquipmentType type, int level) {
    return LanguageManager::GetValue(Format("{0}_{1}", type, level));
}

Text LocalizeUtils::GetEquipmentName(const EquipmentRecordIndexDetail& detail) {
    const Text name = GetEquipmentName(detail.equipType, detail.level);
    // Common equipment goes by its plain name; for other natures, EquipOfNature combines the name
    // and the nature.
    if (detail.nature == EquipmentNature::Commom) return name;
    return LanguageManager::GetValue("EquipOfNature", name, GetEquipmentNature(detail.nature));
}

Text LocalizeUtils::GetEquipmentNature(EquipmentNature nature) { return Find("EquipNature_", nature); }
Text LocalizeUtils::GetEquipmentEffect(EquipmentEffect effect) { return Find("EquipEff_", effect); }

Text LocalizeUtils::GetEquipmentEffect(const EquipmentRecordIndexDetail& piece, bool isStrengthened) {
    // The piece stores only an index, which has a meaning only together with its type.
    const EquipmentEffect effect =
        EquipmentDataMgr::Inst()->GetEquipmentEffect(piece.equipType, piece.effectIdx);
    return GetEquipmentEffect(effect) + " " + GetEquipmentEffectValue(piece, isStrengthened);
}

Text LocalizeUtils::GetEquipmentEffectValue(const EquipmentRecordIndexDetail& piece, bool isStrengthened) {
    const float share = EquipmentDataMgr::Inst()->GetEquipmentAttrValue(piece);
    // Strengthening doubles the share: 0.125 shows as 12.5 per cent, and as 25 when strengthened.
    // At most two decimals appear, and trailing zeros are dropped.
    return Format("+{0:0.##%}", isStrengthened ? 2 * share : share);
}

Text LocalizeUtils::GetEquipmentIntro(const EquipmentRecordIndexDetail& piece) {
    // Levels 1 and 2 have texts of their own. All other levels share the third, which takes the
    // name and the nature as arguments.
    if (piece.level == 1 || piece.level == 2) return Find("EquipmentIntro_", piece.level);
    return LanguageManager::GetValue("EquipmentIntro_3", GetEquipmentName(piece),
                                     GetEquipmentNature(piece.nature));
}

Text LocalizeUtils::GetPremiumName(PremiumType type) { return Find("PremiumName_", type); }
Text LocalizeUtils::GetPremiumDesc(PremiumType type) { return Find("PremiumDesc_", type); }

Text LocalizeUtils::GetPremiumDesc(const Premium& premium) {
    return GetPremiumDesc(premium.Type) + " " + EffectOf(premium);
}

Text LocalizeUtils::GetCostTypeName(CostType type) { return Find("CostName_", type); }
Text LocalizeUtils::GetCostTypeName(const Text& type) { return Find("CostName_", type); }
Text LocalizeUtils::GetCostTypeDesc(CostType type) { return Find("CostDesc_", type); }

Text LocalizeUtils::GetActivityConsumeCostName(const Text& targetType) {
    // Must come before substr, which throws for position 1 of an empty string.
    if (targetType.IsEmpty()) return "";
    // The first character is not a part of what is spent, so a type that ends in LT after it leads
    // to Blueprint.
    const Text spent = targetType.Str().substr(1);
    if (spent == "LT") return LanguageManager::GetValue("Blueprint");
    if (spent == "MK") return LanguageManager::GetValue("MK");
    if (spent == "LJ") return GetCostTypeName("Parts");
    // The name has to be unified before it is converted to a CostType, whose name then forms the
    // key.
    return GetCostTypeName(CostHelper::ConvertCostType(CostHelper::UnifyCostTypeName(spent)));
}

Text LocalizeUtils::GetExchangeGoldName(const Text& id) { return Find("Gold_", id); }
// Positions share names by kind: bx1 looks up ResourceBase_Com, and an ordinary position
// ResourceBase_Gold. GetResourceBaseHint uses the same kinds, so name and hint fit together.
Text LocalizeUtils::GetResourceBaseName(const Text& posId) {
    return Find("ResourceBase_", ResourceBaseKind(posId));
}

Text LocalizeUtils::GetResourceBaseHint(const Text& posId) {
    return Find("ResourceBaseHint_", ResourceBaseKind(posId));
}

Text LocalizeUtils::GetIAPName(const Text& packName) { return Find("IAP_", packName); }
Text LocalizeUtils::GetPushPackTip(const Text& packName) { return Find("PushPackTip_", packName); }

// Packs 5 and 8 share a class. A pack without one yields an empty text.
Text LocalizeUtils::GetSpecialPackCategory(const Text& packName) {
    if (packName == "5" || packName == "8") return LanguageManager::GetValue("AirClass");
    if (packName == "6") return LanguageManager::GetValue("ArmyClass");
    return packName == "7" ? LanguageManager::GetValue("NavyClass") : "";
}

// These names are the same in all languages, so they bypass LanguageManager.
Text LocalizeUtils::GetSpecialPackShortName(const Text& packName) {
    return packName == "5"   ? "PLAAF-A"
           : packName == "6" ? "PLAAF-B"
           : packName == "7" ? "PLANAF"
           : packName == "8" ? "USAF-A"
                             : "";
}

// Here the tag comes first in the key, and Offer is appended.
Text LocalizeUtils::GetFestivalGiftTitle(const Text& tag) { return LanguageManager::GetValue(tag + "Offer"); }
// Uses the same keys as GetIAPName, with a number in place of the pack's name.
Text LocalizeUtils::GetFestivalPushPlaneTitle(int id) { return Find("IAP_", id); }

Text LocalizeUtils::GetGameModeName(GameMode mode) { return LanguageManager::GetValue(ToText(mode)); }

Text LocalizeUtils::GetGameModeInfo(GameMode mode, const Arguments& arguments) {
    return LanguageManager::Fill(ToText(mode) + "_Info", arguments);
}

Text LocalizeUtils::GetActModeName(ActMode mode) { return Find("BATitle_", mode); }

Text LocalizeUtils::GetBossName(int bossLevel) {
    // Bosses from level 100 on have names of their own. Those below share a general name, which
    // gets a II once the level exceeds FirstRound.
    if (bossLevel >= 100) return Find("BossName_", bossLevel);
    const Text name = LanguageManager::GetValue("BossName_Gen");
    return bossLevel > MapBuilding_Boss::FirstRound ? name + " II" : name;
}

Text LocalizeUtils::GetTerrainName(TerrainName terrain) { return Find("Terrain_", terrain); }

Text LocalizeUtils::GetOpenBossTxt(int bossMissionLevel) { return Find("OpenBoss_", bossMissionLevel); }

Text LocalizeUtils::GetMilitaryRank(const Text& rank) { return Find("Rank_", rank); }
// Rank 0 stands for no rank and has no text to look up. The overload for texts makes no such
// exception.
Text LocalizeUtils::GetMilitaryRank(int rank) { return rank == 0 ? "" : Find("Rank_", rank); }
Text LocalizeUtils::GetAchievementName(const Text& tag) { return Find("AchievementName_", tag); }

Text LocalizeUtils::GetAchievementDesc(const Text& tag, const Arguments& arguments) {
    return Find("AchievementDesc_", tag, arguments);
}

Text LocalizeUtils::GetTutorialHint(TutorialHint hint) { return Find("tHint_", hint); }

Text LocalizeUtils::GetUpgradeRewardMsg(const Text& version) {
    return LanguageManager::GetValue(version + "_UpgradeRewardMsg");
}

Text LocalizeUtils::GetSubPageTitle(const Text& pageName) {
    // The same page serves for founding and for editing a team, so its title depends on whether
    // the player is in one: CreateTeam_Title or EditTeam_Title.
    const bool isNewTeam = pageName == "EditTeam" && !UserProfile::Inst()->InTeam();
    return LanguageManager::GetValue((isNewTeam ? "CreateTeam" : pageName) + "_Title");
}

// The blank is a part of the key.
Text LocalizeUtils::GetFightChestName(int id) { return Find("fightChest_ ", id); }
Text LocalizeUtils::GetScoreChestName(int id) { return Find("ScoreChest_", id); }
Text LocalizeUtils::GetScoreChestName(const Text& id) { return Find("ScoreChest_", id); }

Text LocalizeUtils::GetActivityTitle(const Text& tag) { return Find("ActTitle_", tag); }
Text LocalizeUtils::GetActivityTheme(const Text& tag) { return Find("ActTheme_", tag); }
Text LocalizeUtils::GetActivityHead(const Text& tag) { return Find("ActHead_", tag); }
Text LocalizeUtils::GetActivitySubHead(const Text& tag, const Arguments& arguments) {
    return Find("ActSubHead_", tag, arguments);
}
Text LocalizeUtils::GetActivityDes(const Text& tag) { return Find("ActDes_", tag); }

Text LocalizeUtils::GetOARewardBubbleContent(const Text& rewardKey, const Arguments& arguments) {
    // Leading underscores are not a part of the text's key: _R_1 looks up ActRwd_R_1. If there is
    // nothing but underscores, find_first_not_of returns npos, and min turns that into the size,
    // so that substr yields an empty text instead of throwing.
    const size_t start = std::min(rewardKey.Str().find_first_not_of('_'), rewardKey.Size());
    return Find("ActRwd_", rewardKey.Str().substr(start), arguments);
}

// The first matching case decides, and a key that fits none yields an empty text. Kinds with
// further conditions fall through to the later tests when these are not met.
Text LocalizeUtils::GetOARewardName(const Text& rewardKey) {
    const RewardKey key(rewardKey);
    if (key.kind == "R") return GetCostTypeName(CostHelper::UnifyCostTypeName(key.choice));
    if ((key.kind == "MK" || key.kind == "LJ") && key.IsOne()) return GetCostTypeName(key.code);
    // A blueprint for any plane of a category is named after the category, one for a certain plane
    // after that plane.
    if (key.kind == "LT" && key.IsAny()) return GetBpTypeName(key.code);
    if (key.kind == "LT" && key.IsOne())
        return LanguageManager::GetValue("PlaneBlueprint", GetPlaneFullName(key.code));
    if (key.IsWeapon() && !key.Weapon().IsEmpty()) return GetWeaponName(key.Weapon());
    // Not the same as kind R above: here the choice selects a text of its own and is not the name
    // of a resource.
    if (key.kind == "_R") return LanguageManager::GetValue("R_" + key.choice);
    if (key.kind == "VIP") return LanguageManager::GetValue("Vip");
    if (key.kind == "AV") return LanguageManager::GetValue("Avatar");
    if (key.kind == "CKey") return LanguageManager::GetValue("key");
    // The choice is parsed as equipment last, and the result counts only for kind E with a known
    // type and a level above 0.
    const RewardKey::Piece piece(key.choice);
    const bool isEquipment = key.kind == "E" && piece.type != EquipmentType::none && piece.level > 0;
    return isEquipment ? GetEquipmentName(piece.type, piece.level) : "";
}

// The keys for titles and types of teams have no underscore: title 2 looks up TeamTitle2.
Text LocalizeUtils::GetTeamTitle(const Text& title) { return Find("TeamTitle", title); }
Text LocalizeUtils::GetTeamTitle(int title) { return Find("TeamTitle", title); }
Text LocalizeUtils::GetTeamType(int type) { return Find("TeamType", type); }

Text LocalizeUtils::GetTeamOperation(const Text& operation, const Arguments& arguments) {
    return Find("Team_", operation, arguments);
}

Text LocalizeUtils::GetTeamMail(const Text& operation, const Arguments& arguments) {
    return Find("TeamMail_", operation, arguments);
}
