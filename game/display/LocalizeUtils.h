#pragma once

#include "engine/data/Format.h"

enum class ActMode;
enum class CostType;
enum class EquipmentEffect;
enum class EquipmentNature;
enum class EquipmentType;
enum class GameMode;
enum class PlaneAttrType;
enum class PlaneCategory;
enum class PlaneNature;
enum class PremiumType;
enum class TechPropertyType;
enum class TerrainName : uint8_t;
enum class TutorialHint;
enum class WeaponPropertyType;
struct EquipmentRecordIndexDetail;
struct Premium;

/// Finds the texts that players read for codes and enums of the game's data. Only this class knows how the
/// keys of these texts are formed. Where a text has places, the arguments fill them.
class LocalizeUtils {
public:
    using Text = engine::Text;
    using Arguments = std::vector<engine::FormatArgument>;

    /// A value with its label: "Class: B". Each language has a colon of its own.
    static Text GetLabelled(const Text& label, const Text& value);
    /// "18/12/2026", in the order of the player's language.
    static Text GetDay(const engine::DateTime& time);
    /// From one value to another: "296 – 444".
    static Text GetRange(const Text& first, const Text& last);

    // Planes. An empty code has no name.

    static Text GetPlaneName(const Text& planeCode);
    static Text GetPlaneShortName(const Text& planeCode);
    /// The plane's short name and its name.
    static Text GetPlaneFullName(const Text& planeCode);
    static Text GetPlaneIntro(const Text& planeCode);
    static Text GetPlaneAttrName(PlaneAttrType type);
    static Text GetPlaneNature(PlaneNature nature);
    static Text GetEnemyPlaneName(const Text& planeCode);  // for scripts
    /// The name of the blueprints of a category.
    static Text GetBpTypeName(PlaneCategory category);
    static Text GetBpTypeName(const Text& category);

    // Weapons and technologies

    static Text GetWeaponName(const Text& weaponCode);
    static Text GetWeaponPropertyName(WeaponPropertyType type);
    /// The amount as a text; "∞" for weapons that never run out.
    static Text DisplayWeaponAmount(const Text& weaponCode, int amount);
    static Text GetInfinity() { return "∞"; }
    static Text GetTechName(const Text& name);
    static Text GetTechPropertyType(TechPropertyType type);

    // Equipment

    static Text GetEquipmentName(EquipmentType type, int level);
    /// The name of the piece with its nature, unless it fits every plane.
    static Text GetEquipmentName(const EquipmentRecordIndexDetail& detail);
    static Text GetEquipmentNature(EquipmentNature nature);
    static Text GetEquipmentEffect(EquipmentEffect effect);
    /// The effect with its strength, which is doubled while the piece is strengthened: "Armour +5%".
    static Text GetEquipmentEffect(const EquipmentRecordIndexDetail& piece, bool isStrengthened = false);
    /// The strength of the effect: "+12.5%"
    static Text GetEquipmentEffectValue(const EquipmentRecordIndexDetail& piece, bool isStrengthened = false);
    /// Describes how rare a piece is, and which planes it fits.
    static Text GetEquipmentIntro(const EquipmentRecordIndexDetail& piece);

    // Boosts

    static Text GetPremiumName(PremiumType type);
    static Text GetPremiumDesc(PremiumType type);
    /// The boost's effect: "Damage of all weapons +25%".
    static Text GetPremiumDesc(const Premium& premium);

    // Currencies, resources and where they come from

    static Text GetCostTypeName(CostType type);
    static Text GetCostTypeName(const Text& type);
    static Text GetCostTypeDesc(CostType type);
    static Text GetPrototypeModuleName(CostType type) { return GetCostTypeName(type); }
    static Text GetPrototypeModuleDesc(CostType type) { return GetCostTypeDesc(type); }
    static Text GetPartsName(CostType type) { return GetCostTypeName(type); }
    static Text GetPartsDesc(CostType type) { return GetCostTypeDesc(type); }
    /// The name of a resource that an activity counts: "CJB" is gold.
    static Text GetActivityConsumeCostName(const Text& targetType);
    static Text GetExchangeGoldName(const Text& id);
    static Text GetResourceBaseName(const Text& posId);
    static Text GetResourceBaseHint(const Text& posId);

    // The store

    static Text GetIAPName(const Text& packName);
    static Text GetPushPackTip(const Text& packName);  // for scripts
    // These are empty for most packs.
    static Text GetSpecialPackCategory(const Text& packName);   // for scripts
    static Text GetSpecialPackShortName(const Text& packName);  // for scripts
    static Text GetFestivalGiftTitle(const Text& tag);
    static Text GetFestivalPushPlaneTitle(int id);

    // Battles

    static Text GetGameModeName(GameMode mode);
    static Text GetGameModeInfo(GameMode mode, const Arguments& arguments = {});
    static Text GetActModeName(ActMode mode);
    static Text GetBossName(int bossLevel);
    static Text GetTerrainName(TerrainName terrain);
    static Text GetOpenBossTxt(int bossMissionLevel);  // for scripts

    // The player's progress, and pages

    static Text GetMilitaryRank(const Text& rank);
    /// The name of a rank. 0 is that of players without a rank.
    static Text GetMilitaryRank(int rank);
    static Text GetAchievementName(const Text& tag);
    static Text GetAchievementDesc(const Text& tag, const Arguments& arguments = {});
    static Text GetTutorialHint(TutorialHint hint);
    static Text GetUpgradeRewardMsg(const Text& version);  // for scripts
    static Text GetSubPageTitle(const Text& pageName);     // for scripts

    // Chests

    static Text GetFightChestName(int id);
    static Text GetScoreChestName(int id);
    static Text GetScoreChestName(const Text& id);

    // Activities

    static Text GetActivityTitle(const Text& tag);
    static Text GetActivityTheme(const Text& tag);
    static Text GetActivityHead(const Text& tag);
    static Text GetActivitySubHead(const Text& tag, const Arguments& arguments = {});
    static Text GetActivityDes(const Text& tag);
    static Text GetOARewardBubbleContent(const Text& rewardKey, const Arguments& arguments = {});
    /// The name of a reward such as "R-JB" or "LT-ID-C01"; empty for kinds that have none.
    static Text GetOARewardName(const Text& rewardKey);

    // Teams

    static Text GetTeamTitle(const Text& title);
    static Text GetTeamTitle(int title);
    static Text GetTeamType(int type);
    static Text GetTeamOperation(const Text& operation, const Arguments& arguments = {});
    static Text GetTeamMail(const Text& operation, const Arguments& arguments = {});  // for scripts
};
