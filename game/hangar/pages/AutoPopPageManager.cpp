#include "game/hangar/pages/AutoPopPageManager.h"

#include "engine/data/Format.h"
#include "engine/data/Texts.h"
#include "game/basemap/view/UGUIMapController.h"
#include "game/chests/ChestWorkflows.h"
#include "game/common/Constant.h"
#include "game/common/DataUtil.h"
#include "game/common/LanguageManager.h"
#include "game/common/MessengerName.h"
#include "game/common/SGData.h"
#include "game/display/LocalizeUtils.h"
#include "game/hangar/pages/PageHepler.h"
#include "game/league/MedalRecordMgr.h"
#include "game/operations/OAProfile.h"
#include "game/operations/RegisterRewardProfile.h"
#include "game/operations/SignInRewardProfile.h"
#include "game/player/AwayNews.h"
#include "game/player/GameWatchdog.h"
#include "game/player/LocalUserProfile.h"
#include "game/player/ProfileMgr.h"
#include "game/player/ProfileUtils.h"
#include "game/player/TimeManager.h"
#include "game/player/platform/SocialAccountChecker.h"
#include "game/social/TeamPvpBonus.h"
#include "game/social/TeamPvpBonusRecordMgr.h"
#include "game/store/FirstPurchaseGift.h"
#include "game/tutorial/TutorialMgr.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/UGUIDialogPage.h"

using namespace engine;

namespace {

constexpr float Pause = 0.3f;  // in seconds

struct DailyPage {
    const char* name;
    bool (*isWanted)();
};
/// These pages open one after the other.
constexpr DailyPage Pages[] = {
    {"PopPage_NewerSign", [] { return !ProfileMgr::RegisterRewardProfile().HasReceivedToday(); }},
    {"PopPage_SignIn",
     [] {
         return ProfileMgr::RegisterRewardProfile().IsOpenDailyLoginReward() &&
                !ProfileMgr::SignInRewardProfile().HasReceivedToday();
     }},
    {"PopPage_OA", [] { return true; }},
    {"PopPage_FristPurchasePage", &FirstPurchaseGift::IsOffered},
    {"PopPage_SeasonChest", [] { return MedalRecordMgr::Inst()->HasChestRewardInLastSeason(); }},
};

/// After an update, the operations page begins with what is new.
PageParam ParamsOf(const Text& page) {
    if (page != "PopPage_OA") return {};
    const bool isNewVersion = SGData::PopBool(Constant::Mark_NewVersion, false, SGData::DataScope::Game);
    return {{"activeIndex", isNewVersion ? 2 : 1}};
}

Text TextOf(const AwayNews::Item& news) {
    return LanguageManager::Fill(news.Key, {news.Values.begin(), news.Values.end()});
}

/// A line for each amount that has changed, such as "Medals: +5".
Text ChangesOf(const AwayNews::Item& news) {
    std::vector<Text> lines;
    for (const auto& [name, amount] : news.Changes)
        lines.push_back(LocalizeUtils::GetLabelled(name, Format("{0}{1}", amount > 0 ? "+" : "", amount)));
    return Join(lines, "\n");
}

bool HasNews() {
    return !AwayNews::Inst()->Items.empty() || TeamPvpBonusRecordMgr::Inst()->HasTakenChestAlong() ||
           SGData::HasKey(Constant::Mark_BattleIsOver, SGData::DataScope::Game) ||
           GameWatchdog::HasEvent_PlayerUpgrade() || !ProfileUtils::LateContent().empty() ||
           !ProfileMgr::OAProfile().KeptFrom().IsNone();
}

/// It has been seen when it closes: who leaves the hangar before gets it again when he is back.
void ShowOnceADay(const Text& page) {
    const Text key = "AutoPop_" + page, today = TimeManager::InstAC()->ClientToday();
    if (LocalUserProfile::Inst()->Prefs.GetString(key) == today) return;
    if (AbstractPage* shown = PageMgr::ShowPopPage(page, ParamsOf(page)))
        shown->Callback_OnFinishDismiss.Add([=] { LocalUserProfile::Inst()->Prefs.SetString(key, today); });
}

}  // namespace

void AutoPopPageManager::OnEnabled() {
    Listen(MessengerName::MSG_UserProfileUpdate, &AutoPopPageManager::OnProfileChanged);
    OnProfileChanged();
}

