/*
 * Finds the event whose medal requirement falls into a given league, by converting each
 * requirement to a league through the rank configuration.
 */
#include "game/league/LeagueEvent.h"

#include <algorithm>

#include "game/config/CfgDataCollection.h"
#include "game/config/RankEtcCfgData.h"
#include "game/config/UtilArgs.h"

namespace {

// The medals are functions, so UtilArgs is asked at each search and not when this constant table
// is set up.
constexpr LeagueEvent Events[] = {
    {[] { return UtilArgs::Inst()->UnlockColSato; }, "Top_Bar_Satow", "GameFuncUnlock_ColSato"},
    {[] { return UtilArgs::Inst()->UnlockLtGenVictor; }, "Top_Bar_Victor", "GameFuncUnlock_LtGenVictor"},
    {[] { return UtilArgs::Inst()->UnlockLimitedTimeAct; }, "Top_Bar_Integral", "GameFuncUnlock_Challenges"},
};

}  // namespace

// If several events open in the same league, the first in the table wins. The pointer leads into
// the constant table, so it stays valid and must not be deleted.
const LeagueEvent* LeagueEvent::OpeningIn(int league) {
    const auto* event = std::ranges::find_if(Events, [league](const LeagueEvent& each) {
        return CfgDataCollection::GetRankEtcCfgData().GetRank(each.medals()) == league;
    });
    return event != std::end(Events) ? event : nullptr;
}
