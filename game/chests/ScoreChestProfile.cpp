#include "game/chests/ScoreChestProfile.h"

#include "game/common/DataUtil.h"
#include "game/player/net/Client.h"

void ScoreChestProfile::LoadProfile(const engine::Text& json) {
    const engine::Json record = DataUtil::ParseRecord(json);
    _currentScore = DataUtil::TryGetInt(record, "score", 0);
    _targetScore = DataUtil::TryGetInt(record, "target", 0);
    chest.id = DataUtil::TryGetInt(record, "id", -1);
}

void ScoreChestProfile::ReceiveScoreChest() {
    if (CanReceive()) Client::Request("ReceiveScoreChest");
}
