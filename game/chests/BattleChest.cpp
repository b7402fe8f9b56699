#include "game/chests/BattleChest.h"

#include <algorithm>

#include "game/player/TimeManager.h"

namespace {
double SecondsSince(double time) { return TimeManager::InstAC()->ServerTimestamp() - time; }
}  // namespace

bool BattleChest::IsCountingDown() const {
    return chestState == BattleChestState::Timing && SecondsSince(startTime) < sustain;
}

bool BattleChest::CanOpen() const { return chestState == BattleChestState::Timing && !IsCountingDown(); }

double BattleChest::Time2Finish() const {
    if (chestState != BattleChestState::Timing) return sustain;
    return std::max(sustain - SecondsSince(startTime), 0.0);
}
