/*
 * Merges the rivals with the server's players into two lists, for the running and the last season,
 * and cuts pieces from them as JSON. The constructor does all the gathering and sorting; the other
 * methods only read, and take the index in the sorted list as the rank. A Ranking is therefore a
 * picture of one moment.
 */
#include "localserver/league/Ranking.h"

#include <algorithm>
#include <unordered_set>

#include "localserver/league/Rivals.h"
#include "localserver/league/Season.h"

using namespace engine;

namespace {

/// Sorts the places, always in the same way when players have equally many medals.
void Rank(std::vector<RankingPlace>& places) {
    // Medals are negated to put the most first. Equal medals go by id, and as rivals have negative
    // ids they stand before players.
    std::ranges::sort(places, {}, [](const auto& place) { return std::pair(-place.medals, place.id); });
}

}  // namespace

Ranking::Ranking(const Players& players, const Player& viewer, double seconds)
    : _players(players), _places(Rivals::PlacesAt(Season::ClockAt(seconds))), _viewerId(viewer.Id()) {
    const Season season = Season::At(seconds), last = season.Last();
    const Text now = season.Name(), before = last.Name();
    // One second before its end is still the last season; the end itself already belongs to the
    // next, where the rivals' medals start again.
    _lastSeason = Rivals::PlacesAt(last.end.AddSeconds(-1));
    for (Standing& player : players.Standings()) {
        const auto placeWith = [&](int medals) {
            return RankingPlace{player.id, player.name, medals, player.exp, player.avatar};
        };
        player.Renew(now);
        if (player.season.medals > 0 || player.id == _viewerId)
            _places.push_back(placeWith(player.season.medals));
        // A record from an even older season is left out.
        if (player.last.startAt == before) _lastSeason.push_back(placeWith(player.last.medals));
    }
    Rank(_places);
    Rank(_lastSeason);
}

Json Ranking::Show(const std::vector<RankingPlace>& places, size_t index) const {
    const auto& [id, name, medals, exp, avatar] = places[index];
    return Json::Object{{"id", id},
                        {"UserAlias", name},
                        {"UserAvatar", avatar},
                        {"Medal", medals},
                        {"TotalMedal", medals},
                        {"Exp", exp},
                        {"TeamId", _players.TeamIdOf(id)},
                        {"Rank", index + 1}};
}

Json Ranking::Part(const std::vector<RankingPlace>& places, size_t from, size_t count) const {
    Json::List part;
    for (size_t i = from; i < std::min(from + count, places.size()); ++i) part.push_back(Show(places, i));
    return part;
}

Json Ranking::Top() const { return Part(_places, 0, 100); }
Json Ranking::BestOfLastSeason() const { return Part(_lastSeason, 0, 3); }

Json Ranking::Around() const {
    const auto viewer = std::ranges::find(_places, _viewerId, &RankingPlace::id);
    const auto place = static_cast<size_t>(viewer - _places.begin());
    // A viewer at index 10 sees indices 8 to 12, one at index 1 sees 0 to 4. The min keeps the
    // unsigned subtraction from wrapping below zero.
    return Part(_places, place - std::min<size_t>(place, 2), 5);
}

Json Ranking::Of(const Json& ids) const {
    std::unordered_set<Text> wanted;
    for (const Json& id : ids.Items()) wanted.insert(id.ToText());
    Json::List found;
    // Walking the ranking, not the ids, gives the places in order of rank and skips ids without a
    // place.
    for (size_t i = 0; i < _places.size(); ++i)
        if (wanted.contains(std::to_string(_places[i].id))) found.push_back(Show(_places, i));
    return found;
}
