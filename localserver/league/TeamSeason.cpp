#include "localserver/league/TeamSeason.h"

#include <algorithm>

#include "localserver/league/Season.h"
#include "localserver/league/TeamRanking.h"

using namespace engine;

namespace {

/// The diamonds for each member, by the last place that gets them.
constexpr std::pair<int, int> Rewards[] = {{1, 50}, {2, 40}, {3, 30}, {10, 20}, {50, 10}};

int RewardFor(int place) {
    const auto* reward =
        std::ranges::find_if(Rewards, [=](const auto& entry) { return place <= entry.first; });
    return reward != std::end(Rewards) ? reward->second : 0;
}

}  // namespace

void TeamSeason::Renew(double now) {
    const Season season = Season::At(now), ended = season.Last();
    if (_team.season == season.Name()) return;
    const Text former = std::exchange(_team.season, season.Name());
    // A clock that goes back and forth ends no season twice.
    if (former.IsEmpty() || former > season.Name() || _team.rewarded == ended.Name()) return;
    const TeamRanking ranking(_players, ended, now);
    if (ranking.MedalsOf(_team) == 0) return;
    _team.rewarded = ended.Name();
    _team.seasonRank = ranking.PlaceOf(_team);
    for (auto& [id, member] : _team.members)
        if (Season::ClockAt(static_cast<double>(member.joined)) < ended.end && ranking.MedalsOf(id) > 0)
            member.reward += RewardFor(_team.seasonRank);
}

int TeamSeason::Receive(Player& member) {
    const int diamonds = std::exchange(_team.members.at(member.Id()).reward, 0);
    member.Give({CostType::diamond, diamonds});
    return diamonds;
}
