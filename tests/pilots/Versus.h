#pragma once

#include "localserver/battle/rooms/RoomServer.h"
#include "localserver/player/Player.h"
#include "tests/pilots/Missions.h"

/// The same player in battles that need a server for their rooms.
class Versus : public Missions {
public:
    /// `formerBattles` is how often he has fought before.
    Versus(int level, int formerBattles);
    /// For a stage against an enemy officer.
    Versus(GameMode event, int stage, bool isPrepared);

    /// Fights against virtual players, who come when nobody else does. In a challenge he has already won so
    /// many battles.
    MissionReport Fight(GameMode mode, int victories = 0);
    /// Fights the stage, which is for two, with a virtual player.
    MissionReport FightOfficer(GameMode event, int stage);

protected:
    void Step() override;
    /// What the server knows of him.
    Player Record() const;

private:
    void OpenServer(const engine::Json& record) const;

    const std::string _records;
    RoomServer _server;
};
