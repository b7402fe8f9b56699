/*
 * Replaces the player's activity goods with the server's record, so goods missing from it count as
 * 0.
 */
#include "game/operations/MiscResProfile.h"

#include "game/common/DataUtil.h"

using namespace engine;

void MiscResProfile::LoadProfile(const Text& content) {
    dataDic.clear();
    const Json goods = DataUtil::ParseRecord(content);
    for (const auto& [id, amount] : goods.Members()) dataDic[id] = DataUtil::TryGetInt(goods, id, 0);
}
