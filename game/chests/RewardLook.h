#pragma once

#include "game/common/Cost.h"
#include "game/common/RewardContentItem.h"
#include "game/common/RewardWorth.h"

/// How a reward looks on the pages that open chests.
struct RewardLook {
    engine::Text name = "";
    engine::Text intro = "";  // what the reward is for
    engine::Text icon = "";   // the name of a sprite
    engine::Text plane = "";  // the picture of a plane, which replaces the icon
    RewardWorth worth = RewardWorth::Common;
    CostType cost = CostType::none;  // only for currencies, parts and materials

    static RewardLook Of(const RewardContentItem& reward);
    /// Whether rewards of this kind can be shown.
    static bool IsKnown(const engine::Text& kind);
    /// Sorts the rewards, with the rarest at the end.
    static void Sort(std::vector<RewardContentItem>& rewards);
};
