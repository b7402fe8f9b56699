#pragma once

#include "game/battle/pilots/AIPlaneHierarchyKeeper.h"
#include "game/battle/units/Coord.h"
#include "game/battle/units/PlayerPlaneHierarchyKeeper.h"

/// Creates the units of a battle from a table by CloudMsgKey that describes them, and adds to the table what
/// it decides itself. When there is no template for a unit, the answer is none, and the log says so.
class UnitObjectCreator {
public:
    /// Creates the plane of this device's player.
    static UnitHierarchyKeeper* CreateLocalPlayer(RoomTable& parameters);
    /// Creates another player's plane.
    static UnitHierarchyKeeper* CreateMirrorPlayer(RoomTable& parameters);
    /// Creates the plane of a player whose place the computer takes.
    static UnitHierarchyKeeper* CreateVirtualPlayer(RoomTable& parameters);

    /// Creates any other unit.
    static UnitHierarchyKeeper* CreateUnit(RoomTable& parameters);
    static UnitHierarchyKeeper* CreateNpcPlane(RoomTable& parameters);
    static UnitHierarchyKeeper* CreatEtcUnit(RoomTable& parameters);
    static UnitHierarchyKeeper* CreatePilotless(RoomTable& parameters);

    static PlayerPlaneHierarchyKeeper* InstantiatePlayerPlane(const engine::Text& planeCode,
                                                              const engine::Text& cannonName,
                                                              const engine::Text& missileName,
                                                              const Coord& coord);
    static AIPlaneHierarchyKeeper* InstantiateAIPlane(const engine::Text& planeCode,
                                                      SpecificType specificType,
                                                      const engine::Text& cannonName,
                                                      const engine::Text& missileName, const Coord& coord);
};
