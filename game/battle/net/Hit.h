#pragma once

#include <optional>

#include "game/battle/net/RoomTable.h"
#include "game/battle/units/UnitKinds.h"
#include "game/common/GameEvent.h"

class UnitManager;

namespace MessengerName {

/// A unit was hit: `Hit::Read` says by whom, with what, and how badly.
inline constexpr GameEvent<RoomTable> MSG_UnitDecreaseHP{"UnitDecreaseHP"};

}  // namespace MessengerName

/// A hit: what has hurt which unit, and how much. Devices, the room's server and scripts tell each other of
/// it as a RoomTable, which lacks what is absent here.
struct Hit {
    int ActorNr = 0;  // of the unit that was hit
    ::DamageSource DamageSource = ::DamageSource::Unknown;
    float Damage = 0;
    int AttackerActorNr = 0;  // 0 when a unit has crashed by itself

    std::optional<float> ClientTime;          // seconds since the game's start
    std::optional<engine::Vector3> Position;  // of the unit that was hit
    std::optional<engine::Vector3> Rotation;

    // Bullets and missiles

    std::optional<engine::Text> WeaponName;
    std::optional<int> FireId;  // with the attacker it identifies the shot
    std::optional<float> ColliderSize;

    std::optional<float> CannonSparkInterval;
    std::optional<float> CannonHotTime;
    std::optional<float> CannonColdTime;

    std::optional<float> X2Damage;  // how many times the usual damage
    std::optional<float> TargetInitDistance;
    std::optional<engine::Vector3> MissileForward;
    std::optional<engine::Vector3> TargetForward;

    // Balloon bombs

    std::optional<int> Grade;

    // Crashes, which the server must not miss

    std::optional<int> DieCount;  // how often the plane was lost before
    std::optional<int> UniqueIndex;
    std::optional<bool> NeedResponse;

    // What came of it: only who applies the damage knows that

    std::optional<bool> Deadly;
    std::optional<int> KillCount;  // of the unit that shot it down

    /// A hit on this unit, here and now.
    static Hit On(const UnitManager& unit);
    /// Reads a hit. One that names no unit is an error, and so is a value of another type.
    static Hit Read(const RoomTable& table);

    /// Writes the hit over what the table says, and keeps what only scripts know.
    const RoomTable& WriteTo(RoomTable& table) const;
    RoomTable Table() const;
};
