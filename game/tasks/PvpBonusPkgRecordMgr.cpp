#include "game/tasks/PvpBonusPkgRecordMgr.h"

#include "game/common/DataUtil.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/config/CfgDataCollection.h"
#include "game/player/BattleRecordProfile.h"
#include "game/player/ProfileMgr.h"
#include "game/player/TimeManager.h"
#include "game/player/net/Client.h"
#include "game/tasks/PvpBonusPkgCfgData.h"

using namespace engine;

void PvpBonusPkgRecordMgr::LoadRecord(const Text& json) {
    const Json record = DataUtil::ParseRecord(json);
    if (!record.Is<Json::Object>()) return;
    const PvpBonusPkgCfgData& rules = CfgDataCollection::GetPvpBonusPkgCfgData();
    startTime = DataUtil::TryGetDouble(record, "start", 0);
    interval = DataUtil::TryGetInt(record, "itv", rules.Interval());
    target = DataUtil::TryGetInt(record, "tgt", rules.Target());
    current = DataUtil::TryGetInt(record, "cur", 0);
    isAchieved = DataUtil::TryGetInt(record, "achi", 0) != 0;
    isReceived = DataUtil::TryGetInt(record, "rcv", 0) != 0;
}

PvpBonusPkgState PvpBonusPkgRecordMgr::GetCurrentBonusState() const {
    if (!isAchieved) return PvpBonusPkgState::WaitComplete;
    if (!isReceived) return PvpBonusPkgState::WaitReceive;
    return IsPaused() ? PvpBonusPkgState::WaitStart : PvpBonusPkgState::WaitComplete;
}

int PvpBonusPkgRecordMgr::Current() const { return isReceived && !IsPaused() ? 0 : current; }

double PvpBonusPkgRecordMgr::ResetInTime() const {
    return interval - (TimeManager::InstAC()->ServerTime() - startTime);
}

void PvpBonusPkgRecordMgr::RecieveBonus() {
    ++ProfileMgr::BattleRecordProfile().PvpBonusPkgCnt;
    Client::Request("ReceivePvpBonusPackage");
    isReceived = true;
    Messenger::Broadcast(MessengerName::MSG_PvpBonusPackageReceived);
}
