#pragma once

#include "game/common/Cost.h"
#include "game/common/RewardContentItem.h"
#include "game/common/RewardWorth.h"

/// How the pages that open chests show what is in them.
struct RewardLook {
    engine::Text name = "";
    engine::Text intro = "";  // what it is good for
    engine::Text icon = "";   // a sprite
    engine::Text plane = "";  // the picture of a plane, in place of the icon
    RewardWorth worth = RewardWorth::Common;
    CostType cost = CostType::none;  // for currencies, parts and materials

    static RewardLook Of(const RewardContentItem& reward);
    /// Others cannot be shown.
    static bool IsKnown(const engine::Text& kind);
    /// The rarest last.
    static void Sort(std::vector<RewardContentItem>& rewards);
};
