/*
 * Shows the photo-sharing task of the current period, with its rewards and today's progress, and
 * leads to the hangar or takes the reward. Refresh sets what stays the same during a period and
 * hands over to RefreshState for the rest. The derived pages supply just the record.
 */
#include "game/operations/pages/ShareTaskPage.h"

#include <algorithm>

#include "engine/data/Format.h"
#include "game/display/UIDataUtils.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/hangar/hall/CameraCloseUp.h"
#include "game/hangar/pages/PageHepler.h"
#include "game/operations/ActivityManager.h"
#include "game/player/ProfileMgr.h"
#include "game/ui/pages/TipsMar.h"

using namespace engine;

void ShareTaskPage::Refresh() {
    const RewardSharePeriod* period = Record().GetActivePeriod(ActivityManager::Inst()->Now());
    if (!period) return;
    Plane = UIDataUtils::GetPlaneTexturePath(PlaneRecordMgr::Inst()->CurrentPlane());
    Target = ActivityManager::GetActivityTaskTitle(Type(), "", {0, period->targetCount});
    ActivityManager::GetActivityRewardModel(period->reward, RewardList);
    RefreshState();
}

void ShareTaskPage::RefreshState() {
    // The period is looked up anew, so an update after it has ended leaves the page as it was.
    const RewardSharePeriod* period = Record().GetActivePeriod(ActivityManager::Inst()->Now());
    if (!period) return;
    // Sharing more often than asked does not push the bar past its end: 4 shares for a target of 3
    // show 3/3.
    const int shown = std::min(Record().GetTodaySharedCount(), period->targetCount);
    State = static_cast<int>(Record().GetActivePeriodTaskState());
    Progress = static_cast<float>(shown) / static_cast<float>(period->targetCount);
    ProgressStr = Format("{0:N0}/{1:N0}", shown, period->targetCount);
}

void ShareTaskPage::OnTapGo() {
    // Acts on the state that the player sees. Receiving a reward ends the tap, since the copy
    // taken here is not Unfinish.
    const auto state = static_cast<RewardTaskState>(State.Value);
    if (state == RewardTaskState::CanReceive) Record().ReceiveActivePeriodReward();
    if (state != RewardTaskState::Unfinish) return;
    PageHepler::ToMainPage(PlaneRecordMgr::Inst()->CurrentPlane());
    // The camera is asked to move in just when it is not already close up.
    if (!CameraCloseUp::Inst()->IsCloseUp) CameraCloseUp::Inst()->Action();
    ActivityManager::CloseOAPage();
    TipsMar::Create("TakePhotoHint");
}

DailyShareProfile& Activity_DailyShare::Record() const { return ProfileMgr::DailyShareRwdProfile(); }
FestivalShareProfile& Activity_FestivalShare::Record() const { return ProfileMgr::FestivalShareRwdProfile(); }
