#pragma once

#include "game/common/Threshold.h"
#include "game/config/GameMode.h"
#include "game/hangar/PlaneAttrCalc.h"

/// Reckons how strong the player is with one of his planes, so that he meets his equals. In duels agility
/// counts for more than in battles of teams.
class MatchFactorCalc {
public:
    /// The strength grows with the player's medals and with the stage: his wins so far in a challenge. 0 for
    /// battles without opponents, and for challenges that all play with the same plane.
    static float GetMatchFactor(const engine::Text& plane, GameMode gameMode, int medal, int stage);

    /// How strong a plane is as the player has built it. Weapons, boosts and unfinished improvements don't
    /// count, since they change often.
    static float CombatPower(const engine::Text& plane, GameMode gameMode);

    /// How agile a plane is, boosts included.
    static float GetCurrentAgility(const engine::Text& plane);
    /// How agile an opponent may be in a duel. The more medals the player has, the narrower it is.
    static Threshold GetAgilityThreshold(float agility, int medal);

    // The parts of the combat power. Those of weapons are for the weapon that is set.
    static float GetAgilityFactor(const PlaneAttrCalc& plane, GameMode gameMode);
    static float GetAttackFactor(PlaneAttrCalc plane, GameMode gameMode);
    static float GetMissileFactor(const PlaneAttrCalc& plane, GameMode gameMode);
    static float GetCannonFactor(const PlaneAttrCalc& plane, GameMode gameMode);
    static float GetDefenceFactor(const PlaneAttrCalc& plane, GameMode gameMode);
};
