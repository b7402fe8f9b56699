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
    const Text running = Season::At(now).Name(), former = std::exchange(_team.season, running);
    if (former.IsEmpty() || former >= running) return;
    const Season ended = Season::With(*DateTime::Parse(former));  // perhaps nobody has looked for months
    const TeamRanking ranking(_players, ended, now);
    if (ranking.MedalsOf(_team) == 0) return;
    // A wrong date may have ended it before.
    const bool endsAgain = std::exchange(_team.rewarded, former) == former;
    _team.seasonRank = ranking.PlaceOf(_team);
    for (auto& [id, member] : _team.members) {
        if (!endsAgain) member.earned = 0;
        if (Season::ClockAt(static_cast<double>(member.joined)) >= ended.end || ranking.MedalsOf(id) == 0)
            continue;
        const int more = std::max(RewardFor(_team.seasonRank) - member.earned, 0);
        member.reward += more;
        member.earned += more;
    }
}

int TeamSeason::Receive(Player& member) {
    const int diamonds = std::exchange(_team.members.at(member.Id()).reward, 0);
    member.Give({CostType::diamond, diamonds});
    return diamonds;
}
