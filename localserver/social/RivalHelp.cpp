/*
 * Lets the rivals of a team ask for blueprints and give them away, at moments that lie in the time
 * since the team was last brought up to date. GoOn first collects all deeds with their moments and
 * then carries them out from the earliest to the latest. Ask and Give judge the team through a
 * TeamHelper set to the moment of the deed, not to the present. The draws come from
 * RivalLife::Chance, so the same moment leads to the same choice.
 */
#include "localserver/social/RivalHelp.h"

#include <algorithm>

#include "game/config/CfgDataCollection.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/config/RankEtcCfgData.h"
#include "game/hangar/PlaneUpgradeDataMgr.h"
#include "localserver/league/Rivals.h"
#include "localserver/social/TeamHelper.h"

using namespace engine;

namespace {

constexpr double BetweenRequests = 48 * 3600;  // seconds; of one rival
constexpr double BetweenLooks = 2 * 3600;      // at what others need
constexpr double ForRivals = 0.25;             // how often one of them helps another

/// How easily a player gives away a blueprint.
enum Spare { MayNotGive, HasNone, NeedsAll, HasMore };

// The values of Spare rise with the ease, so that PlaneFor can compare them. Who needs 5
// blueprints for the next level and owns 5 gets NeedsAll, with 6 HasMore. At the highest level
// nothing is needed, and a single one is enough for HasMore.
Spare EaseFor(const Player& player, const PlaneEtcInfo& plane) {
    const RankEtcCfgData& leagues = CfgDataCollection::GetRankEtcCfgData();
    if (leagues.GetBpDonateLimit(player.League(), plane.Category) < 1) return MayNotGive;
    const PlaneUpgradeDataMgr& upgrades = *PlaneUpgradeDataMgr::Inst();
    const int level = player.PlaneLevel(plane.ID), owned = player.Blueprints(plane.ID);
    const bool isFull = level >= upgrades.GetPlaneMaxLevel(plane.Category);
    const int needed = isFull ? 0 : upgrades.GetUpgradeBlueprint(plane.Category, level);
    return owned == 0 ? HasNone : owned > needed ? HasMore : NeedsAll;
}

}  // namespace

/// Goes through all that they do in its order, since each thing depends on those before it.
void RivalHelp::GoOn() {
    // Sorted by time across all rivals; a multimap also keeps deeds that fall on the same moment.
    std::multimap<double, std::function<void()>> deeds;
    const std::vector<int> rivals = _life.RivalMembers();
    for (const int rival : rivals) {
        for (const double moment : _life.Moments(rival, "Ask", BetweenRequests))
            deeds.emplace(moment, [=, this] { Ask(rival, moment); });
        for (const double moment : _life.Moments(rival, "Give", BetweenLooks))
            deeds.emplace(moment, [=, this] { Give(rival, moment); });
    }
    // Somebody happens to be there when a player asks.
    for (const auto& [memberId, member] : _life.team.members) {
        // Without a time of asking this is 0, and the moment falls so far back that Has refuses
        // it.
        const double asked = member.asked["rt"].Number().value_or(0);
        const double choice = RivalLife::Chance(memberId, "FirstHelp", asked);
        const double moment = asked + 20 + 60 * choice;
        // Has comes last because a yes marks the pass as eventful, which must not happen for a
        // rival's request or a team without rivals. The check for an empty list also protects the
        // choice below.
        if (Rivals::IsRival(memberId) || rivals.empty() || !_life.Has(moment)) continue;
        // One draw settles both the delay and the helper: with 0.5 and four rivals, the third one
        // helps 50 seconds after the request.
        const int rival = rivals[static_cast<size_t>(choice * static_cast<double>(rivals.size()))];
        deeds.emplace(moment, [=, this] { Give(rival, moment); });
    }
    for (const auto& [moment, deed] : deeds) deed();
}

void RivalHelp::Ask(int rivalId, double moment) {
    TeamHelper rival(_life.players, _life.team, rivalId, moment);
    int reason = 0;
    if (rival.Request().CanRequest(reason)) rival.Ask(PlaneFor(rival, moment));
}

/// Players come before other rivals, and who has waited longest before the others.
void RivalHelp::Give(int rivalId, double moment) {
    // Drawn once for this visit, so he considers either all asking rivals or none.
    const bool helpsRivals = RivalLife::Chance(rivalId, "HelpsRivals", moment) < ForRivals;
    TeamHelper rival(_life.players, _life.team, rivalId, moment);
    std::map<std::pair<bool, int64_t>, int> askers;
    for (const auto& [memberId, member] : _life.team.members) {
        const bool isRival = Rivals::IsRival(memberId);
        if (member.asked.IsNull() || (isRival && !helpsRivals)) continue;
        const TeamHelper asker(_life.players, _life.team, memberId, moment);
        const int64_t asked = asker.Request().RequestTime();
        // The key puts false before true, and thus players before rivals, then the earlier request
        // before the later. Of two equal keys the first one found stays.
        if (asked < asker.Now() && rival.CanGive(asker)) askers.emplace(std::pair(isRival, asked), memberId);
    }
    if (askers.empty()) return;
    TeamHelper asker(_life.players, _life.team, askers.begin()->second, moment);
    rival.GiveTo(asker);
}

/// One of the planes whose blueprints a player in the team can spare best.
Text RivalHelp::PlaneFor(const TeamHelper& rival, double moment) const {
    std::map<Spare, std::vector<Text>> planes;
    for (const PlaneEtcInfo& plane : PlaneEtcInfoMgr::Inst()->GetPlaneEtcInfoList()) {
        if (!plane.IsOpen || rival.RequestLimit(plane.ID) < 1) continue;
        // A plane gets the best ease that any member has for it; one member with HasMore is
        // enough.
        Spare ease = MayNotGive;
        for (const auto& [memberId, member] : _life.team.members)
            if (const Player* player = _life.players.Find(memberId))
                ease = std::max(ease, EaseFor(*player, plane));
        planes[ease].push_back(plane.ID);
    }
    // The last key is the highest ease found, so planes that are harder to spare come into play
    // only when there are no better ones.
    const std::vector<Text>& best = planes.rbegin()->second;
    const double choice = RivalLife::Chance(rival.Id(), "Plane", moment);
    return best[static_cast<size_t>(choice * static_cast<double>(best.size()))];
}
