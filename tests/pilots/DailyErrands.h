#pragma once

#include "tests/pilots/Diary.h"
#include "tests/pilots/Newcomer.h"

/// Collects what waits for a player in the hangar: chests that can be opened, the rewards of daily tasks
/// and achievements, and the day's gifts. Diamonds are spent on more slots for chests.
class DailyErrands {
public:
    DailyErrands(Newcomer& player, Diary& diary) : _player(player), _diary(diary) {}
    void Run();

private:
    void OpenChests();
    void UnlockChest();
    void BuySlot();
    void TakeRewards();
    /// Taps a button that gives something; false when there is none. `what` is its name in the diary.
    bool Take(const char* button, const char* what);
    void TakeStars();
    void SeeContent();

    Newcomer& _player;
    Diary& _diary;
};
