#include "localserver/player/ClockCorrection.h"

#include "game/activities/ActivityModeProfile.h"
#include "game/chests/BattleChestProfile.h"
#include "game/chests/FreeChestProfile.h"
#include "game/operations/OAProfile.h"
#include "game/player/ReputationProfile.h"
#include "game/social/TeamEtc.h"
#include "game/social/TeamPvpBonusDataMgr.h"
#include "game/store/MonthlyCardProfile.h"
#include "game/store/offers/BlueprintGiftProfile.h"
#include "game/tasks/CommonTaskProfile.h"
#include "game/tasks/PvpBonusPkgRecordMgr.h"
#include "localserver/basemap/WorldMap.h"
#include "localserver/player/Player.h"

using namespace engine;

namespace {

template <HasFields... Records>
void CorrectAll(Player& player, const ClockChange& clock) {
    const auto correct = [&](const char* key, auto change) {
        if (!player[key].IsNull()) player.Set(key, change(player[key], clock));
    };
    (correct(Records::ProfileKey, CorrectRecord<Records>), ...);
}

void CorrectCard(Player& player, const ClockChange& clock) {
    auto card = player.Get<MonthlyCardProfile>();
    card.Correct(clock);
    player.Set(card);
}

/// Lets a week that is still to come begin again, and its chest be earned.
void ForgetWeeksAhead(Player& player, const ClockChange& clock) {
    auto activities = player.Get<OAProfile>();
    if (activities.SignIn.Week() > player.DayAt(clock.now * 1000)) {
        activities.SignIn.BeginWeek("", activities.SignIn.RewardScheme());
        player.Set(activities);
    }
    auto chests = player.Get<TeamEtc>();
    const int week = TeamPvpBonusDataMgr::Inst()->WeekAt(clock.now).number;
    if (chests.currentBonusId <= week) return;
    chests.currentBonusId = week - 1;
    player.Set(chests);
}

}  // namespace

void ClockCorrection::Apply(Players& players, Player& player) {
    const auto clock = player.ClockChangeSinceLastDeed();
    if (!clock) return;
    CorrectAll<ActivityModeProfile, BattleChestProfile, BlueprintGiftProfile, CommonTaskProfile,
               FreeChestProfile, OAProfile, PvpBonusPkgRecordMgr, ReputationProfile>(player, *clock);
    CorrectCard(player, *clock);
    ForgetWeeksAhead(player, *clock);
    WorldMap::Correct(player, *clock);
    player.Correct(*clock);
    if (Team* team = players.TeamOf(player))
        *team = ReadRecord<Team>(CorrectRecord<Team>(WriteRecord(*team), *clock));
}
