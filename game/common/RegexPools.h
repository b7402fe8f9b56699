#pragma once

#include "engine/data/Regex.h"

struct RegexPools {
    inline static const engine::Regex planeCodeRegex{R"(\w+_[A-Z])"};

    // The names of the moving parts of a plane's model; try WingQ before WingM.
    inline static const engine::Regex SpoilerRegex{R"(\w+_Spoiler)"};
    inline static const engine::Regex SpoilerLRegex{R"(\w+_SpoilerL)"};
    inline static const engine::Regex SpoilerRRegex{R"(\w+_SpoilerR)"};
    inline static const engine::Regex WingQRegex{R"(\w+_WingQ[LR]$)"};
    inline static const engine::Regex WingMRegex{R"(\w+_Wing.*[LR]$)"};
    inline static const engine::Regex TailHRegex{R"(\w+_TailH[LR])"};
    inline static const engine::Regex TailVRegex{R"(\w+_TailV)"};

    /// Halves of emoji and other rare characters.
    inline static const engine::Regex wordRegex{R"(\p{Cs})"};
    /// A character that can be seen. Some letters can't, such as the Hangul filler.
    inline static const engine::Regex visibleRegex{R"([^\p{Z}\p{Cc}\p{DI}\x{2800}])"};
    inline static const engine::Regex phoneNumberRegex{R"(^[1]+[3-8]+\d{9})"};
    inline static const engine::Regex giftCodeRegex{R"(^[0-9a-zA-Z]{10}$)"};
};
