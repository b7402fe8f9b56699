#pragma once

#include "tests/pilots/Diary.h"
#include "tests/pilots/Newcomer.h"

/// Collects what activities and bulletins have for a player, whenever a badge says that there is something.
class ActivityErrands {
public:
    ActivityErrands(Newcomer& player, Diary& diary) : _player(player), _diary(diary) {}
    void Run();

private:
    void LookThrough(const char* tab, const std::function<void()>& takeRewards);
    void TakeRewards();
    void TakeBulletin();

    Newcomer& _player;
    Diary& _diary;
};
