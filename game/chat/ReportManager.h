#pragma once

#include <vector>

#include "game/player/PlayerRecord.h"

/// Reports players to the game server, and blocks them: their messages are not shown in the world chat of
/// this device any more.
class ReportManager : public PlayerRecord<ReportManager> {
public:
    /// Reads whom the player has blocked on this device.
    void LoadLocalBlockList();
    void Report(int id);
    void Block(int id);
    bool InBlockList(int id) const;

private:
    std::vector<int> _blockList;
    std::vector<int> _reportList;  // since the game was started
};
