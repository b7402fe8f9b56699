/*
 * Tells how long a battle chest still takes to unlock and what skipping the wait costs, all
 * derived from its state, startTime and sustain.
 */
#include "game/chests/BattleChest.h"

#include <algorithm>
#include <cmath>

#include "game/player/TimeManager.h"

void BattleChest::Fields(RecordFields& record) {
    record("st", chestState)("lg", league)("q", chestId)("sn", sustain).Moment("tm", startTime);
}

double BattleChest::Now() { return TimeManager::InstAC()->ServerTimestamp(); }

bool BattleChest::IsCountingDown(double now) const {
    // Once exactly sustain seconds have passed, the countdown is over and CanOpen turns true.
    return chestState == BattleChestState::Timing && now - startTime < sustain;
}

bool BattleChest::CanOpen() const { return chestState == BattleChestState::Timing && !IsCountingDown(); }

double BattleChest::Time2Finish(double now) const {
    if (chestState != BattleChestState::Timing) return sustain;
    return std::max(sustain - (now - startTime), 0.0);
}

// Each begun 600 seconds cost one diamond. A chest of 3600 seconds that is not being unlocked
// costs 6; a VIP pays for 2880 seconds, so 5.
int BattleChest::GetAdvancePrice(bool isVip, double now) const {
    constexpr float SecondsForDiamond = 600, VipPart = 0.8f;
    auto seconds = static_cast<float>(Time2Finish(now));
    if (chestState != BattleChestState::Timing && isVip) seconds = std::ceil(seconds * VipPart);
    return static_cast<int>(std::ceil(seconds / SecondsForDiamond));
}
