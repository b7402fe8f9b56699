#pragma once

#include "engine/maths/Color.h"
#include "game/chests/BattleChest.h"
#include "game/common/Cost.h"
#include "game/config/PlaneAttrType.h"
#include "game/config/PlaneEtcInfo.h"
#include "game/equipment/EquipmentRecordIndexDetail.h"
#include "game/settings/RewardStyles.h"
#include "game/settings/SpriteNames.h"
#include "game/tutorial/FigureTextureEnum.h"
#include "game/ui/widgets/TextColors.h"
#include "game/weapons/WeaponProperty.h"

/// How the game's data looks: the names of its sprites, its colours, and how its numbers are written. What
/// has no picture gives an empty name.
class UIDataUtils : public SpriteNames, public RewardStyles {
public:
    using Text = engine::Text;
    using Color = engine::Color;

    static constexpr Color RED_TXT_COLOR = TextColors::Bad;
    static constexpr Color GREEN_TXT_COLOR = TextColors::Good;
    static constexpr Color WHITE_TXT_COLOR = Color::White;

    // Currencies and resources, also by their names. The small ones are for lists and rows of text.

    static const char* GetCostSprite(CostType type);
    static const char* GetCostSprite(const Text& type);
    static const char* GetCostSmallSprite(CostType type);
    static const char* GetCostSmallSprite(const Text& type);
    static Text GetGoldSprite(const Text& id) { return "Icon_GoldPile_" + id; }
    static Text GetIAPDiamondSprite(int index) { return engine::Format("Iap_{0}", index); }
    static Text GetTeamGiftIcon(int index) { return engine::Format("IAP_Team_{0}", index); }
    /// Of the boost with this id.
    static const char* GetPremiumSprite(int id) { return GetPremiumSprite_Small(id); }
    static const char* GetPremiumSprite_Small(int id);

    // Planes. Their pictures are textures.

    static Text GetPlaneTexturePath(const Text& planeCode);
    static Text GetBlueprintPlaneTexturePath(const Text& planeCode);
    static Text GetPushPlaneTextureName(const Text& planeCode);
    static const char* GetPlaneNatureIcon(PlaneNature nature);
    /// The armour's, with a word in the log, for what has no sign of its own.
    static const char* GetPlaneAttrIcon(PlaneAttrType type);
    static Text GetBlueprintCategoryIcon(PlaneCategory category);
    static Color GetBlueprintCategoryIconColor(PlaneCategory category);
    static const char* GetBlueprintLevelBgSprite(PlaneCategory category);
    static Color GetPlaneClassBgColor(PlaneCategory category);
    static Color GetPlaneClassTextColor(PlaneCategory category);
    static const char* GetFreeChestBlueprintIcon(PlaneCategory category);
    static const char* GetFreeChestBlueprintIcon(const Text& category);

    // Weapons and equipment

    /// Absent, with a word in the log, for a weapon that the game lacks.
    static Text GetWeaponSprite(const Text& weaponCode);
    static Text GetWeaponSprite(WeaponType type, int id);
    /// With a sign of what the piece does; effect 0 has none. Empty for what there is not.
    static Text GetEquipmentIcon(EquipmentType type, int level, int effectIdx);
    static Text GetEquipmentIcon(const EquipmentRecordIndexDetail& piece);
    static Text GetEquipmentIcon(const Text& equipIdx);
    /// What kind of planes a piece is for; empty when it fits all.
    static const char* GetEquipmentNatureIcon(EquipmentNature nature);
    /// Of an empty place for it.
    static const char* GetEquipmentSketchIcon(EquipmentType type);
    static const char* GetEquipmentTransparentSprite(EquipmentType type);
    // The same icons as textures.
    static Text GetEquipmentIconPath(EquipmentType type, int level, int effectIdx) {
        return EquipmentIconResPath + GetEquipmentIcon(type, level, effectIdx);
    }
    static Text GetEquipmentIconPath(const Text& equipIdx) {
        return EquipmentIconResPath + GetEquipmentIcon(equipIdx);
    }
    static Text GetEquipWhiteIconPath(EquipmentType type);
    // What lies behind a piece of this level, larger and smaller.
    static const char* GetEquipmentBgSprite1(int level);
    static const char* GetEquipmentBgSprite2(int level);
    static const char* GetEquipmentRarityBKG(EquipmentRarity rarity);
    /// How its icon is turned, in degrees.
    static engine::Vector3 GetEquipmentIconAngle(EquipmentType type);
    /// The model of the pod that a crane of this level and effect is.
    static const char* GetCraneTemplateName(int level, int effectIndex);

    // Chests, players and the map

    static const char* GetChestIcon(int chestId);
    /// What lies behind a slot for a chest: -1 to be bought, 0 empty, 1 locked, 2 opening, 3 ready.
    static const char* GetBattleChestBgIcon(int slotState);
    static Text GetAvatarSprite(int id) { return engine::Format("Avatar_{0}", id); }
    /// The first one when this is no number.
    static Text GetAvatarSprite(const Text& id);
    static Text GetRankSprite(int rankLevel) { return engine::Format("League_{0}", rankLevel); }
    static Text GetVipIcon(int vipId) { return engine::Format("Vip_{0}", vipId); }
    /// Of the first three.
    static const char* GetRankIcon(int rank);
    /// Rows of a list of players take turns.
    static const char* GetRankItemBKGIcon(int row, bool isMe) {
        return isMe ? Item_BKG_My : row % 2 == 1 ? Item_BKG_Even : Item_BKG_Odd;
    }
    static const char* GetResourceBaseBuildingIcon(const Text& posId);
    static const char* GetResourceBaseBuildingIcon_Big(const Text& posId) {
        return GetResourceBaseBuildingIcon(posId);
    }
    /// Who speaks for the boss at this place.
    static FigureTextureEnum GetBossFigure(const Text& posId);

    // The store and events

    static const char* GetSpecialPackSprite(const Text& id);
    static const char* GetSpecialSprite(const Text& id);
    static Text GetOAPremiumIcon(const Text& key) { return "R_" + key; }
    static const char* GetMapActTopIconByGameMode(const Text& gameMode);
    static Text GetFestivalGiftBagBannerIcon(const Text& festivalTag);

    // Numbers, times and texts

    /// With one decimal at most: 3, 2.3.
    static Text FormatFloat(float value) { return engine::Format("{0:0.#}", value); }
    static Text FormatFloat2(float value) { return engine::Format("{0:0.##}", value); }
    /// An attribute of a plane, in per cent where it is a part of something.
    static Text FormatAttr(PlaneAttrType type, float value);
    /// Writes "01:02:06".
    static Text ConvertToTime(float seconds);
    /// Writes "02:06".
    static Text ConvertToTimeIgnoreHours(float seconds);
    /// For light panels: what it is in grey, its value darker.
    static Text GetPlaneDetailRichText(const Text& label, const Text& value);
    /// Which mission it comes from, else which league; empty for none.
    static Text GetChestLeagueTitle(const BattleChest* chest);
    /// The title of a season by the day on which it begins; empty for no date.
    static Text GetSeasonTime(std::string_view startAt);

    /// From 0..255; a little darker than exact.
    static constexpr float CX = 0.00392f;
    static constexpr Color ConvertColor(float r, float g, float b, float a) {
        return {r * CX, g * CX, b * CX, a * CX};
    }
};
