/*
 * Builds two sorted lists of places, for the running season and for the one before it, and answers
 * the queries with parts of them. The constructor does all the work: it takes the rivals, brings
 * each player's seasons up to date, adds his places, and sorts. The queries rely on that order and
 * change nothing.
 */
#include "localserver/Ranking.h"

#include <algorithm>

#include "game/common/DataUtil.h"
#include "localserver/Rivals.h"
#include "localserver/Season.h"
#include "localserver/Seasons.h"

using namespace engine;

namespace {

int Medals(const Json& place) { return DataUtil::TryGetInt(place, "Medal", 0); }

Json PlaceOf(const Player& player, const Json& season) {
    const int medals = DataUtil::TryGetInt(season, "T", 0);
    return Json::Object{
        {"id", player["id"]},   {"UserAlias", player["UserAlias"]}, {"Medal", medals},
        {"TotalMedal", medals}, {"Exp", player.Number("Exp")},      {"TeamId", player.Number("TeamId")}};
}

/// Sorts the places, and numbers them.
void Rank(Json::List& places) {
    // Most medals first. The sort is stable and the rivals were added first, so a rival stands
    // before a player with as many medals; both still get ranks of their own.
    std::ranges::stable_sort(places, std::greater(), Medals);
    int rank = 0;
    for (Json& place : places) place.Set("Rank", ++rank);
}

Json Part(const Json::List& places, size_t from, size_t count) {
    from = std::min(from, places.size());
    const auto first = places.begin() + static_cast<std::ptrdiff_t>(from);
    return Json::List(first, first + static_cast<std::ptrdiff_t>(std::min(count, places.size() - from)));
}

}  // namespace

Ranking::Ranking(Players& players, const Player& viewer, double seconds)
    : _places(Rivals::PlacesAt(Season::ClockAt(seconds))), _viewerId(viewer["id"]) {
    const Season last = Season::At(seconds).Last();
    // The end already belongs to the next season, so the rivals are asked one second earlier.
    _lastSeason = Rivals::PlacesAt(last.end.AddSeconds(-1));
    for (Player* player : players.All()) {
        // Must come before the record is read: "cur" may still be that of an earlier season.
        Seasons(*player).Renew(seconds);
        const Json& seasons = (*player)["MedalRecord"];
        if (DataUtil::TryGetInt(seasons["cur"], "T", 0) > 0 || player == &viewer)
            _places.push_back(PlaceOf(*player, seasons["cur"]));
        // Somebody's last record can be older than the last season; then it does not count here.
        if (seasons["last"]["startAt"] == Json(last.Name()))
            _lastSeason.push_back(PlaceOf(*player, seasons["last"]));
    }
    Rank(_places);
    Rank(_lastSeason);
}

Json Ranking::Top() const { return Part(_places, 0, 100); }
Json Ranking::BestOfLastSeason() const { return Part(_lastSeason, 0, 3); }

Json Ranking::Around() const {
    const auto viewer = std::ranges::find(_places, _viewerId, [](const Json& place) { return place["id"]; });
    const auto place = static_cast<size_t>(viewer - _places.begin());
    // Two places before the viewer and two after him: index 10 gives 8 to 12. The minimum keeps
    // the unsigned index from going below 0, so the first one sees places 0 to 4.
    return Part(_places, place - std::min<size_t>(place, 2), 5);
}

Json Ranking::Of(const std::vector<Text>& ids) const {
    Json::List found;
    // The result keeps the order of the ranking, not that of the ids, and leaves out ids without a
    // place.
    std::ranges::copy_if(_places, std::back_inserter(found), [&](const Json& place) {
        return std::ranges::count(ids, place["id"].ToText()) > 0;
    });
    return found;
}
