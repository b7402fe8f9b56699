/*
 * Reads two flags from the account's JSON; only a stored 1 counts as yes, and a missing one as no.
 */
#include "game/player/GameEtcProfile.h"

#include "game/common/DataUtil.h"

using namespace engine;

void GameEtcProfile::LoadProfile(const Text& json) {
    const Json record = DataUtil::ParseRecord(json);
    _isUserCreateFromVersion160 = DataUtil::TryGetInt(record, "F160", 0) == 1;
    _isBuyIAPAfterVersion160 = DataUtil::TryGetInt(record, "BuyIAP", 0) == 1;
}
