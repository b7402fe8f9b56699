#pragma once

#include "localserver/battle/rooms/RoomServer.h"
#include "tests/pilots/Newcomer.h"

/// A player who comes for months. He also meets others, so there is a server for the rooms of battles.
class Regular : public Newcomer {
public:
    /// Begins with what he had in the evening of this day, or as a new player on day 0.
    Regular(int evening, const engine::DateTime& firstDay);

protected:
    void AwaitOthers() override;

private:
    RoomServer _rooms;
};
