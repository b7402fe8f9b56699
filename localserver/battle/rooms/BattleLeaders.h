#pragma once

#include <memory>
#include <string>

#include "localserver/battle/rooms/IBattleRoom.h"
#include "localserver/battle/rooms/IRoomLeader.h"

/// Creates the leader of each room, by the rules of its battle.
class BattleLeaders {
public:
    /// The folder has the players' records.
    explicit BattleLeaders(std::string playersFolder);

    std::unique_ptr<IRoomLeader> operator()(IBattleRoom& room) const;

private:
    std::string _playersFolder;
};
