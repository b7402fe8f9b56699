/*
 * Settles a team's past season once: Renew compares its medals with those of the other teams,
 * stores the rank and credits diamonds to its members. Receive later pays them to a member. Both
 * take the medals of rivals and players through MedalsIn.
 */
#include "localserver/TeamSeason.h"

#include <algorithm>
#include <numeric>

#include "localserver/Rivals.h"
#include "localserver/Season.h"

using namespace engine;

namespace {

/// The diamonds for each member, by the last place that gets them.
constexpr std::pair<int, int> Rewards[] = {{1, 50}, {2, 40}, {3, 30}, {10, 20}, {50, 10}};

int RewardFor(int place) {
    // Takes the first entry that reaches the place, so the table must go upwards: place 4 gets the
    // 20 diamonds of entry 10, and place 51 gets none.
    const auto* reward =
        std::ranges::find_if(Rewards, [=](const auto& entry) { return place <= entry.first; });
    return reward != std::end(Rewards) ? reward->second : 0;
}

/// What somebody has won in the season before the running one.
int MedalsIn(const Season& ended, const Players& players, int playerId) {
    if (Rivals::IsRival(playerId)) return Rivals::PlaceAt(ended.end.AddSeconds(-1), playerId).medals;
    Standing player = players.StandingOf(playerId);
    // Someone who has not played since still has the ended season as his running one. Renewing
    // this copy moves it to "last", where the next line looks.
    player.Renew(Season::With(ended.end).Name());
    return player.last.startAt == ended.Name() ? player.last.medals : 0;
}

int MedalsIn(const Season& ended, const Players& players, const Team& team) {
    return std::accumulate(team.members.begin(), team.members.end(), 0, [&](int sum, const auto& member) {
        return sum + MedalsIn(ended, players, member.first);
    });
}

}  // namespace

void TeamSeason::Renew(double now) {
    const Season season = Season::At(now), ended = season.Last();
    // Names are dates as yyyy-MM-dd, so comparing the texts compares the days. A season is thus
    // settled only once.
    if (_team.season >= season.Name()) return;
    const bool wasThere = !std::exchange(_team.season, season.Name()).IsEmpty();
    const int medals = MedalsIn(ended, _players, _team);
    if (!wasThere || medals == 0) return;
    // Only teams with more medals count, so equal teams share a place: with 500 against 700, 500
    // and 300 the rank is 2.
    const auto isBetter = [&](const Team* other) { return MedalsIn(ended, _players, *other) > medals; };
    _team.seasonRank = 1 + static_cast<int>(std::ranges::count_if(_players.Teams(), isBetter));
    for (auto& [id, member] : _team.members)
        if (Season::ClockAt(static_cast<double>(member.joined)) < ended.end &&
            MedalsIn(ended, _players, id) > 0)
            member.reward += RewardFor(_team.seasonRank);
}

int TeamSeason::Receive(Player& member) {
    // Sets the reward to 0 as it is read, so a second call pays nothing.
    const int diamonds = std::exchange(_team.members.at(member.Number("id")).reward, 0);
    member.Give({CostType::diamond, diamonds});
    return diamonds;
}
