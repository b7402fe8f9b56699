#pragma once

#include "engine/maths/Color.h"
#include "game/common/Cost.h"
#include "game/equipment/EquipmentRecordIndexDetail.h"
#include "game/tutorial/FigureTextureEnum.h"
#include "game/ui/widgets/TextColors.h"
#include "game/weapons/WeaponProperty.h"

/// How the game's data looks.
class UIDataUtils {
public:
    static constexpr engine::Color RED_TXT_COLOR = TextColors::Bad;
    static constexpr engine::Color GREEN_TXT_COLOR = TextColors::Good;

    /// The picture of a currency; empty for what has none.
    static const char* GetCostSprite(CostType type) {
        return type == CostType::gold ? "Icon_Gold" : type == CostType::diamond ? "Icon_Diamond" : "";
    }

    /// Absent, with a word in the log, for a weapon that the game lacks.
    static engine::Text GetWeaponSprite(const engine::Text& weaponCode);
    static engine::Text GetWeaponSprite(WeaponType type, int id);
    /// With a sign of what the piece does; effect 0 has none. Empty for what there is not.
    static engine::Text GetEquipmentIcon(EquipmentType type, int level, int effectIdx);
    static engine::Text GetEquipmentIcon(const engine::Text& equipIdx);
    /// What kind of planes a piece is for; empty when it fits all.
    static const char* GetEquipmentNatureIcon(EquipmentNature nature);
    /// Of an empty place for it.
    static const char* GetEquipmentSketchIcon(EquipmentType type);
    /// Of the boost with this id; empty for others.
    static const char* GetPremiumSprite_Small(int id);

    /// From 0..255; a little darker than exact.
    static constexpr float CX = 0.00392f;
    static constexpr engine::Color ConvertColor(float r, float g, float b, float a) {
        return {r * CX, g * CX, b * CX, a * CX};
    }

    /// The model of the pod that a crane of this level and effect is.
    static const char* GetCraneTemplateName(int level, int effectIndex) {
        constexpr const char* pods[][3] = {
            {"DC4", "DC6", "DC5"}, {"DC3", "DC2", "DC1"}, {"DC7", "DC8", "DC9"}};
        const bool isKnown = level >= 1 && level <= 3 && effectIndex >= 1 && effectIndex <= 3;
        return isKnown ? pods[level - 1][effectIndex - 1] : "DC1";
    }

    /// Who commands the enemy base at this place of the map.
    static FigureTextureEnum GetBossFigure(std::string_view posId);

    /// The title of a season by the day on which it begins; empty for no date.
    static engine::Text GetSeasonTime(std::string_view startAt);
};
