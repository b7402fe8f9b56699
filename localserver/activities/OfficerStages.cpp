/*
 * Guards the officer battles: one check for joining, by medals, and one for fighting, by period,
 * which also picks the mission. Both only read the player's record.
 */
#include "localserver/activities/OfficerStages.h"

#include "engine/core/Error.h"
#include "engine/data/Format.h"
#include "game/activities/ActivityModeProfile.h"
#include "game/config/UtilArgs.h"
#include "localserver/league/Seasons.h"

using namespace engine;

void OfficerStages::RequireInvitation(const Player& player, GameMode officer) {
    const UtilArgs& limits = *UtilArgs::Inst();
    // Any officer other than ColSato is measured by the limit for LtGenVictor.
    const int medals = officer == GameMode::ColSato ? limits.UnlockColSato : limits.UnlockLtGenVictor;
    if (Seasons::MostMedals(player) < medals)
        throw Error(Format("{0} invites nobody who has never had {1} medals", officer, medals));
}

const OfficerMissionLevelData& OfficerStages::Next(const Player& player, GameMode mode, double seconds,
                                                   bool hasFought) {
    auto events = player.Get<ActivityModeProfile>();
    const OfficerProfile& officer = *FindOfficer(events, mode);
    const DateTime now = player.OnHisClock(seconds * 1000);
    int restTime = 0;
    const bool isOpen = officer.Period() == officer.Rules().CalcOpenStatus(now, restTime);
    // If he joined period 1 and period 2 is open now, isOpen is false; he gets on only if he has
    // fought and the deferring period still runs.
    const bool isInTime = isOpen || (hasFought && officer.GetDeferringPeriod(now) > 0);
    if (!officer.IsJoined() || !isInTime)
        throw Error("the player has not joined the battles against " + officer.EventName());
    return *officer.NextMission();
}
