#pragma once

#include "game/tasks/CommonTaskProfile.h"
#include "localserver/tasks/TaskType.h"

/// The player's daily tasks, one in each slot. They begin at a certain level. Times are in seconds.
class DailyTasks {
public:
    explicit DailyTasks(Player& player) : _player(player), _tasks(player.Get<CommonTaskProfile>()) {}

    /// Counts something that the player has done. Tasks that were due by then are drawn now, and it counts
    /// for them, too: he need not have seen them.
    void Count(const Deed& deed);

    // These are errors when it is not the time for them.

    /// Gives the reward. Returns the points for it.
    int Receive(const engine::Text& slot, double now);
    void Replace(const engine::Text& slot, const engine::Text& today);

private:
    void Draw(const engine::Text& slot);
    /// Whether any slot has this task.
    bool HasTask(const engine::Text& name) const;

    Player& _player;
    CommonTaskProfile _tasks;
};
