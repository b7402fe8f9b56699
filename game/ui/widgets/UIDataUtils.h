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

    /// The title of a season by the day on which it begins; empty for no date.
    static engine::Text GetSeasonTime(std::string_view startAt);
};
