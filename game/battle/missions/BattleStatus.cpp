/*
 * Names the keys under which a battle's status and its events are visited, and finds a victory
 * among the events. The values themselves decide which keys take part: an event's code picks its
 * pair, HasOtherPlayers the fields of a room or of one device.
 */
#include "game/battle/missions/BattleStatus.h"

#include <algorithm>

void BattleEvent::Fields(RecordFields& event) {
    event("e", Code);
    // Reads Code, so "e" has to be visited first. ShootDownPlayerPlane itself already belongs to
    // the second kind.
    if (Code < ShootDownPlayerPlane)
        event("t", Seconds)("m", Value);
    else
        event("p1", ShooterId)("p2", Worth);
}

bool BattleStatus::IsWon() const {
    return std::ranges::any_of(
        Events, [](const BattleEvent& event) { return event.Code == MissionResult && event.Value == 1; });
}

void BattleStatus::Fields(RecordFields& status) {
    status.Named("GameMode", GameMode)("MissionID", MissionID)("Seed", Seed)("Plane", Plane);
    status("Weapon", Weapons)("Events", Events)("Crit", CritHits)("GT", FightTime);
    status("Med", Medals)("DC", Losses)("#HasAnyOtherRealPlayer", HasOtherPlayers);
    // Tests whether a value is there, not which: a room without other real players holds false and
    // still takes this branch.
    if (HasOtherPlayers) {
        status.Named("ActMode", ActMode)("FB", IsFriendly)("Camp", Camp)("FKTM", HasLostTeammate);
        status("BlueScore", BlueScore)("RedScore", RedScore)("BlueMedal", BlueMedals)("RedMedal", RedMedals);
        status("#Win", Outcome)("Rep", Reputation);
    } else {
        status.Named("Terrain", Terrain)("Timestamp", ServerTimestamp)("Time", LocalStartTime);
        status("PosID", MapPosID)("TGRB", NeedsBonusPackage).Named("ResType", BaseResource);
    }
}
