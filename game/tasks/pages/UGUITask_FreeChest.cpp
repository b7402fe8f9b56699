/*
 * Shows the day's gifts with their countdowns and, when all are received, the time until tomorrow
 * instead. The group fills its items in RefreshUIFreeChestItemGroup and updates them in
 * RefreshPerSec. Both ask HasReceivedAll, which stays false while StatusManager holds the daily
 * tasks, so the item just tapped remains in place until its animation or page is over. Taps set
 * that hold, and Release lifts it.
 */
#include "game/tasks/pages/UGUITask_FreeChest.h"

#include <ranges>

#include "engine/data/Format.h"
#include "engine/ui/Label.h"
#include "game/analytics/GameAnalysis.h"
#include "game/common/DataUtil.h"
#include "game/common/LanguageManager.h"
#include "game/common/TimeFormatter.h"
#include "game/display/UIDataUtils.h"
#include "game/hangar/pages/PageHepler.h"
#include "game/player/ProfileMgr.h"
#include "game/player/TimeManager.h"
#include "game/tasks/pages/UGUITask_ScoreChest.h"
#include "game/ui/pages/TipsMar.h"
#include "game/ui/widgets/StatusManager.h"

using namespace engine;

namespace {

FreeChestProfile& Profile() { return ProfileMgr::FreeChestProfile(); }

void Release() { StatusManager::HoldDailyTasks(false); }

// Looks at the last gift alone, which is enough as long as the gifts are received in the order of
// their ids.
bool HasReceivedAll() {
    return Profile().IsInFreeChestDay() && !StatusManager::AreDailyTasksHeld() &&
           Profile().GetFreeChestStateBrief(Profile().MaxChestId()) == FreeChestState::Received;
}

Color BackgroundOf(FreeChestState state) {
    if (state == FreeChestState::WaitReceive) return Color::White;
    return state == FreeChestState::Received ? UIDataUtils::ConvertColor(140, 150, 90, 255)
                                             : UIDataUtils::ConvertColor(160, 145, 110, 255);
}

// The numbers are those listed at StateIdx; states other than WaitReceive and Received share 3.
int LookOf(FreeChestState state) {
    if (state == FreeChestState::WaitReceive) return 1;
    return state == FreeChestState::Received ? 2 : 3;
}

}  // namespace

void UGUIFreeChestItem::Refresh(int id) {
    const FreeChest* gift = Profile().GetFreeChest(id);
    if (!gift) return;
    giftIndex = id;
    double secondsLeft = 0;
    curChestState = Profile().GetFreeChestState(id, secondsLeft);
    ScoreTxt = "+" + std::to_string(gift->score);
    RewardIcon = UIDataUtils::GetFreeChestRewardIcon(gift->rewardType);
    RewardAmount = Format("x{0:N0}", gift->rewardAmount);
    BgColor = BackgroundOf(curChestState);
    StateIdx = LookOf(curChestState);
    // Received has no case here, so its label keeps the last text, or "-" when a new item is
    // already received at its first Refresh.
    if (curChestState == FreeChestState::WaitReceive) tempStr = LanguageManager::GetValue("SupplyBoxTapTip");
    if (curChestState == FreeChestState::Lumet) tempStr = TimeFormatter::FormatTime(secondsLeft);
    if (curChestState == FreeChestState::Idle) tempStr = "";
    Label = tempStr;
}

// Only a Lumet item has a time to count down. While it stays in that state just the label changes;
// once the profile reports another one, a full Refresh also updates the colour and the look.
void UGUIFreeChestItem::RefreshPerSecondIfNeed() {
    if (curChestState != FreeChestState::Lumet) return;
    double secondsLeft = 0;
    if (Profile().GetFreeChestState(giftIndex, secondsLeft) == FreeChestState::Lumet)
        Label = tempStr = TimeFormatter::FormatTime(secondsLeft);
    else
        Refresh(giftIndex);
}

void UGUIFreeChestItem::OnTapReceive() {
    if (Profile().GetFreeChestStateBrief(giftIndex) != FreeChestState::WaitReceive ||
        UGUITask_ScoreChest::MustBeReceivedFirst())
        return;
    // A copy, since the gift's values are still read after ReceiveFreeChest has been called.
    const FreeChest gift = *Profile().GetFreeChest(giftIndex);
    if (gift.rewardType == "trunk") {
        // Set before the workflow starts, which is given Release to end the hold.
        StatusManager::HoldDailyTasks(true);
        return PageHepler::Workflow_ReceiveDailyGift(&Release);
    }
    // The server's answer opens a page for blueprints, after which the card can change again.
    const bool isBlueprint = gift.rewardType.Str().starts_with("BP-");
    // The first gift takes no hold unless it is a blueprint. This matches the callback of the
    // points below, which is Release only for ids above 1.
    if (isBlueprint || giftIndex > 1) StatusManager::HoldDailyTasks(true);
    Profile().ReceiveFreeChest(giftIndex);
    if (isBlueprint) return;
    TipsMar::CreateRewardTip(UIDataUtils::GetCostSmallSprite(gift.rewardType),
                             Format("{0:N0}", gift.rewardAmount), Pos_L);
    TipsMar::CreateRewardTip(UIDataUtils::GetCostSmallSprite("TaskScore"), std::to_string(gift.score), Pos_R,
                             0, giftIndex > 1 ? DataUtil::WrapLambdaAction(&Release) : nullptr);
    GA::GameAnalysis::Reward_RecieveDailyGift(gift.rewardType, gift.rewardAmount);
}

void UGUITask_FreeChest::RefreshUIFreeChestItemGroup() {
    Title = LanguageManager::GetValue("DailyGift");
    if (HasReceivedAll()) return ShowTimeToTomorrow();
    // The end of iota is exclusive, hence the + 1: with a MaxChestId of 5 the ids run from 1 to 5.
    ChestItems.Fill(std::views::iota(1, Profile().MaxChestId() + 1), &UGUIFreeChestItem::Refresh);
    IsCountDown = false;
}

void UGUITask_FreeChest::RefreshPerSec() {
    if (!Profile().IsInFreeChestDay()) return;
    if (HasReceivedAll()) return ShowTimeToTomorrow();
    for (const auto& item : ChestItems.Items())
        static_cast<UGUIFreeChestItem&>(*item).RefreshPerSecondIfNeed();
    IsCountDown = false;
    TimingStr = "";
}

void UGUITask_FreeChest::ShowTimeToTomorrow() {
    IsCountDown = true;
    // Empties the list, so the items are gone until RefreshUIFreeChestItemGroup fills it again.
    ChestItems.KeepFirst(0);
    // A stale profile shows "0" instead of a time, while the request below asks for new gifts.
    TimingStr =
        Profile().IsStale() ? "0" : TimeFormatter::FormatTime(TimeManager::Inst()->SecondsToTomorrow());
    if (Profile().IsStale()) Profile().RequestRefreshFreeChest();
}
