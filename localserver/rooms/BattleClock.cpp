/*
 * Adds up the battle's time from the room's updates and compares it, in milliseconds, with limits
 * read once from the room's properties. Devices are told the time after three quiet seconds at the
 * latest, as far as updates come. HasEnded also moves the battle into overtime.
 */
#include "localserver/rooms/BattleClock.h"

#include "game/battle/net/PlaneEventCode.h"
#include "game/battle/net/RoomPropertyKey.h"
#include "game/common/Extensions.h"

using Photon::PlaneEventCode;
using Photon::RoomPropertyKey;

BattleClock::BattleClock(IBattleRoom& room)
    : _room(room),
      _limit(Extensions::TryGet(room.Room().CustomProperties, RoomPropertyKey::MaxGameTime, 0)),
      _overtime(Extensions::TryGet(room.Room().CustomProperties, RoomPropertyKey::OvertimeTime, 0)) {}

void BattleClock::Update(float seconds) {
    constexpr float TellInterval = 3;
    _time += seconds;
    _quietTime += seconds;
    if (_quietTime >= TellInterval) Tell();
}

void BattleClock::Tell() {
    // A Tell from outside restarts the interval too; TellPlayer doesn't, since the others heard
    // nothing.
    _quietTime = 0;
    _room.Tell(PlaneEventCode::SyncTime, Milliseconds());
}
void BattleClock::TellPlayer(int actorNr) const {
    _room.TellPlayer(actorNr, PlaneEventCode::SyncTime, Milliseconds());
}

bool BattleClock::HasEnded(bool isTie) {
    // With a limit of 180000 and an overtime of 60000, a tie lasts until 240000, and a lead ends
    // it at once.
    if (_isInOvertime) return !isTie || Milliseconds() >= _limit + _overtime;
    if (!IsTimeOver()) return false;
    // Asking changes the state here. Later calls return above, so overtime is announced once.
    _isInOvertime = isTie && _overtime > 0;
    if (_isInOvertime) _room.Tell(PlaneEventCode::EnteringOvertime, {});
    return !_isInOvertime;
}
