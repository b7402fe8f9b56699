#pragma once

#include "engine/data/Json.h"
#include "game/config/GameMode.h"
#include "localserver/rooms/Lineup.h"

/// Writes the status that a room sends when its battle is over. BattleResultCalcSimulator reads it, on the
/// devices and on the server.
class ClosingStatus {
public:
    ClosingStatus(GameMode mode, bool isFriendly);

    void AddKill(const Fighter& shooter, const BattleUnit& victim);
    void AddFighter(const Fighter& fighter, float battleTime);
    engine::Json Write(int blueScore, int redScore) const;

private:
    engine::Json _status;
    engine::Json::List _events, _players;
};
