#pragma once

#include "game/common/Cost.h"
#include "game/config/PlaneCategory.h"

/// What a plane is best at. Its tree of technologies and the equipment that fits it follow from that.
enum class PlaneNature { Agility, Attack, Defense, Blance };

/// How players come by a plane.
enum class PlaneAvailableLimit {
    unlock,  // bought once its rule is met
    push,    // offered in the store
    gift,    // never sold
    time     // offered in the store from a date on
};

/// What a player needs before he may buy a plane.
enum class PlaneUnlockType { level, achi, boss, medal, medalC, medalB, medalA, medalS, date };

/// A plane of the catalogue.
struct PlaneEtcInfo {
    engine::Text ID;
    bool IsOpen = true;  // in the game, and not only planned
    int Ord = 0;         // in its category, in the hangar
    int PushOrd = 0;     // among the offers of the store
    PlaneCategory Category = PlaneCategory::C;
    PlaneNature Nature = PlaneNature::Blance;
    PlaneAvailableLimit AvailableLimt = PlaneAvailableLimit::unlock;
    PlaneUnlockType UnlockType = PlaneUnlockType::level;
    int UnlockArg = 0;  // the player's level, the level of the boss, or the medals
    ::Cost Cost = ::Cost::None;
    ::Cost AdvCost = ::Cost::None;  // for those who do not wait for their level
    float Scale = 0;                // how many times its price an offer is worth
    float TechPriceScale = 1;
    float EquipPriceScale = 1;  // of new levels too
    int GiveBlueprint = 0;      // with an offer
    float BpDropProb = 0;       // among the blueprints of its category
    int UnlockDateTime = 0;     // seconds since 1970-01-01 on the player's clocks

    bool IsPushPlane() const;
    bool IsAfterUnlockDate() const;
};
