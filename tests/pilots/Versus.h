#pragma once

#include "localserver/rooms/RoomServer.h"
#include "tests/pilots/Missions.h"

/// The same player in battles against others, with a server for their rooms.
class Versus : public Missions {
public:
    /// `formerBattles` is how often he has fought before.
    Versus(int level, int formerBattles);

    /// Fights against virtual players, who come when nobody else does. In a challenge he has already won so
    /// many battles.
    MissionReport Fight(GameMode mode, int victories = 0);

protected:
    void Step() override;

private:
    void WriteRecord(int formerBattles) const;

    const std::string _records;
    RoomServer _server;
};
