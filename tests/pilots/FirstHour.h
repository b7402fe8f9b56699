#pragma once

#include "game/basemap/MapBuilding.h"
#include "tests/pilots/Newcomer.h"

/// What a new player does in his first hour: he takes bases, harvests what they make, and spends what he wins.
/// Prints what he has after each step.
class FirstHour {
public:
    void Live();

private:
    bool IsOver() const;
    void Tell(const engine::Text& what) const;

    // In the hangar
    void Spend();
    void BuyPlane();
    void BuyMissiles();
    void UpgradePlane();
    void LearnTechnologies();

    // On the map
    void Harvest();
    const MapBuilding_Common* ChooseEnemy() const;
    void Attack(const MapBuilding_Common& enemy);

    engine::Ref<Newcomer> _player = engine::Make<Newcomer>();
    int _fights = 0;
    int _wins = 0;
    /// He tries himself at others before he attacks a boss, at first and whenever he has lost.
    int _noBossUntil = 2;
};
