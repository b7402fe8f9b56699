#pragma once

#include "tests/pilots/Diary.h"
#include "tests/pilots/Newcomer.h"

/// Fights against other players, who are virtual here, and takes part in the map's events: officers of the
/// enemy, cups and challenges. All of these battles are really flown.
class OthersErrands {
public:
    OthersErrands(Newcomer& player, Diary& diary) : _player(player), _diary(diary) {}

    /// Fights once against others, each time in the next of the ways that are open to him. He is in the
    /// hangar.
    void Fight();
    /// Goes to the next event on the map that has something for him. He is on the map.
    void VisitEvent();
    /// Joins the event of this page, and begins its next battle. False when there is none to fight. He is on
    /// the map.
    bool BeginEvent(std::string_view page);

private:
    void ChoosePlane(std::string_view event);
    /// Flies until the battle's end, and comes back.
    void Fly(const engine::Text& battle);

    Newcomer& _player;
    Diary& _diary;
    size_t _fights = 0, _events = 0;
};
