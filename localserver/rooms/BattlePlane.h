#pragma once

#include "game/battle/net/RoomTable.h"
#include "game/common/Dictionaries.h"
#include "game/equipment/PremiumSnapshot.h"
#include "localserver/Player.h"

/// A plane as it goes into a battle against others.
struct BattlePlane {
    engine::Text Code;
    engine::Text Cannon;
    engine::Text Missile;
    int Level = 1;
    IntIntDictionary Technologies;
    std::vector<engine::Text> Equipment;
    std::vector<engine::Text> Strengthened;
    PremiumSnapshot Boosts;
    /// What it has of other weapons than the free ones; none when it never runs out.
    std::optional<StringIntDictionary> Ammunition;
    // What makes up for a pilot who is no human.
    float ArmorFactor = 1;
    float DamageFactor = 1;

    /// What the player's device wishes, in his properties in the room, chooses among what he has: how good
    /// that is, the server knows.
    static BattlePlane Of(const Player& player, const RoomProperties& wishes);

    /// What devices make it from, by CloudMsgKey.
    RoomTable Parameters() const;
};
