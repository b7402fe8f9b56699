/*
 * Requests the ranking of teams at most once a minute and broadcasts it. Within that minute the
 * stored list is sent at once; otherwise listeners hear of it after UpdateLeaderboard.
 */
#include "game/social/TeamLeaderboardManager.h"

#include <algorithm>

#include "engine/scene/Time.h"
#include "game/common/DataUtil.h"
#include "game/common/Messenger.h"
#include "game/player/net/Client.h"
#include "game/social/TeamInfoPool.h"

using namespace engine;

namespace {

// In seconds. The first call passes, since even 0 is later than -120 + 60 = -60.
constexpr double Interval = 60;

}  // namespace

void TeamLeaderboardManager::GetTopTeamsLeaderboard() {
    if (Time::SinceStart() <= lastGetTopTeamsLeaderboardTime + Interval) return Tell(false);
    // Noted when asking, so that further calls don't send a second request while the first is
    // under way.
    lastGetTopTeamsLeaderboardTime = Time::SinceStart();
    Client::RequestWithoutMask("GetTopTeamsLeaderboard");
}

void TeamLeaderboardManager::UpdateLeaderboard(const Json& ranks) {
    if (ranks.Contains("TopTeams")) {
        TeamLeaderboards teams;
        for (const Json& team : ranks["TopTeams"].Items())
            if (team.Is<Json::Object>())
                teams.push_back({DataUtil::TryGetInt(team, "Rank", 0), TeamInfoPool::Inst()->Load(team).id});
        // Stable, so teams of equal rank keep the server's order.
        std::ranges::stable_sort(teams, {}, &TeamLeaderboard::Rank);
        topTeams = std::move(teams);
    }
    Tell(true);
}

void TeamLeaderboardManager::Tell(bool isNew) const {
    Messenger::Broadcast(MessengerName::MSG_UpdateTeamLeaderboard, topTeams,
                         static_cast<int>(topTeams.size()), isNew);
}
