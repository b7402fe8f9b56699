/*
 * Gives the keys under which a room's closing status is visited, from the whole battle down to its
 * score and its players; IsCalledOff is left out and so does not travel.
 */
#include "game/battle/missions/ClosingStatus.h"

void ClosingPlayer::Fields(RecordFields& player) {
    player("id", Id)("ai", IsVirtual)("c", Camp)("an", ActorNr)("md", Medals).Named("act", ActMode);
    player("pln", Plane)("_w", Weapons)("_c", CritHits)("_t", FightTime)("rv", Reputation)("_dc", Losses);
    player("ms", MissionID)("left", HasLeft)("_tit", AwayTime);
}

void ClosingScore::Fields(RecordFields& score) { score("Blue", Blue)("Red", Red)("Win", Win); }

void ClosingStatus::Fields(RecordFields& status) {
    status.Named("GameMode", GameMode)("Random", Seed)("FB", IsFriendly);
    status("Events", Events)("Battle", Score)("Players", Players);
}
