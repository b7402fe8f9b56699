#pragma once

#include "localserver/TaskType.h"

/// The player's daily tasks, one in each slot. They begin at a certain level. Times are in seconds.
class DailyTasks {
public:
    explicit DailyTasks(Player& player) : _player(player) {}

    /// Counts something that the player has done.
    void Count(const Deed& deed);

    // These are errors when it is not the time for them.

    /// Gives the reward. Returns the points for it.
    int Receive(const engine::Text& slot, double now);
    void DrawNext(const engine::Text& slot, double now);
    void Replace(const engine::Text& slot, const engine::Text& today);

private:
    const engine::Json& At(const engine::Text& slot) const { return _player["CommonTask"]["slot"][slot]; }
    void Set(const engine::Text& slot, engine::Json task);
    void Draw(const engine::Text& slot);
    /// Whether any slot has this task.
    bool HasTask(const engine::Text& name) const;

    Player& _player;
};
