#pragma once

#include "engine/maths/Color.h"
#include "game/common/Cost.h"
#include "game/config/GameMode.h"
#include "game/config/PlaneAttrType.h"
#include "game/config/PlaneEtcInfo.h"
#include "game/display/RewardStyles.h"
#include "game/display/SpriteNames.h"
#include "game/equipment/EquipmentRecordIndexDetail.h"
#include "game/tutorial/FigureTextureEnum.h"
#include "game/ui/widgets/TextColors.h"
#include "game/weapons/WeaponProperty.h"

struct BattleChest;

/// Knows how pages show the game's data: the names of sprites, colours, and the form of numbers. The name is
/// empty when there is no picture.
class UIDataUtils : public SpriteNames, public RewardStyles {
public:
    using Text = engine::Text;
    using Color = engine::Color;

    static constexpr Color RED_TXT_COLOR = TextColors::Bad;
    static constexpr Color GREEN_TXT_COLOR = TextColors::Good;
    static constexpr Color WHITE_TXT_COLOR = Color::White;

    // Currencies and resources, by their type or name. The small sprites are for lists and lines of text.

    static const char* GetCostSprite(CostType type);
    static const char* GetCostSprite(const Text& type);
    static const char* GetCostSmallSprite(CostType type);
    static const char* GetCostSmallSprite(const Text& type);
    static Text GetGoldSprite(const Text& id) { return "Icon_GoldPile_" + id; }
    static Text GetIAPDiamondSprite(int index) { return engine::Format("Iap_{0}", index); }
    static Text GetTeamGiftIcon(int index) { return engine::Format("IAP_Team_{0}", index); }
    /// The sprite of the boost with this id. For scripts.
    static const char* GetPremiumSprite(int id) { return GetPremiumSprite_Small(id); }
    static const char* GetPremiumSprite_Small(int id);

    // Planes. Their pictures are textures, not sprites.

    static Text GetPlaneTexturePath(const Text& planeCode);
    static Text GetBlueprintPlaneTexturePath(const Text& planeCode);
    static Text GetPushPlaneTextureName(const Text& planeCode);
    static const char* GetPlaneNatureIcon(PlaneNature nature);
    /// The sprite of an attribute. For one without a sprite it is that of armour, and the log says so.
    static const char* GetPlaneAttrIcon(PlaneAttrType type);
    static Text GetBlueprintCategoryIcon(PlaneCategory category);
    static Color GetBlueprintCategoryIconColor(PlaneCategory category);
    static const char* GetBlueprintLevelBgSprite(PlaneCategory category);
    static Color GetPlaneClassBgColor(PlaneCategory category);
    static Color GetPlaneClassTextColor(PlaneCategory category);
    static const char* GetFreeChestBlueprintIcon(PlaneCategory category);
    static const char* GetFreeChestBlueprintIcon(const Text& category);

    // Weapons and equipment

    /// Absent, and an error in the log, for a weapon that the game lacks.
    static Text GetWeaponSprite(const Text& weaponCode);
    static Text GetWeaponSprite(WeaponType type, int id);
    /// The sprite of a piece, with a sign for its effect; effect 0 has none. Empty when there is no such
    /// piece.
    static Text GetEquipmentIcon(EquipmentType type, int level, int effectIdx);
    static Text GetEquipmentIcon(const EquipmentRecordIndexDetail& piece);
    static Text GetEquipmentIcon(const Text& equipIdx);
    /// The sprite for the planes that a piece fits; empty when it fits all.
    static const char* GetEquipmentNatureIcon(EquipmentNature nature);
    /// The sprite of an empty place for this type.
    static const char* GetEquipmentSketchIcon(EquipmentType type);
    static const char* GetEquipmentTransparentSprite(EquipmentType type);  // for scripts
    // The same icons as textures, for scripts.
    static Text GetEquipmentIconPath(EquipmentType type, int level, int effectIdx) {
        return EquipmentIconResPath + GetEquipmentIcon(type, level, effectIdx);
    }
    static Text GetEquipmentIconPath(const Text& equipIdx) {
        return EquipmentIconResPath + GetEquipmentIcon(equipIdx);
    }
    static Text GetEquipWhiteIconPath(EquipmentType type);  // for scripts
    // The backgrounds for a piece of this level: a large and a small one.
    static const char* GetEquipmentBgSprite1(int level);
    static const char* GetEquipmentBgSprite2(int level);
    static const char* GetEquipmentRarityBKG(EquipmentRarity rarity);
    /// By how many degrees the icon is rotated.
    static engine::Vector3 GetEquipmentIconAngle(EquipmentType type);
    /// The model of the pod for a crane of this level and effect.
    static const char* GetCraneTemplateName(int level, int effectIndex);

