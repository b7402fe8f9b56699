/*
 * Adds up the time of the updates and tells the devices when 3 seconds have passed since it last
 * told all of them.
 */
#include "localserver/battle/rooms/BattleClock.h"

#include "game/battle/net/PlaneEventCode.h"

using Photon::PlaneEventCode;

void BattleClock::Update(float seconds) {
    constexpr float TellInterval = 3;
    _time += seconds;
    _quietTime += seconds;
    if (_quietTime >= TellInterval) Tell();
}

void BattleClock::Tell() {
    _quietTime = 0;
    _room.Tell(PlaneEventCode::SyncTime, Milliseconds());
}
// Leaves _quietTime alone, since the others hear nothing of this.
void BattleClock::TellPlayer(int actorNr) const {
    _room.TellPlayer(actorNr, PlaneEventCode::SyncTime, Milliseconds());
}

void BattleClock::BeginOvertime() {
    _isInOvertime = true;
    _room.Tell(PlaneEventCode::EnteringOvertime, {});
}
