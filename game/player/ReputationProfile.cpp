/*
 * Works out how long a player with too little reputation must wait, and asks the server for a step
 * that is due.
 */
#include "game/player/ReputationProfile.h"

#include <cmath>

#include "game/config/CfgDataCollection.h"
#include "game/config/MiscCfgData.h"
#include "game/player/TimeManager.h"
#include "game/player/net/Client.h"

using namespace engine;

int ReputationProfile::RefreshReputationValue() const {
    if (CanBattle()) return 0;
    const int missing = BattleReputationValue - ReputationValue;
    const float perStep = static_cast<float>(CfgDataCollection::GetMiscCfgData().RecoveryReputationValue);
    // A part of a step takes a whole one: at 45 points 15 are missing, which at 10 a step means 2
    // steps, or 14400 seconds.
    const int steps = static_cast<int>(std::ceil(static_cast<float>(missing) / perStep));
    const int passed = static_cast<int>(TimeManager::InstAC()->ServerTimestamp()) - DeliverTime;
    if (passed >= TwoHours) Client::RequestWithoutMask("UpdateReputation", {0});
    return steps * TwoHours - passed;
}
