#pragma once

#include "game/battle/net/Unit.h"

/// What the room knows of a ground unit.
class EtcUnitAgent : public Photon::Unit {
protected:
    UnitHierarchyKeeper* CreateObject() override;
    engine::Ref<UnitBridge> CreateBridge(UnitHierarchyKeeper* keeper) const override;
};
