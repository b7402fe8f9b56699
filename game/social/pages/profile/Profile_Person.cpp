/*
 * Shows one player on a page and hands him on to the tabs below. ShowPlayer takes him from the
 * page's parameters, or takes the user himself when they name nobody, and copies his data into the
 * bound properties; messages about changed profiles run it again. Tabs open through ShowTabPage,
 * which adds the chosen player to their parameters. The handlers for taps on his details do
 * nothing on another player's page.
 */
#include "game/social/pages/profile/Profile_Person.h"

#include <algorithm>
#include <array>

#include "game/common/LanguageManager.h"
#include "game/common/MessengerName.h"
#include "game/config/ExpDataMgr.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/player/ProfileMgr.h"
#include "game/player/UserProfile.h"
#include "game/store/VipProfile.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/UGUIDialogPage.h"

using namespace engine;

namespace {

// A name's place in this list is the number of its tab, so OnTapBtn(1) opens Person_Info.
// ActiveIndex uses the same numbers.
constexpr std::array Tabs = {"", "Person_Info", "Person_Plane", "Person_Medal", "Person_Reputation"};

}  // namespace

// ShowPlayer has to come first, because it sets the _player that the tab is given.
void Profile_Person::OnRefresh() {
    ShowPlayer();
    OnTapBtn(1);
}

void Profile_Person::OnBringIn() {
    Listen(MessengerName::MSG_UserProfileUpdate, &Profile_Person::ShowPlayer);
    Listen(MessengerName::MSG_PlayerChangeAlias, &Profile_Person::ShowPlayer);
}

void Profile_Person::ShowPlayer() {
    const Ref<PlayerProfile> other = Param.As<Params>().PlayerProfile;
    IsMe = !other;
    _player = other ? other : PlayerProfile::OfPlayer();
    UserAlias = _player->UserAlias;
    UserAvatar = UIDataUtils::GetAvatarSprite(_player->UserAvatar);
    PlayerTag = "#" + _player->PlayerTag;
    ShowLevel();
    RankName = LocalizeUtils::GetMilitaryRank(_player->RankLevel);
    RankSprite = UIDataUtils::GetRankSprite(_player->RankLevel);
    InTeam = _player->TeamId != 0;
    TeamName = _player->TeamName;
    TeamAvatar = _player->TeamAvatar;
    IsVip = VipProfile::IsVip(_player->Vip);
    DisplayVipLeftTime = IsMe && IsVip;
    // This is the user's own time even on another player's page, which is why DisplayVipLeftTime
    // also needs IsMe.
    VipLeftTime = ProfileMgr::VipProfile().GetLeftTimeStr();
    GeneralMedalVisible = _player->IsGeneralMedalOpen;
}

/// On the highest level the way there is shown, which is done.
void Profile_Person::ShowLevel() {
    const ExpDataMgr& levels = *ExpDataMgr::Inst();
    const bool isHighest = _player->Level >= levels.MaxLevel();
    const int from = isHighest ? levels.MaxLevel() - 1 : _player->Level;
    // If this level starts at 1000 points and the next at 1500, 1200 points show as 200/500. On
    // the highest level the step before it is measured, and the clamp holds further points at
    // 500/500.
    const int start = levels.GetMinExp(from), needed = levels.GetMinExp(from + 1) - start;
    Level = _player->Level;
    LevelLabel = LanguageManager::GetValue(isHighest ? "FullLevel" : "Level");
    ExpProgress = isHighest ? 1 : _player->ExpProgress;
    ExpDetail = Format("{0:N0}/{1:N0}", std::clamp(_player->Exp - start, 0, needed), needed);
}

void Profile_Person::OnTapBtn(int index) { ShowTabPage(Tabs.at(static_cast<size_t>(index))); }

AbstractPage* Profile_Person::ShowTabPage(std::string_view pageName, const PageParam& param) {
    // A name that is not in Tabs gives 5, their count, which is no tab's number.
    ActiveIndex = static_cast<int>(std::ranges::find(Tabs, pageName) - Tabs.begin());
    PageParam told = param;
    told.Add("profile", _player);
    return AbstractPage::ShowTabPage(pageName, told);
}

void Profile_Person::ChangeAvatar() {
    // Person_Avatar is not among this page's tabs, so the parent opens it.
    if (IsMe) ParentPage()->ShowTabPage("Person_Avatar");
}

void Profile_Person::ClickRank() {
    if (!IsMe) return;
    const auto showLeagues = [] { PageMgr::ShowPopPage("PopPage_LeagueBpIntroPage"); };
    UGUIDialogPage::Show("RankTitle", "RankInfo", nullptr, {"LeagueBpIntroTitle", showLeagues}, {"Ok"});
}

void Profile_Person::ClickTeam() {
    if (!IsMe) return;
    if (InTeam)
        PageMgr::ShowPopPage("PopPage_AlreadyInTeam");
    else
        UGUIDialogPage::Show("ClickTeamTitle", "NotInTeamMsg", nullptr, {"Ok"});
}

void Profile_Person::ClickPlayerTag() {
    if (IsMe) UGUIDialogPage::Show("PlayerTagTitle", "PlayerTagMsg", nullptr, {"Ok"});
}

void Profile_Person::OnTapVipInfo() {
    if (IsMe) PageMgr::ShowPopPage("PopPage_VipInfo");
}
