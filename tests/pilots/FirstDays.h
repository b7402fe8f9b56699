#pragma once

#include "tests/pilots/DailyErrands.h"
#include "tests/pilots/HangarErrands.h"
#include "tests/pilots/MapErrands.h"

/// Plays a new player's first days: battles, and between them errands in the hangar and on the map.
class FirstDays {
public:
    explicit FirstDays(Newcomer::Beginning beginning) : _player(engine::Make<Newcomer>(beginning)) {}

    /// Plays for an hour, from the first flight on. Prints what the player has after each battle and each
    /// visit to the hangar.
    void LiveAnHour();
    /// Plays three times a day for twenty minutes, and prints a line for each time. Only Doctor Ghost's
    /// battles and the first mission are really flown, since a week has more than a hundred battles.
    void LiveAWeek();

private:
    void Learn();
    void VisitHangar();
    void VisitMap(const std::function<void()>& fight);
    void TellStep();
    void TellSession(int day, int hour);

    engine::Ref<Newcomer> _player;
    Diary _diary;
    DailyErrands _daily{*_player, _diary};
    HangarErrands _hangar{*_player, _diary};
    MapErrands _map{*_player, _diary};
};
