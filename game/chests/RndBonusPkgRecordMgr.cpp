/*
 * Holds the packages on the player's map, decides when new ones are due and pays out those
 * collected. Collecting changes the local state first and then informs the server, without using
 * an answer here.
 */
#include "game/chests/RndBonusPkgRecordMgr.h"

#include "game/chests/RndBonusPkgCfgMgr.h"
#include "game/common/DataUtil.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/player/BattleRecordProfile.h"
#include "game/player/ProfileMgr.h"
#include "game/player/TimeManager.h"
#include "game/player/net/Client.h"
#include "game/store/CostHelper.h"

using namespace engine;

void RndBonusPkgRecordMgr::LoadRecord(const Text& json) {
    // Cleared before the check, so a record that isn't an object leaves no packages, while the
    // last time and the count stay.
    _bonuses.clear();
    const Json record = DataUtil::ParseRecord(json);
    if (!record.Is<Json::Object>()) return;
    _lastRefreshTime = DataUtil::TryGetDouble(record, "last", 0);
    _refreshTimesThisDay = DataUtil::TryGetInt(record, "times", 0);
    for (const auto& [posId, package] : record["bonus"].Members())
        _bonuses[posId] = DataUtil::TryGetInt(record["bonus"], posId, 0);
}

bool RndBonusPkgRecordMgr::IsNeedTryToGenerate() const {
    const RndBonusPkgCfgMgr& rules = *RndBonusPkgCfgMgr::Inst();
    // With an interval of 600 and a last refresh at 1000, new packages are due from 1600 on.
    return TimeManager::InstAC()->ServerTime() - _lastRefreshTime >= rules.Interval() &&
           _refreshTimesThisDay < rules.MaxCnt() && static_cast<int>(_bonuses.size()) < rules.LimitCnt();
}

void RndBonusPkgRecordMgr::RecieveBonus(const Text& posId) {
    const auto package = _bonuses.find(posId);
    if (package == _bonuses.end()) return;
    CostHelper::IncreaseMoney({RndBonusPkgCfgMgr::Inst()->GetBonus(package->second)});
    ++ProfileMgr::BattleRecordProfile().FreeBonusPkgCnt;
    // Removed before the broadcast, so listeners see the map without it, and a second call pays
    // nothing.
    _bonuses.erase(posId);
    Client::RequestWithoutMask("ReceiveRndBonusPackage", {posId});
    Messenger::Broadcast(MessengerName::MSG_RndBonusPackageReceived);
}
