#pragma once

#include "game/equipment/EquipmentRecordIndexDetail.h"
#include "game/hangar/hall/Han.h"
#include "game/ui/binding/ItemContext.h"

/// A type of equipment on a workshop page, for the plane in the hangar.
class BaseEquipment : public UIBinding::ItemContext {
public:
    EquipmentType equipType = EquipmentType::none;

    static engine::Text SelectedPlane() { return Han::Inst()->CurrentPlaneCode(); }
};
