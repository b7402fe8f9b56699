#include "game/store/CostHelper.h"

#include "game/player/UserProfile.h"

bool CostHelper::IsMoneyEnough(const Cost& cost) {
    const UserProfile& player = *UserProfile::Inst();
    const int owned = cost.costType == CostType::gold      ? player.Gold()
                      : cost.costType == CostType::diamond ? player.Diamond()
                                                           : 0;
    return cost.costValue <= owned;
}
