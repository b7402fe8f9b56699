/*
 * Asks the server for teams that the player could join, and hands on its answers to that and to a
 * search. The teams of an answer go into TeamInfoPool first; only then does an event carry their
 * ids and number, so its listeners can already look them up there.
 */
#include "game/social/TeamSearchResultManager.h"

#include "engine/scene/Time.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/player/net/Client.h"
#include "game/social/TeamInfoPool.h"

using namespace engine;

namespace {

void Tell(GameEvent<std::vector<int>, int> event, const Json& found) {
    std::vector<int> ids;
    // Entries that aren't objects are passed over, and the number sent along counts only the teams
    // that were loaded.
    for (const Json& team : found["Teams"].Items())
        if (team.Is<Json::Object>()) ids.push_back(TeamInfoPool::Inst()->Load(team).id);
    Messenger::Broadcast(event, ids, static_cast<int>(ids.size()));
}

}  // namespace

void TeamSearchResultManager::GetCanJoinedTeams() {
    // The starting value of -120 lets the first question through at once, since -120 + 60 is
    // already past.
    if (Time::SinceStart() <= _lastGetCanJoinedTeamsTime + GetCanJoinedTeamsInterval) return;
    _lastGetCanJoinedTeamsTime = Time::SinceStart();
    Client::RequestWithoutMask("GetCanJoinedTeams");
}

void TeamSearchResultManager::UpdateSearchTeamResult(const Json& found) {
    Tell(MessengerName::MSG_UpdateSearchTeamResult, found);
}

void TeamSearchResultManager::UpdateCanJoinedTeamsResult(const Json& found) {
    Tell(MessengerName::MSG_UpdateCanJoinedTeamsResult, found);
}