    // Chests, players and the map

    static const char* GetChestIcon(int chestId);
    /// The background of a slot for a chest. States are -1: for sale, 0: empty, 1: locked, 2: being unlocked,
    /// 3: ready.
    static const char* GetBattleChestBgIcon(int slotState);
    static Text GetAvatarSprite(int id) { return engine::Format("Avatar_{0}", id); }
    /// The sprite of a player's picture; the first one when the id is no number.
    static Text GetAvatarSprite(const Text& id);
    static Text GetRankSprite(int rankLevel) { return engine::Format("League_{0}", rankLevel); }
    static Text GetVipIcon(int vipId) { return engine::Format("Vip_{0}", vipId); }
    /// The sprite for the first three ranks.
    static const char* GetRankIcon(int rank);
    /// Two backgrounds that take turns in a list of players.
    static const char* GetRankItemBKGIcon(int row, bool isMe) {
        return isMe ? Item_BKG_My : row % 2 == 1 ? Item_BKG_Even : Item_BKG_Odd;
    }
    /// An enemy's base, which shows the kind of its mission: "Build_Enemy_Base_Duel" for Map_Duel.
    static Text GetEnemyBaseSprite(GameMode mode);
    static const char* GetResourceBaseBuildingIcon(const Text& posId);
    static const char* GetResourceBaseBuildingIcon_Big(const Text& posId) {
        return GetResourceBaseBuildingIcon(posId);
    }
    /// The person who speaks for the boss at this position.
    static FigureTextureEnum GetBossFigure(const Text& posId);

    // The store and events

    static const char* GetSpecialPackSprite(const Text& id);  // for scripts
    static const char* GetSpecialSprite(const Text& id);      // for scripts
    static Text GetOAPremiumIcon(const Text& key) { return "R_" + key; }
    static const char* GetMapActTopIconByGameMode(const Text& gameMode);
    static Text GetFestivalGiftBagBannerIcon(const Text& festivalTag);

    // Numbers, times and texts

    /// Writes at most one decimal: 3, 2.3.
    static Text FormatFloat(float value) { return engine::Format("{0:0.#}", value); }
    static Text FormatFloat2(float value) { return engine::Format("{0:0.##}", value); }
    /// The value of a plane's attribute, as per cent if it is a share.
    static Text FormatAttr(PlaneAttrType type, float value);
    // For scripts; the game has TimeFormatter.
    static Text ConvertToTime(float seconds);
    static Text ConvertToTimeIgnoreHours(float seconds);
    /// A line for light panels: a grey label, and a darker value.
    static Text GetPlaneDetailRichText(const Text& label, const Text& value);
    /// The mission that a chest comes from, or its league; empty for none.
    static Text GetChestLeagueTitle(const BattleChest* chest);
    /// The title of the season that begins on this day; empty for no date.
    static Text GetSeasonTime(std::string_view startAt);

    /// Converts colours from 0..255. The results are slightly darker than the exact ones.
    static constexpr float CX = 0.00392f;
    static constexpr Color ConvertColor(float r, float g, float b, float a) {
        return {r * CX, g * CX, b * CX, a * CX};
    }
};
