#pragma once

#include "game/basemap/MapBuilding.h"
#include "tests/pilots/Chances.h"
#include "tests/pilots/Diary.h"
#include "tests/pilots/Newcomer.h"

/// Does what a new player would do on the world map: he picks up packages, collects from his bases, and
/// attacks the boss, or otherwise an enemy of the highest level.
class MapErrands {
public:
    MapErrands(Newcomer& player, Diary& diary) : _player(player), _diary(diary) {}
    void Gather();
    /// Attacks an enemy. A battle that is not really flown ends as it mostly would with his plane.
    void Attack(bool isFlown);
    /// Fights the battle against this enemy, which begins just now.
    void Fight(const MapBuilding_Common& enemy);
    /// Fights Doctor Ghost if that is possible now.
    void AttackDrGhost();

private:
    void PickUpPackages();
    void Harvest();
    MapBuilding_Common* ChooseEnemy() const;
    void Fly(const engine::Text& enemy);
    void Reckon(const MapBuilding_Common& enemy);
    void Note(const MapBuilding_Common& enemy, const engine::Text& name);
    void ReturnToMap();

    Newcomer& _player;
    Diary& _diary;
    const Chances _chances;
    /// He fights others before he attacks a boss, at first and after each defeat.
    int _noBossUntil = 2;
};
