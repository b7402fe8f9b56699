/*
 * Shows the level fund's tasks with the player's progress, and whether the fund has been paid. A
 * reward needs both a reached task and a paid fund, and the two are kept apart: State tells of the
 * task, HasPaid of the payment. RefreshState sets both on the rows that Refresh made, and
 * OnTapTarget asks the profile for them again before it takes a reward.
 */
#include "game/operations/pages/Activity_Fundation.h"

#include "engine/data/Format.h"
#include "game/analytics/GameAnalysis.h"
#include "game/common/GameConfig.h"
#include "game/common/LanguageManager.h"
#include "game/config/CfgDataCollection.h"
#include "game/hangar/pages/PageHepler.h"
#include "game/league/MedalRecordMgr.h"
#include "game/operations/ActivityManager.h"
#include "game/operations/FundationCfgData.h"
#include "game/operations/FundationProfile.h"
#include "game/player/ProfileMgr.h"
#include "game/player/UserProfile.h"
#include "game/ui/pages/TipsMar.h"

using namespace engine;

namespace {

const std::vector<RewardTaskCfgItem>& Tasks() {
    return CfgDataCollection::GetFundationCfgData().GetTaskList();
}

}  // namespace

void Activity_Fundation::Refresh() {
    OfferStr = CfgDataCollection::GetFundationCfgData().GetRebatPercent();
    std::vector<Text> rewards;
    for (const RewardTaskCfgItem& task : Tasks()) rewards.push_back(task.reward);
    ShowRewards(rewards);
    RefreshState();
}

void Activity_Fundation::RefreshState() {
    using namespace GameFramework;
    const FundationProfile& fund = ProfileMgr::FundationProfile();
    const bool isGlobal = GameConfig::Region() == ServerRegion::Global;
    // The last reward closes the fund, but it was paid for all the same.
    if (fund.IsOpen()) HasPaid = fund.AchieveRechargeTarget();
    // Replaces the opening time that OnRefresh wrote just before it called Refresh.
    if (HasPaid) Time = LanguageManager::GetValue("LevelFundPaid");
    ChargeProgressStr = LanguageManager::GetValue(isGlobal ? "AlreadyCharge_Global" : "AlreadyCharge",
                                                  fund.GetCurrentRechargeAmount(), fund.GetTargetAmt());
    int index = 0;
    for (const RewardTaskCfgItem& task : Tasks()) {
        ActivityTargetModel& row = *TargetList.GetItem(index);
        // "l" counts the player's level, any other type his medals.
        const bool isLevel = task.targetType == "l";
        const int reached =
            isLevel ? UserProfile::Inst()->Level() : MedalRecordMgr::Inst()->GetMaxMedalInHistory();
        // Keeps the bar from 0 to 1: level 35 for a target of 30 shows as 30 of 30. The target
        // must not be negative, as std::clamp needs ordered bounds.
        const int shown = std::clamp(reached, 0, task.targetAmount);
        row.Tip =
            LanguageManager::GetValue(isLevel ? "ActTarget_LevelUp" : "ActTarget_Medal", task.targetAmount);
        // The profile knows tasks by their places, so the index moves on only after the row and
        // the state have both used it.
        row.State = static_cast<int>(fund.GetTaskState(index++));
        // The same for all rows; a task can be reached, and its State be CanReceive, while this is
        // still false.
        row.CanReceive = HasPaid;
        row.Progress = static_cast<float>(shown) / static_cast<float>(task.targetAmount);
        row.ProgressStr = Format("{0:N0}/{1:N0}", shown, task.targetAmount);
    }
}

void Activity_Fundation::OnTapTarget(int index) {
    const FundationProfile& fund = ProfileMgr::FundationProfile();
    // The task is checked before the payment, so a player who lacks both is told about the task.
    if (fund.GetTaskState(index) != RewardTaskState::CanReceive) return TipsMar::Create("LevelUpFundTip2");
    if (!fund.AchieveRechargeTarget()) return TipsMar::Create("LevelUpFundTip1");
    fund.ReceiveReward(index);
    GA::GameAnalysis::GA_ReceiveFundation(index);
}

void Activity_Fundation::OnTapRecharge() {
    PageHepler::ToStore(PageHepler::StoreType::Diamond, "MainPage");
    ActivityManager::CloseOAPage();
}
