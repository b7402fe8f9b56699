#pragma once

#include "game/battle/net/RoomTable.h"
#include "game/common/Dictionaries.h"
#include "game/config/PlaneCategory.h"
#include "game/equipment/PremiumSnapshot.h"
#include "localserver/player/Player.h"

/// A plane for a battle against others, with its equipment.
struct BattlePlane {
    engine::Text Code;
    engine::Text Cannon;
    engine::Text Missile;
    int Level = 1;
    IntIntDictionary Technologies;
    std::vector<engine::Text> Equipment;
    std::vector<engine::Text> Strengthened;
    PremiumSnapshot Boosts;
    /// The stock of weapons that are not free; none when it is unlimited.
    std::optional<StringIntDictionary> Ammunition;
    // Compensates for a pilot who is no human.
    float ArmorFactor = 1;
    float DamageFactor = 1;

    /// The player's choice among his planes and weapons. `wishes` are his properties in the room, which his
    /// device has set. How good the plane is, the server knows itself. Where a category is needed, he can
    /// borrow a plane.
    static BattlePlane Of(const Player& player, const RoomProperties& wishes, PlaneCategory needed);

    /// The values from which devices create the plane, by CloudMsgKey.
    RoomTable Parameters() const;
};
