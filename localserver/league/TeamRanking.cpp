/*
 * Ranks the teams by the medals of one season. The constructor does all the work: it gathers
 * medals by player id, first from the rivals and then from the players' standings, adds them up
 * for each team and sorts. The other methods only read the result. The teams stay the property of
 * Players.
 */
#include "localserver/league/TeamRanking.h"

#include <algorithm>
#include <numeric>

#include "engine/core/FindOr.h"
#include "localserver/league/Rivals.h"
#include "localserver/league/Season.h"

using namespace engine;

TeamRanking::TeamRanking(const Players& players, const Season& season, double now) {
    const DateTime clock = Season::ClockAt(now);
    // For a season that is over, the rivals are asked about its last second, not about now.
    for (const RankingPlace& rival : Rivals::PlacesAt(std::min(clock, season.end.AddSeconds(-1))))
        _medals[rival.id] = rival.medals;
    const Text running = Season::With(clock).Name(), name = season.Name();
    for (Standing& player : players.Standings()) {
        // After this an ended season can only be in last. Someone whose last season was another
        // one gets no entry here.
        player.Renew(running);
        const Standing::Result& result = name == running ? player.season : player.last;
        if (result.startAt == name) _medals[player.id] = result.medals;
    }
    std::vector<std::pair<int, const Team*>> places;
    // Negated medals put the most first in an ascending sort, and ties go to the lower id: with 30
    // medals each, (-30, 4) comes before (-30, 7).
    for (const Team* team : players.Teams()) places.emplace_back(-MedalsOf(*team), team);
    std::ranges::sort(places, {}, [](const auto& place) { return std::pair(place.first, place.second->id); });
    for (const auto& [medals, team] : places) _teams.push_back(team);
}

int TeamRanking::MedalsOf(int playerId) const { return FindOr(_medals, playerId, 0); }

int TeamRanking::MedalsOf(const Team& team) const {
    return std::accumulate(team.members.begin(), team.members.end(), 0,
                           [this](int sum, const auto& member) { return sum + MedalsOf(member.first); });
}

int TeamRanking::PlaceOf(const Team& team) const {
    return static_cast<int>(std::ranges::find(_teams, team.id, &Team::id) - _teams.begin()) + 1;
}