void AutoPopPageManager::AutoPop() {
    if (*_isLeftOut || TutorialMgr::Inst()->IsWork() || ShowLeagueChange()) return;
    StopRoutines("Show");
    StartRoutine(Show(), "Show");
}

/// Reads a text such as "3/4", which a battle has left: the old league and the new one.
bool AutoPopPageManager::ShowLeagueChange() {
    const Text change = SGData::PopString(Constant::Mark_LeagueUpdate, "", SGData::DataScope::Game);
    if (change.IsEmpty() || UGUIMapController::InMap()) return false;
    const auto leagues = DataUtil::ParseIntList(change, '/');
    PageMgr::ShowPopTabPage("PopPage_LeaderboardPage", "Leaderboard_MyRank",
                            {{"fromLeague", leagues.at(0)}, {"toLeague", leagues.at(1)}});
    return true;
}

/// Waits until the player sees nothing but the hangar.
Routine AutoPopPageManager::AwaitHangar() {
    do co_await Seconds(Pause);
    while (TutorialMgr::Inst()->IsWork() || !PageHepler::IsMainPageActive());
}

Routine AutoPopPageManager::Show() {
    co_await Until([this] { return !IsTelling(); });
    for (const DailyPage& page : Pages) {
        co_await AwaitHangar();
        if (page.isWanted()) ShowOnceADay(page.name);
    }
    co_await AwaitHangar();
    SocialAccountChecker::Inst()->CheckAccount();
}

/// News may also come while he is here.
void AutoPopPageManager::OnProfileChanged() {
    if (!*_isLeftOut && HasNews() && !IsTelling()) _news = StartRoutine(TellNews());
}

/// Where the server knows how his last battle has ended, it needn't be said that it has.
Routine AutoPopPageManager::TellNews() {
    while (HasNews()) {
        co_await AwaitHangar();
        const bool isOver = SGData::PopBool(Constant::Mark_BattleIsOver, false, SGData::DataScope::Game);
        if (!AwayNews::Inst()->Items.empty())
            co_await TellOldest();
        else if (isOver)
            co_await TellThatBattleIsOver();
        else if (GameWatchdog::HasEvent_PlayerUpgrade())
            GameWatchdog::SeekEvent_PlayerUpgrade();
        else if (!ProfileUtils::LateContent().empty())
            ChestWorkflows::Workflow_ShowRewardBalance(std::exchange(ProfileUtils::LateContent(), {}));
        else if (!ProfileMgr::OAProfile().KeptFrom().IsNone())
            co_await OfferKeptRewards();
        else
            co_await OfferTakenChest();
    }
}

/// He knows it, however he closes the dialog.
Routine AutoPopPageManager::TellOldest() {
    const AwayNews::Item& news = AwayNews::Inst()->Items.front();
    UGUIDialogPage::Show("WhileAway", TextOf(news), ChangesOf(news), {"Ok"});
    co_await Until(&UGUIDialogPage::CanOpen);
    AwayNews::Inst()->Read();
}

Routine AutoPopPageManager::TellThatBattleIsOver() {
    UGUIDialogPage::Show("WhileAway", "BattleIsOver", nullptr, {"Ok"});
    co_await Until(&UGUIDialogPage::CanOpen);
}

/// It is his, and opens however he closes the dialog.
Routine AutoPopPageManager::OfferTakenChest() {
    if (!TeamPvpBonusRecordMgr::Inst()->HasTakenChestAlong()) co_return;
    UGUIDialogPage::Show("TeamBounds_Title", "TakenChest", nullptr, {"OpenTeamChest"});
    co_await Until(&UGUIDialogPage::CanOpen);
    ChestWorkflows::Workflow_OpenChestReward([] { return TeamPvpBonus::ChestId; },
                                             [] { TeamPvpBonusRecordMgr::Inst()->OpenTakenChest(); });
}

/// He gets all of this activity, one after the other, however he closes the dialog.
Routine AutoPopPageManager::OfferKeptRewards() {
    OAProfile& activities = ProfileMgr::OAProfile();
    const Text activity = activities.KeptFrom();
    UGUIDialogPage::Show(LocalizeUtils::GetActivityTitle(activity), "KeptReward", nullptr, {"TakeReward"});
    co_await Until(&UGUIDialogPage::CanOpen);
    while (activities.KeptFrom() == activity) {
        activities.ReceiveKept();
        co_await AwaitHangar();
    }
}
