#pragma once

#include "localserver/rooms/RoomServer.h"
#include "tests/pilots/Missions.h"

/// The same player in battles against others, with the server that has their rooms.
class Versus : public Missions {
public:
    /// He has fought so many battles before.
    Versus(int level, int formerBattles);

    /// Against those who come when nobody else does. Challenges have so many victories before.
    MissionReport Fight(GameMode mode, int victories = 0);

protected:
    void Step() override;

private:
    void WriteRecord(int formerBattles) const;

    const std::string _records;
    RoomServer _server;
};
