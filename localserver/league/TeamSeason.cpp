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
    const Text running = Season::At(now).Name();
    if (_team.season == running) return;
    const Text former = std::exchange(_team.season, running);
    // A clock that goes back and forth ends no season twice, nor one of a past that was wrong.
    const bool isKnown = former <= _team.rewarded && _team.rewarded < running;
    if (former.IsEmpty() || former > running || isKnown) return;
    // That may have been long ago, if nobody has been here since.
    const Season ended = Season::With(DateTime::Parse(former).value_or(DateTime()));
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
