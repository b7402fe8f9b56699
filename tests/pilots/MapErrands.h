#pragma once

#include "game/basemap/MapBuilding.h"
#include "tests/pilots/Diary.h"
#include "tests/pilots/Newcomer.h"

/// What a new player does on the world map: he picks up what lies there, harvests what his bases make, and
/// attacks: a boss whenever there is one, else those of the highest level.
class MapErrands {
public:
    MapErrands(Newcomer& player, Diary& diary) : _player(player), _diary(diary) {}
    void Gather();
    /// Doctor Ghost's page comes up by itself when it is new, or has a chest for him.
    void HearNews();
    /// A battle that is not flown is won nine times of ten, and takes as long as most.
    void Attack(bool isFlown);
    /// If he may just now.
    void AttackDrGhost();

private:
    void PickUpPackages();
    void Harvest();
    const MapBuilding_Common& ChooseEnemy() const;
    void Fly(const engine::Text& enemy);
    void Decide(const engine::Text& enemy);
    void ReturnToMap();

    Newcomer& _player;
    Diary& _diary;
    /// He tries himself at others before he attacks a boss, at first and whenever he has lost.
    int _noBossUntil = 2;
};
