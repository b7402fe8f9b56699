#pragma once

#include "tests/pilots/HangarErrands.h"
#include "tests/pilots/MapErrands.h"

/// A new player's time with the game: battles, and between them errands in the hangar and on the map.
class FirstDays {
public:
    /// Prints what he has after each battle and each visit to the hangar.
    void LiveAnHour();
    /// Three times a day, twenty minutes each. Prints a line for each time. Only its first battle is flown.
    void LiveAWeek();

private:
    void Fight(bool isFlown);
    void TellStep();
    void TellSession(int day, int hour);

    engine::Ref<Newcomer> _player = engine::Make<Newcomer>();
    Diary _diary;
    HangarErrands _hangar{*_player, _diary};
    MapErrands _map{*_player, _diary};
};
