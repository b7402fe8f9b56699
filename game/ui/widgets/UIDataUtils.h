#pragma once

#include "engine/maths/Color.h"
#include "game/common/Cost.h"

/// How the game's data looks.
class UIDataUtils {
public:
    /// Of texts that warn.
    static constexpr engine::Color RED_TXT_COLOR{engine::Color32{250, 90, 50}};
    /// Of those that bring good news.
    static constexpr engine::Color GREEN_TXT_COLOR{engine::Color32{128, 255, 0}};

    /// The picture of a currency; empty for what has none.
    static const char* GetCostSprite(CostType type) {
        return type == CostType::gold ? "Icon_Gold" : type == CostType::diamond ? "Icon_Diamond" : "";
    }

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

    /// The title of a season by the day on which it begins; empty for no date.
    static engine::Text GetSeasonTime(std::string_view startAt);
};
