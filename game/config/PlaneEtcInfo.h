#pragma once

#include "game/common/Cost.h"
#include "game/config/PlaneCategory.h"

/// The strong side of a plane, which decides about its technologies and the equipment that fits.
enum class PlaneNature { Agility, Attack, Defense, Blance };

/// How players can get a plane.
enum class PlaneAvailableLimit {
    unlock,  // it can be bought when its condition is met
    push,    // the store offers it
    gift,    // it is never sold
    time     // the store offers it from a date on
};

/// The condition that a player has to meet before he can buy a plane.
enum class PlaneUnlockType { level, achi, boss, medal, medalC, medalB, medalA, medalS, date };

/// A plane in the catalogue.
struct PlaneEtcInfo {
    engine::Text ID;
    bool IsOpen = true;  // false for planes that are only planned
    int Ord = 0;         // the plane's order in its category, in the hangar
    int PushOrd = 0;     // the plane's order among the offers of the store
    PlaneCategory Category = PlaneCategory::C;
    PlaneNature Nature = PlaneNature::Blance;
    PlaneAvailableLimit AvailableLimt = PlaneAvailableLimit::unlock;
    PlaneUnlockType UnlockType = PlaneUnlockType::level;
    int UnlockArg = 0;  // the player's level, the level of the boss, or the number of medals
    ::Cost Cost = ::Cost::None;
    ::Cost AdvCost = ::Cost::None;  // the price for players who buy before they have the level
    float Scale = 0;                // how many times its price the offer is worth
    float TechPriceScale = 1;
    float EquipPriceScale = 1;  // multiplies prices of equipment and of new levels
    int GiveBlueprint = 0;      // blueprints that come with the store's offer
    // The weight with which the plane is drawn among the blueprints of its category.
    float BpDropProb = 0;
    int UnlockDateTime = 0;  // seconds since 1970-01-01, by the player's clock

    // Times are in seconds on the player's clock.

    bool IsPushPlane(double now = Now()) const;
    bool IsAfterUnlockDate(double now = Now()) const { return now > UnlockDateTime; }

private:
    static double Now();
};
