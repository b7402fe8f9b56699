#pragma once

#include "tests/pilots/Diary.h"
#include "tests/pilots/Newcomer.h"

/// What waits for a player in the hangar: chests whose time has come, the rewards of his daily tasks, and the
/// day's gifts. With his diamonds he buys room for more chests.
class DailyErrands {
public:
    DailyErrands(Newcomer& player, Diary& diary) : _player(player), _diary(diary) {}
    void Run();

private:
    void OpenChests();
    void UnlockChest();
    void BuySlot();
    void TakeRewards();
    /// False when there is none. `What` is how the diary calls it.
    bool Take(const char* button, const char* what);
    void SeeContent();

    Newcomer& _player;
    Diary& _diary;
};
