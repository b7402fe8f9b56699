#pragma once

#include "game/basemap/MapBuilding.h"
#include "tests/pilots/Newcomer.h"

/// What a new player does in his first hour: he takes bases, harvests what they make, and spends what he
/// wins. Prints what he has after each battle and each visit to the hangar.
class FirstHour {
public:
    void Live();

private:
    bool IsOver() const;
    /// What he has done since the last time, and what he has now.
    void Tell();

    // In the hangar
    void Spend();
    void BuyPlane();
    void Arm(const char* slot, const engine::Text& weapon, int few);
    void UpgradePlane();
    void LearnTechnologies();

    // On the map
    void PickUpPackages();
    void Harvest();
    const MapBuilding_Common* ChooseEnemy() const;
    void Attack(const MapBuilding_Common& enemy);

    engine::Ref<Newcomer> _player = engine::Make<Newcomer>();
    std::vector<engine::Text> _deeds;
    int _fights = 0;
    int _wins = 0;
    /// He tries himself at others before he attacks a boss, at first and whenever he has lost.
    int _noBossUntil = 2;
};
