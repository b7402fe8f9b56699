/*
 * Requests rankings from the server and broadcasts them to listeners. Asking and receiving are
 * separate: the Get methods only send a request, and the Update methods read the answer and
 * broadcast it. The three general lists are cached, so they can be sent again without a request;
 * the friends' list is passed on and not kept.
 */
#include "game/league/LeaderboardManager.h"

#include <algorithm>

#include "engine/core/Error.h"
#include "engine/scene/Time.h"
#include "game/common/Messenger.h"
#include "game/common/ValueConversion.h"
#include "game/player/net/Client.h"

using namespace engine;

namespace {

constexpr double Interval = 60;

Leaderboard ReadPlayer(const Json& player) {
    const auto number = [&](std::string_view key) { return NumberIn<int>(player[key].ToText()); };
    if (!player.Contains("UserAlias")) throw Error("a player without a name");
    return {number("id"),     player["UserAlias"].ToText(), number("Rank"),
            number("Medal"),  number("TotalMedal"),         number("Exp"),
            number("TeamId"), player["UserAvatar"].ToText()};
}

Leaderboards ReadPlayers(const Json& players) {
    Leaderboards read;
    for (const Json& player : players.Items())
        if (player.Is<Json::Object>()) read.push_back(ReadPlayer(player));
    // The sort is stable, so players with the same rank keep the order in which the server sent
    // them.
    std::ranges::stable_sort(read, {}, &Leaderboard::rank);
    return read;
}

}  // namespace

void LeaderboardManager::GetTopPlayersLeaderboard() {
    // The minute runs from the last request. The time starts at -120, so that even a call at
    // second 0 is past the limit of -60 and reaches the server.
    if (Time::SinceStart() <= lastGetTopPlayersLeaderboardTime + Interval) return Tell();
    lastGetTopPlayersLeaderboardTime = Time::SinceStart();
    Client::RequestWithoutMask("GetTopPlayersLeaderboard");
}

void LeaderboardManager::UpdateLeaderboard(const Json& ranks) {
    // A list is replaced only after it has been read completely. An error in one entry leaves the
    // old list in place and skips the lists after it and the broadcast.
    if (ranks.Contains("TopPlayers")) cachedTopPlayers = ReadPlayers(ranks["TopPlayers"]);
    if (ranks.Contains("LastTopPlayers")) cachedLastTopPlayers = ReadPlayers(ranks["LastTopPlayers"]);
    if (ranks.Contains("RelatePlayers")) cachedRelatePlayers = ReadPlayers(ranks["RelatePlayers"]);
    Tell();
}

void LeaderboardManager::Tell() const {
    Messenger::Broadcast(MessengerName::MSG_UpdateLeaderboard, cachedTopPlayers, cachedRelatePlayers,
                         cachedLastTopPlayers);
}

void LeaderboardManager::GetFriendsLeaderboard(const std::vector<Text>& ids) {
    if (ids.empty()) return;
    const Json players = Json::List(ids.begin(), ids.end());  // as a single value
    Client::RequestWithoutMask("GetFriendsLeaderboard", {players});
}

void LeaderboardManager::UpdateLeaderboardFriend(const Json& ranks) {
    if (!ranks.Contains("FriendPlayers")) return;
    Leaderboards friends = ReadPlayers(ranks["FriendPlayers"]);
    int rank = 0;
    // Replaces the ranks that were sent with places among the friends: 7, 40 and 95 become 1, 2
    // and 3. This needs the sorted order from ReadPlayers. Friends with equal ranks still get
    // different places.
    for (Leaderboard& player : friends) player.rank = ++rank;
    Messenger::Broadcast(MessengerName::MSG_UpdateLeaderboardFriend, friends);
}
