/*
 * Runs the cycle of a supply package: battles fill it, the player receives it, and a pause follows
 * before the next one. CountBattle and CountReceived advance the record with a time from the
 * caller, while the getters measure the pause by TimeManager's clock. An ended pause resets
 * nothing by itself; the getters just treat the old package as gone until the next battle clears
 * it.
 */
#include "game/tasks/PvpBonusPkgRecordMgr.h"

#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/config/CfgDataCollection.h"
#include "game/player/BattleRecordProfile.h"
#include "game/player/ProfileMgr.h"
#include "game/player/TimeManager.h"
#include "game/player/net/Client.h"
#include "game/tasks/PvpBonusPkgCfgData.h"

using namespace engine;

namespace {

const PvpBonusPkgCfgData& Rules() { return CfgDataCollection::GetPvpBonusPkgCfgData(); }

}  // namespace

void PvpBonusPkgRecordMgr::Fields(RecordFields& record) {
    record("tgt", target)("itv", interval)("cur", current);
    record("achi", isAchieved)("rcv", isReceived).Moment("start", startTime);
}

// A package that has begun keeps its own target, even if the rules change meanwhile.
int PvpBonusPkgRecordMgr::Target() const { return target > 0 ? target : Rules().Target(); }

PvpBonusPkgState PvpBonusPkgRecordMgr::GetCurrentBonusState() const {
    if (!isAchieved) return PvpBonusPkgState::WaitComplete;
    if (!isReceived) return PvpBonusPkgState::WaitReceive;
    return IsPaused() ? PvpBonusPkgState::WaitStart : PvpBonusPkgState::WaitComplete;
}

int PvpBonusPkgRecordMgr::Current() const { return isReceived && !IsPaused() ? 0 : current; }

double PvpBonusPkgRecordMgr::ResetInTime() const {
    // Received 1000 seconds ago with an interval of 3600, this gives 2600. It turns negative after
    // the pause, which IsPaused relies on.
    return interval - (TimeManager::InstAC()->ServerTime() - startTime);
}

void PvpBonusPkgRecordMgr::RecieveBonus() {
    ++ProfileMgr::BattleRecordProfile().PvpBonusPkgCnt;
    Client::Request("ReceivePvpBonusPackage");
    isReceived = true;
    Messenger::Broadcast(MessengerName::MSG_PvpBonusPackageReceived);
}

void PvpBonusPkgRecordMgr::CountBattle(double now) {
    // Battles during the pause don't count towards the next package.
    if (isReceived && now - startTime <= interval) return;
    // Must come before Target(), since the cleared target makes it take the number from the rules.
    if (isReceived) *this = {};
    target = Target();
    interval = Rules().Interval();
    // Further battles on a full package are not saved up: with a target of 2 it stays at 2.
    current = std::min(current + 1, target);
    isAchieved = current == target;
}

void PvpBonusPkgRecordMgr::CountReceived(double now) {
    isReceived = true;
    startTime = now;
}
