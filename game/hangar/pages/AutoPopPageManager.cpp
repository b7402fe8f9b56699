#include "game/hangar/pages/AutoPopPageManager.h"

#include "engine/data/Format.h"
#include "engine/data/Texts.h"
#include "game/basemap/view/UGUIMapController.h"
#include "game/common/Constant.h"
#include "game/common/DataUtil.h"
#include "game/common/LanguageManager.h"
#include "game/common/MessengerName.h"
#include "game/common/SGData.h"
#include "game/display/LocalizeUtils.h"
#include "game/hangar/pages/PageHepler.h"
#include "game/league/MedalRecordMgr.h"
#include "game/operations/RegisterRewardProfile.h"
#include "game/operations/SignInRewardProfile.h"
#include "game/player/AwayNews.h"
#include "game/player/LocalUserProfile.h"
#include "game/player/ProfileMgr.h"
#include "game/player/TimeManager.h"
#include "game/player/platform/SocialAccountChecker.h"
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

/// It has been seen when it closes: who leaves the hangar before gets it again when he is back.
void ShowOnceADay(const Text& page) {
    const Text key = "AutoPop_" + page, today = TimeManager::InstAC()->ClientToday();
    if (LocalUserProfile::Inst()->Prefs.GetString(key) == today) return;
    if (AbstractPage* shown = PageMgr::ShowPopPage(page, ParamsOf(page)))
        shown->Callback_OnFinishDismiss.Add([=] { LocalUserProfile::Inst()->Prefs.SetString(key, today); });
}

}  // namespace

void AutoPopPageManager::AutoPop() {
    if (*_isLeftOut || TutorialMgr::Inst()->IsWork() || ShowLeagueChange()) return;
    StopRoutines("Show");
    StartRoutine(Show(), "Show");
}

/// News may also come while he is here.
void AutoPopPageManager::OnEnabled() {
    Listen(MessengerName::MSG_UserProfileUpdate, &AutoPopPageManager::TellNews);
}

/// Tells what has happened without the player, one after the other.
void AutoPopPageManager::TellNews() {
    const auto& news = AwayNews::Inst()->Items;
    if (*_isLeftOut || news.empty() || TutorialMgr::Inst()->IsWork() || !PageHepler::IsMainPageActive())
        return;
    UGUIDialogPage::Show("WhileAway", TextOf(news.front()), ChangesOf(news.front()),
                         {"Ok", {this, &AutoPopPageManager::OnNewsRead}});
}

void AutoPopPageManager::OnNewsRead() {
    AwayNews::Inst()->Read();
    TellNews();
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

Routine AutoPopPageManager::Show() {
    TellNews();
    for (const DailyPage& page : Pages) {
        do co_await Seconds(Pause);
        while (!PageHepler::IsMainPageActive());
        if (page.isWanted()) ShowOnceADay(page.name);
    }
    do co_await Seconds(Pause);
    while (!PageHepler::IsMainPageActive());
    SocialAccountChecker::Inst()->CheckAccount();
}
