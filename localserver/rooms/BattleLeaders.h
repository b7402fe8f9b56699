#pragma once

#include <memory>
#include <string>

#include "localserver/rooms/IBattleRoom.h"
#include "localserver/rooms/IRoomLeader.h"

/// Finds each room somebody who knows the rules of its battle.
class BattleLeaders {
public:
    /// The players' records are kept in the folder.
    explicit BattleLeaders(std::string playersFolder);

    std::unique_ptr<IRoomLeader> operator()(IBattleRoom& room) const;

private:
    std::string _playersFolder;
};
