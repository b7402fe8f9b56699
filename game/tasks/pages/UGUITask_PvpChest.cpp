/*
 * Mirrors the state of the bonus package in bound values: the time until it starts, or the
 * progress towards its target. Refresh sets the texts and then calls RefreshPvpBonus, which also
 * runs alone for the countdown. From a tap until OnReceived the daily tasks are held, which
 * freezes these values.
 */
#include "game/tasks/pages/UGUITask_PvpChest.h"

#include "engine/data/Format.h"
#include "game/common/LanguageManager.h"
#include "game/common/TimeFormatter.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/GameFuncMgr.h"
#include "game/display/UIDataUtils.h"
#include "game/hangar/pages/PageHepler.h"
#include "game/tasks/PvpBonusPkgCfgData.h"
#include "game/tasks/PvpBonusPkgRecordMgr.h"
#include "game/tasks/pages/UGUITask_ScoreChest.h"
#include "game/ui/pages/TipsMar.h"
#include "game/ui/widgets/StatusManager.h"

using namespace engine;

namespace {

const PvpBonusPkgRecordMgr& Package() { return *PvpBonusPkgRecordMgr::Inst(); }

}  // namespace

void UGUITask_PvpChest::Refresh() {
    Object()->SetActive(GameFuncMgr::IsPvp1Opened());
    TaskName = LanguageManager::GetValue("PvpSupplyPkg");
    Desc = LanguageManager::GetValue("PvpSupplyPkgIntro", Package().Target());
    Score = std::to_string(CfgDataCollection::GetPvpBonusPkgCfgData().Score());
    RefreshPvpBonus();
}

void UGUITask_PvpChest::RefreshPvpBonus() {
    // Without this the card could change while a reward is still being received.
    if (StatusManager::AreDailyTasksHeld()) return;
    const PvpBonusPkgState state = Package().GetCurrentBonusState();
    PvpBonusPkgStateIdx = static_cast<int>(state);
    CanReceive = state == PvpBonusPkgState::WaitReceive;
    if (state == PvpBonusPkgState::WaitStart) {
        PvpBonusTime = TimeFormatter::FormatTime(Package().ResetInTime());
        return;
    }
    // A package that waits to be received counts as full whatever its current number is: with a
    // target of 5 the text is "5/5" and Progress is 1.
    const int target = Package().Target(), current = CanReceive ? target : Package().Current();
    PvpBonusProgressTxt = Format("{0}/{1}", current, target);
    Progress = static_cast<float>(current) / static_cast<float>(target);
}

void UGUITask_PvpChest::OnTapReceive() {
    if (!CanReceive || UGUITask_ScoreChest::MustBeReceivedFirst()) return;
    StatusManager::HoldDailyTasks(true);
    PageHepler::Workflow_ReceivePvPChest({this, &UGUITask_PvpChest::OnReceived});
}

void UGUITask_PvpChest::OnReceived() {
    TipsMar::CreateRewardTip(UIDataUtils::GetCostSmallSprite("TaskScore"), Score, ScorePos);
    // Must be lifted before Refresh, since RefreshPvpBonus returns at once under a hold and the
    // card would keep its old state.
    StatusManager::HoldDailyTasks(false);
    Refresh();
}
