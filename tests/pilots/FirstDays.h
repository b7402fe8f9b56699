#pragma once

#include "tests/pilots/ActivityErrands.h"
#include "tests/pilots/DailyErrands.h"
#include "tests/pilots/HangarErrands.h"
#include "tests/pilots/MapErrands.h"
#include "tests/pilots/OthersErrands.h"
#include "tests/pilots/StoreErrands.h"

/// Plays a new player's first days: battles, and between them errands in the hangar, in the store and on the
/// map.
class FirstDays {
public:
    /// When he plays, every day.
    struct Habit {
        std::vector<int> hours{8, 13, 20};
        int minutes = 20;
        /// Whether he really flies against Doctor Ghost, and his first mission each time. Otherwise he leaves
        /// the Doctor alone.
        bool flies = true;
        bool meetsOthers = false;
    };

    explicit FirstDays(engine::Ref<Newcomer> player, bool pays = false)
        : _player(std::move(player)), _store(*_player, _diary, pays) {}

    /// Plays for an hour, from the first flight on. Prints what the player has after each battle and each
    /// visit to the hangar.
    void LiveAnHour();
    /// Plays three times a day for twenty minutes, and prints a line for each time. Only Doctor Ghost's
    /// battles and the first mission are really flown, since a week has more than a hundred battles.
    void LiveAWeek();
    /// The same for so many days, but returns a line for each: what he has then. It begins with his name.
    engine::Text SaveUp(int days, const engine::Text& name);
    /// Plays for so many days, and returns a line for each source: what it brought him a day. It begins with
    /// his name.
    engine::Text Earn(int days, const Habit& habit, const engine::Text& name);

    /// Goes on from one day to another. In the folder he keeps his files of each evening, and what he had
    /// then.
    void LiveOn(int from, int to, const Habit& habit, const std::string& folder);

private:
    void Play(int from, int to, const Habit& habit, const std::function<void(int day, int hour)>& tell);
    void Learn();
    engine::Json Evening(int day);
    void MeetOthers(int day);
    void VisitHangar();
    void VisitMap(const std::function<void()>& fight);
    void TellStep();
    void TellSession(int day, int hour);

    engine::Ref<Newcomer> _player;
    Diary _diary;
    StoreErrands _store;
    ActivityErrands _activities{*_player, _diary};
    DailyErrands _daily{*_player, _diary};
    HangarErrands _hangar{*_player, _diary};
    MapErrands _map{*_player, _diary};
    OthersErrands _others{*_player, _diary};
};
