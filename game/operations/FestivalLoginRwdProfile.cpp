/*
 * Ties the login rewards to the festival that is open. Renew starts the record afresh when the
 * festival changes, NextDay and Rewards then work from the stored id, and the base class does the
 * taking and the daily wait. The device's methods therefore call Renew first.
 */
#include "game/operations/FestivalLoginRwdProfile.h"

#include "game/analytics/GameAnalysis.h"
#include "game/config/CfgDataCollection.h"
#include "game/operations/FestivalLoginRwdCfgData.h"
#include "game/player/TimeManager.h"

using namespace engine;

void FestivalLoginRwdProfile::Renew(const DateTime& now) {
    const auto* festival = CfgDataCollection::GetFestivalLoginRwdCfgData().GetActivePeriod(now);
    // 0 stands for no festival, so the record is also cleared when one ends.
    const int openId = festival ? festival->id : 0;
    if (id == openId) return;
    id = openId;
    // Without this, a reward taken today in the old festival would hold back the first of the new
    // one.
    lastReceiveTime = 0;
    receivedDay = 0;
}

std::vector<Text> FestivalLoginRwdProfile::Rewards() const {
    const auto* festival = CfgDataCollection::GetFestivalLoginRwdCfgData().GetPeriod(id);
    return festival ? festival->rewardList : std::vector<Text>();
}

int FestivalLoginRwdProfile::NextDay(const DateTime&, double) const {
    const auto rewards = Rewards();
    if (rewards.empty()) return -1;
    // With 7 rewards, 6 taken gives 7, and 7 taken gives -2.
    return receivedDay < std::ssize(rewards) ? receivedDay + 1 : -2;
}

int FestivalLoginRwdProfile::GetActiveRewardDayIdx(double& timeToWait) {
    Renew(TimeManager::InstAC()->ClientTrustyNowTime());
    return Next(timeToWait);
}

void FestivalLoginRwdProfile::ReceiveFestivalLoginRwd(int dayIdx) {
    Renew(TimeManager::InstAC()->ClientTrustyNowTime());
    if (Receive(dayIdx, "ReceiveFestivalLoginRwd", {id, dayIdx}))
        GA::GameAnalysis::GA_ReceiveFestivalLoginRwd(id, dayIdx);
}
