#pragma once

#include "game/battle/pilots/AIPlaneHierarchyKeeper.h"
#include "game/battle/units/Coord.h"
#include "game/battle/units/PlayerPlaneHierarchyKeeper.h"

/// Brings units into the battle. What they are is said in a table by CloudMsgKey, to which this adds what
/// follows from the way a unit is made. None, with a word in the log, when there is no template for it.
class UnitObjectCreator {
public:
    /// The plane of this device's player.
    static UnitHierarchyKeeper* CreateLocalPlayer(RoomTable& parameters);
    /// Another player's plane.
    static UnitHierarchyKeeper* CreateMirrorPlayer(RoomTable& parameters);
    /// That of a player whose place the computer takes.
    static UnitHierarchyKeeper* CreateVirtualPlayer(RoomTable& parameters);

    /// Any other unit.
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
