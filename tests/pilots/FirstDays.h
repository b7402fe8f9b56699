#pragma once

#include "tests/pilots/DailyErrands.h"
#include "tests/pilots/HangarErrands.h"
#include "tests/pilots/MapErrands.h"

/// A new player's time with the game: battles, and between them errands in the hangar and on the map.
class FirstDays {
public:
    /// Prints what he has after each battle and each visit to the hangar.
    void LiveAnHour();
    /// Three times a day, twenty minutes each. Prints a line for each time. Only Doctor Ghost and the first
    /// mission are flown, as a week has more than a hundred battles.
    void LiveAWeek();

private:
    void VisitHangar();
    void VisitMap(const std::function<void()>& fight);
    void TellStep();
    void TellSession(int day, int hour);

    engine::Ref<Newcomer> _player = engine::Make<Newcomer>();
    Diary _diary;
    DailyErrands _daily{*_player, _diary};
    HangarErrands _hangar{*_player, _diary};
    MapErrands _map{*_player, _diary};
};
