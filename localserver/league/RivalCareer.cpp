/*
 * Makes up a past for a rival from his id, medals and experience. The constructor derives his
 * level, best medals and number of battles; Describe then builds the JSON from Battles, Planes and
 * Medals. Nothing is stored: the differences between rivals of equal standing come from Trait,
 * which asks RivalLife::Chance with the rival's id and a name.
 */
#include "localserver/league/RivalCareer.h"

#include <algorithm>

#include "game/config/CfgDataCollection.h"
#include "game/config/ExpDataMgr.h"
#include "game/config/GameFuncMgr.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/config/RankEtcCfgData.h"
#include "game/league/SeasonRecord.h"
#include "localserver/league/Rivals.h"
#include "localserver/player/Tag.h"
#include "localserver/social/RivalLife.h"

using namespace engine;

namespace {

constexpr int BattlesInSeason = 75;

/// The battles that it takes to win so many medals; `tools/balance/leagues.py weeks` shows it.
double BattlesFor(int medals) {
    // 2000 medals take 45 * 2 + 16 * 4 = 154 battles, so later medals cost more than early ones.
    const double thousands = medals / 1000.0;
    return 45 * thousands + 16 * thousands * thousands;
}

}  // namespace

// Members are initialised in the order of the header, and _battles reads _rival and _bestMedals,
// so it has to stay after them. With 2000 best medals and both traits at 0.5 it is 20 + 15 + 154 *
// 2 = 343.
RivalCareer::RivalCareer(const RankingPlace& rival)
    : _rival(rival),
      _level(ExpDataMgr::Inst()->GetLevel(rival.exp)),
      _bestMedals(Rivals::BestMedals(rival.id)),
      _battles(20 + 30 * Trait("FirstBattles") + BattlesFor(_bestMedals) * (1 + 2 * Trait("Battles"))) {}

double RivalCareer::Trait(std::string_view name) const { return RivalLife::Chance(_rival.id, name, 0); }

Json RivalCareer::Describe(const Text& seasonStart) const {
    return Json::Object{{"id", _rival.id},
                        {"UserAlias", _rival.name},
                        {"UserAvatar", _rival.avatar},
                        {"PlayerTag", TagOf(_rival.id)},
                        {"Vip", 0},
                        {"Exp", _rival.exp},
                        {"BattleRecord", Battles().Write()},
                        {"OwnerPlanes", Planes().Write()},
                        {"MedalRecord", Medals(seasonStart).Write()}};
}

Json RivalCareer::Battles() const {
    const struct {
        std::string name;
        int opensAt;
        double share, seconds;
    } modes[] = {{"PVP1", GameFuncMgr::Pvp1Limit(), 0.5, 140},
                 {"PVP2", GameFuncMgr::Pvp2Limit(), 0.3, 190},
                 {"PVP4", GameFuncMgr::Pvp4Limit(), 0.2, 240}};
    const double victories = 0.45 + 0.04 * _bestMedals / 1000;
    Json record = Json::Object();
    double time = 600.0 * _level * (1 + Trait("Missions"));
    for (const auto& [name, opensAt, share, seconds] : modes) {
        // A mode that his level has not opened stays at 0. Otherwise the trait scales its share by
        // 0.5 to 1.5: 343 battles and a trait of 0.5 give PVP1 171.
        const int count = _level < opensAt ? 0 : static_cast<int>(_battles * share * (0.5 + Trait(name)));
        record.Set(name + "Count", count);
        // The trait moves the rate by up to 0.05 either way.
        record.Set(name + "WinCount",
                   static_cast<int>(count * (victories - 0.05 + 0.1 * Trait(name + "Wins"))));
        record.Set(name + "TotalTime", count * seconds);
        time += count * seconds;
    }
    record.Set("TotalTime", time);
    for (const std::string event : {"TZ", "HD"}) {
        // With 343 battles and traits of 0.5 he joined 4, won 16 and got 4 * 3 + 16 * 4 = 76.
        const int joined = static_cast<int>(_battles / 40 * Trait(event));
        const int won = static_cast<int>(joined * (2 + 4 * Trait(event + "Wins")));
        record.Set(event + "Cnt", joined);
        record.Set(event + "WinCnt", won);
        record.Set(event + "GotBp", joined * 3 + won * 4);
    }
    return record;
}

/// Most of the planes that his level has opened.
Json RivalCareer::Planes() const {
    Json::List planes;
    for (const PlaneEtcInfo& plane : PlaneEtcInfoMgr::Inst()->GetPlaneEtcInfoList()) {
        const bool isOpen = plane.IsOpen && plane.AvailableLimt == PlaneAvailableLimit::unlock &&
                            plane.UnlockType == PlaneUnlockType::level && plane.UnlockArg <= _level;
        // The first open plane is taken without a draw, so the list is not empty when any is open.
        if (isOpen && (planes.empty() || Trait(plane.ID) < 0.75)) planes.push_back(plane.ID);
    }
    return planes;
}

// The best can't fall below the current medals: in Rivals, form adds at most 0.07 + 0.02 of the
// goal, and BestMedals adds the full 0.09.
Json RivalCareer::Medals(const Text& seasonStart) const {
    Json record = Json::Object{
        {"cur", Json::Object{{"T", _rival.medals}, {"max", _rival.medals}, {"startAt", seasonStart}}},
        {"best", Json::Object{{"T", _bestMedals}, {"max", _bestMedals}}}};
    if (CfgDataCollection::GetRankEtcCfgData().GetRank(_bestMedals) <= SeasonRecord::MinSeasonChestLevel)
        return record;
    // 343 battles are 4.57 seasons; a trait of 0.5 makes that 2.28, and 1 + 2 = 3.
    record.Set("medal", 1 + static_cast<int>(_battles / BattlesInSeason * Trait("Honours")));
    record.Set("open", 1);
    return record;
}
