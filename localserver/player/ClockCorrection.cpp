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
#include "game/store/offers/PushPlaneManager.h"
#include "game/tasks/CommonTaskProfile.h"
#include "game/tasks/PvpBonusPkgRecordMgr.h"
#include "localserver/Now.h"
#include "localserver/activities/PaidEvents.h"
#include "localserver/basemap/WorldMap.h"
#include "localserver/chat/Speakers.h"
#include "localserver/equipment/Boosts.h"
#include "localserver/equipment/Equipment.h"
#include "localserver/player/MovedTimes.h"
#include "localserver/social/TeamChest.h"
#include "localserver/store/Market.h"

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

/// Corrects what the store offers him today.
void CorrectOffers(Player& player, ClockChange clock) {
    clock.now += player.OffersAhead();
    CorrectAll<PushPlaneManager>(player, clock);
    Market::Correct(player);
}

void CorrectActivities(Player& player, const ClockChange& clock) {
    auto activities = player.Get<OAProfile>();
    activities.Fundation.Correct(clock);
    // A week that is still to come begins again.
    if (activities.SignIn.Week() > player.DayAt(clock.now * 1000))
        activities.SignIn.BeginWeek("", activities.SignIn.RewardScheme());
    player.Set(activities);
    player.SetCreation(activities.Register.GetRegisterTime());
}

/// Lets the chests of this week and later ones be earned, unless he has opened this week's already.
void ForgetChestAhead(Player& player, const Team* team, double now) {
    auto own = player.Get<TeamEtc>();
    const int week = TeamPvpBonusDataMgr::Inst()->WeekAt(now).number;
    if (own.currentBonusId <= week) return;
    const bool hadEarnedIt = team && TeamChest::At(*team, now).teamMemberKills.contains(player.Id());
    own.currentBonusId = hadEarnedIt ? week : week - 1;
    player.Set(own);
}

void CorrectTeam(Team& team, const ClockChange& clock) {
    team = ReadRecord<Team>(CorrectRecord<Team>(WriteRecord(team), clock));
    for (auto& [playerId, end] : team.barred) clock.CorrectEnd(end, Team::BarredFor);
}

/// Notes what a correction has changed, and that of earlier ones while the clock was even further ahead.
void Note(Player& player, const ClockChange& clock, const Json& former) {
    const Json& note = player.ClockNote();
    const Json from = note.IsNull() ? Json(clock.now + clock.ahead) : note["from"];
    player.SetClockNote(Json::Object{
        {"from", from}, {"to", clock.now}, {"moved", MovedTimes::Between(former, player.Values())}});
}

/// Undoes the last corrections when the clock goes forward again by as much as it had gone back: then it was
/// right before. Whoever was away for much longer than that has just been away.
void UndoNeedless(Players& players, Player& player) {
    constexpr double Tolerance = 120, LongestAbsence = 7 * 86400;
    const Json note = player.ClockNote();
    const double from = note["from"].Number().value_or(0), to = note["to"].Number().value_or(0);
    if (note.IsNull() || Now() < from - Tolerance) return;
    const double absence = player.SinceLastDeed() - (from - to);
    if (absence > -Tolerance && absence < LongestAbsence) {
        // If he was just away, he keeps the chests that he has earned since.
        if (Team* team = players.TeamOf(player)) TeamChest(*team).HandOverOld(player, Now());
        player.SetValues(MovedTimes::PutBack(player.Values(), note["moved"]));
    }
    player.SetClockNote({});
}

}  // namespace

void ClockCorrection::Apply(Players& players, Player& player) {
    const auto clock = player.ClockChangeSinceLastDeed();
    if (!clock) return UndoNeedless(players, player);
    // What he waits for stays corrected, or it would need its time again when he has just slept for as long.
    CorrectAll<BattleChestProfile, CommonTaskProfile, FreeChestProfile, PvpBonusPkgRecordMgr>(player, *clock);
    const Json former = MovedTimes::PutBack(player.Values(), player.ClockNote()["moved"]);
    CorrectAll<ActivityModeProfile, BlueprintGiftProfile, MapStatus, OAProfile, ReputationProfile, TeamHelp>(
        player, *clock);
    CorrectCard(player, *clock);
    CorrectOffers(player, *clock);
    CorrectActivities(player, *clock);
    ForgetChestAhead(player, players.TeamOf(player), clock->now);
    PaidEvents(player).Correct(clock->now);
    Boosts::Correct(player, *clock);
    Equipment::Correct(player, *clock);
    WorldMap::CorrectPackages(player, *clock);
    Speakers::CorrectBan(player, *clock);
    player.Correct(*clock);
    Note(player, *clock, former);
    if (Team* team = players.TeamOf(player)) CorrectTeam(*team, *clock);
}
