/*
 * Works out the next reward of the week from the last day received, and asks the server for a new
 * week when the stored Monday is no longer the current one.
 */
#include "game/operations/SignInRewardProfile.h"

#include "game/config/CfgDataCollection.h"
#include "game/operations/SignInCfgData.h"
#include "game/player/TimeManager.h"
#include "game/player/net/Client.h"

using namespace engine;

// With seven rewards, receivedDay 3 gives 4, and 7 gives -1.
int SignInRewardProfile::NextDay(const DateTime&, double) const {
    return receivedDay < std::ssize(Rewards()) ? receivedDay + 1 : -1;
}

std::vector<Text> SignInRewardProfile::Rewards() const {
    return CfgDataCollection::GetSignInRewardCfgData().GetWeeklyRewardScheme(rewardScheme);
}

void SignInRewardProfile::BeginWeek(const Text& monday, int scheme) {
    week = monday;
    rewardScheme = scheme;
    receivedDay = 0;
}

void SignInRewardProfile::TryRequestRefreshIfStale() {
    constexpr int BeyondAll = 100;  // rewards
    const Text monday = TimeManager::InstAC()->ClientWeekFirstDay().ToText("yyyy-MM-dd");
    if (week.IsEmpty() || week == monday) return;
    BeginWeek(monday, rewardScheme);
    // Has to follow BeginWeek, which sets 0. NextDay now gives -1, and as week is already this
    // Monday, further calls send no second request.
    receivedDay = BeyondAll;
    Client::Request("RefreshSignInRwd");
}
