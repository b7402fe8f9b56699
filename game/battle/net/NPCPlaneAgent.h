#pragma once

#include "game/battle/net/PlaneAgent.h"

/// What the room knows of a plane that the computer flies.
class NPCPlaneAgent : public PlaneAgent {
protected:
    UnitHierarchyKeeper* CreateObject() override;
};
