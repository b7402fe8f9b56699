#pragma once

#include "game/tasks/CommonTaskProfile.h"
#include "localserver/TaskType.h"

/// The player's daily tasks, one in each slot. He has them from a level on. Times are in seconds.
class DailyTasks {
public:
    explicit DailyTasks(Player& player) : _player(player), _tasks(player.Get<CommonTaskProfile>()) {}

    /// He has done something.
    void Count(const Deed& deed);

    // Errors when it is not the time for it.

    /// Answers how many points he gets.
    int Receive(const engine::Text& slot, double now);
    void DrawNext(const engine::Text& slot, double now);
    void Replace(const engine::Text& slot, const engine::Text& today);

private:
    void Draw(const engine::Text& slot);
    /// In any slot.
    bool HasTask(const engine::Text& name) const;

    Player& _player;
    CommonTaskProfile _tasks;
};
