#pragma once

#include "game/battle/net/PlaneAgent.h"

/// What the room knows of a plane that the computer flies.
class NPCPlaneAgent : public PlaneAgent {
public:
    void UpdateUnitData(const RoomTable& data) override;

protected:
    UnitHierarchyKeeper* CreateObject() override;
};
