#pragma once

#include "engine/scene/Component.h"
#include "game/battle/net/UnitBridge.h"
#include "game/battle/net/UnitGameData.h"
#include "game/battle/units/Coord.h"

namespace Photon {

/// What the room knows of a unit. It stays when the unit dies.
class Unit : public engine::Component {
public:
    engine::Ref<UnitGameData> GameData;
    /// Leads to the unit in the scene; none as long as there is no such unit.
    engine::Ref<UnitBridge> Bridge;
    int ActorNr = 0;
    engine::Text UserId;
    float HP = 0;
    int KillCount = 0;
    int DieCount = 0;
    ::Coord Coord;
    int LifeCount = 0;
    int TotalLifeCount = 0;
    /// The newest value of everything that the room has told of the unit.
    RoomTable UnitData;

    bool IsAlive() const { return HP > 0; }
    ::Camp Camp() const { return GameData ? GameData->Camp : ::Camp::Null; }
    ::PhotonUnitType UnitType() const {
        return GameData ? GameData->PhotonUnitType : ::PhotonUnitType::Player;
    }
    /// Whether the unit needs an object in the scene. A dead one that will be revived does, too.
    bool NeedCreateObj() const { return GameData && (HP > 0 || LifeCount > 1); }
    bool IsMyself() const;
    /// Whether another device drives the unit.
    bool IsMirror() const;
    /// Whether the number is not a player's.
    static bool IsVirtual(int actorNr);
    /// The player whose device drives the unit.
    static int DriverNr(int actorNr);
    static bool IsDrivenHere(int actorNr);
    /// The kind of unit that the computer drives; None for a player.
    ::SpecificType SpecificType() const;
    bool IsGroundUnit() const {
        return SpecificType() >= ::SpecificType::BalloonBomb && SpecificType() <= ::SpecificType::RadarUnit;
    }

    void UpdateUnitData(const RoomTable& data);
    virtual void UpdateCoreData();
    virtual void CannonFire(const RoomTable& shot);
    virtual void MissileFire(const RoomTable& shot);

protected:
    /// Creates the unit from its UnitData. None when that is not possible.
    virtual UnitHierarchyKeeper* CreateObject() = 0;
    virtual engine::Ref<UnitBridge> CreateBridge(UnitHierarchyKeeper* keeper) const = 0;

private:
    /// Brings the unit into the scene, once that is ready.
    engine::Routine InitBoot();

    int _coreDataSequence = 0;
};

}  // namespace Photon
