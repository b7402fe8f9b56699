#pragma once

#include <span>

#include "game/config/GameMode.h"

/// What is known of a mission of the world map before it begins, whatever its level.
struct MissionFacts {
    GameMode mode;
    int number;              // on the map: "4_12" is a Map_Blitz of level 12
    const char* icon;        // none for bosses: theirs depends on where they are
    const char* experience;  // how much it brings: a row of expSource.json
    const char* entrance;    // where its enemies come from: a row of AI in BirthPointData.asset
    bool hasMarks;           // whether the player has to find the marked ones among the enemies
    bool reportsGold;        // whether the statistics tell what it brings

    static std::span<const MissionFacts> All();
    /// None for modes that are no missions of the map.
    static const MissionFacts* Find(GameMode mode);
};
