/*
 * Copies the player's profile into the properties that the page displays, when the page is brought
 * in and again with each MSG_UserProfileUpdate. Both paths share ShowPlayer for everything except
 * money. Gold and diamonds are shown directly at first and later count towards the new amount. The
 * tap handlers keep no state here; they open other pages, the store or a bubble.
 */
#include "game/hangar/pages/ProfilePage.h"

#include "engine/tween/TweenAnimation.h"
#include "game/chests/slots/PopPage_Chest.h"
#include "game/common/LanguageManager.h"
#include "game/common/MessengerName.h"
#include "game/config/GameFuncMgr.h"
#include "game/display/UIDataUtils.h"
#include "game/hangar/pages/MainUIHintMgr.h"
#include "game/hangar/pages/PageHepler.h"
#include "game/league/MedalRecordMgr.h"
#include "game/player/ProfileMgr.h"
#include "game/player/UserProfile.h"
#include "game/settings/pages/PopPage_SettingPage.h"
#include "game/store/VipProfile.h"
#include "game/tasks/pages/PopPage_DailyTask.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/widgets/GeneralBubble.h"
#include "game/ui/widgets/RectTransformExtend.h"

using namespace engine;

namespace {
constexpr float CountingTime = 1;  // seconds in which an amount of money counts up or down
}

// Both amounts are on display before the page starts to listen, so an update finds the counters
// already set and counts on from there.
void ProfilePage::OnBringIn() {
    ShowPlayer();
    _goldCount.Show(Gold, UserProfile::Inst()->Gold());
    _diamondCount.Show(Diamond, UserProfile::Inst()->Diamond());
    Listen(MessengerName::MSG_UserProfileUpdate, &ProfilePage::RefreshProfile);
}

void ProfilePage::ShowPlayer() {
    const UserProfile& player = *UserProfile::Inst();
    Avatar = UIDataUtils::GetAvatarSprite(player.UserAvatar);
    UserAlias = player.UserAlias;
    Level = player.Level();
    ExpProgress = player.ExpProgress;
    VSPoint = player.Medal();
    LeagueIcon = UIDataUtils::GetRankSprite(MedalRecordMgr::Inst()->GetMilitaryRank());
    LeagueVisible = GameFuncMgr::IsPvp1Opened();
    TaskVisible = GameFuncMgr::IsDailyTaskOpend();
    ShowMembership();
}

/// The crown goes when the membership ends.
void ProfilePage::ShowMembership() {
    const VipProfile& membership = ProfileMgr::VipProfile();
    IsVip = membership.IsVip();
    // Each refresh comes through here, so a call still waiting from the last time is cancelled
    // first; otherwise the calls would pile up. The new one comes when the time left has run out.
    // It reads the membership again, so one that was prolonged in the meantime keeps the crown and
    // simply waits once more.
    CancelCall({this, &ProfilePage::ShowMembership});
    if (IsVip) CallLater({this, &ProfilePage::ShowMembership}, static_cast<float>(membership.GetLeftTime()));
}

void ProfilePage::RefreshProfile() {
    ShowPlayer();
    CountTo(UserProfile::Inst()->Gold(), Gold, _goldCount, goldTran);
    CountTo(UserProfile::Inst()->Diamond(), Diamond, _diamondCount, diamondTran);
}

void ProfilePage::CountTo(int owned, UIBinding::IntProperty& shown, NumberCount& count, Rectangle* counter) {
    // Start decides whether there is anything to count. If it returns false, the counter doesn't
    // pulse either.
    if (!count.Start(this, shown, owned, CountingTime)) return;
    // The animation is optional: a counter without one still counts, just without the pulse.
    if (auto* pulse = counter->Object()->Get<TweenAnimation>()) pulse->Restart();
}

void ProfilePage::ShowProfilePage() {
    if (MainUIHintMgr::Inst()->LegendMedalHint())
        PageMgr::ShowPopTabPage("PopPage_Profile", "Profile_Person", "Person_Medal");
    else
        PageMgr::ShowPopPage("PopPage_Profile");
}

void ProfilePage::OnTapTask() { PageMgr::ShowPopPage<PopPage_DailyTask>(); }
void ProfilePage::OnTapOA() { PageMgr::ShowPopPage("PopPage_OA"); }
void ProfilePage::OnTapSetting() { PageMgr::ShowPopPage<PopPage_SettingPage>(); }
void ProfilePage::ClickChest() { PageMgr::ShowPopPage<PopPage_Chest>(); }

void ProfilePage::ShowMarketGoldPage() { PageHepler::ToStore(PageHepler::StoreType::Gold, PageName()); }
void ProfilePage::ShowMarketDiamondPage() { PageHepler::ToStore(PageHepler::StoreType::Diamond, PageName()); }

// Title and message are keys of the language table, not texts to display. The bubble gets the
// world position and the size of the element, so that it can be placed beside it.
void ProfilePage::ShowTip(const char* title, const char* message, Rectangle* beside) {
    PageMgr::ShowPopPage<GeneralBubble>(LanguageManager::GetValue(title), LanguageManager::GetValue(message),
                                        RectTransformExtend::GetWidgetWorldPoint(beside), beside->Size());
}
