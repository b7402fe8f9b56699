/*
 * Shows the reward of one stage above the place that the caller gives, and hands a tap on to the
 * event's record. The refresh keeps the mode and the stage in members, and both the refresh and
 * the tap look the record up by that mode.
 */
#include "game/activities/pages/BattleActStageRwdBubble.h"
#include "game/activities/ActivityModeProfile.h"

#include "game/activities/BattleActivityEtcRwdCfgData.h"
#include "game/common/LanguageManager.h"
#include "game/config/CfgDataCollection.h"
#include "game/display/UIDataUtils.h"
#include "game/player/ProfileMgr.h"

using namespace engine;

namespace {

// Officers are looked up first; a mode that belongs to none of them falls to the limited-time
// events.
EventStages& RecordOf(GameMode gameMode) {
    if (OfficerProfile* officer = FindOfficer(ProfileMgr::ActivityModeProfile(), gameMode)) return *officer;
    return ProfileMgr::LimitedTimeActivityProfile().GetRecord(gameMode);
}

}  // namespace

void BattleActStageRwdBubble::OnRefreshInFact() {
    const auto told = Param.As<Params>();
    // `told` is a copy, so the parameters can go. The tap later relies on the two members set
    // below.
    Param.Clear();
    gameMode = told.gameMode;
    stage = told.stage;
    const RewardContentItem* reward =
        CfgDataCollection::GetBattleActivityEtcRwdCfgData().GetStageRewardDetail(
            RecordOf(gameMode).EventName(), stage);
    if (!reward) return HideOnceShown();
    Icon = UIDataUtils::GetBattleActivityStageRewardIcon(reward->k1, reward->k2).icon;
    Amount = reward->amount;
    State = RecordOf(gameMode).GetStageRewardStatus(stage) == StageRewardStatus::Achieved;
    // Reads State, so it has to follow the line that sets it.
    Tip = State ? LanguageManager::GetValue("ClickToReceive") : LanguageManager::GetValue("WinField", stage);
    Maskable = told.mask;
    IgnoreGesture(told.mask);
    SetFinalPos(told.pos, told.size, BubbleDirection::Top);
}

void BattleActStageRwdBubble::OnTapSelf() {
    // State dates from the last refresh. A tap on a reward that cannot be taken only closes the
    // bubble.
    if (State) RecordOf(gameMode).ReceiveStageReward(stage);
    Hide();
}
