#pragma once

#include "game/equipment/EquipmentRecordIndexDetail.h"
#include "game/hangar/hall/Han.h"
#include "game/ui/binding/ItemContext.h"

/// What the workshop shows of one type of equipment, for the plane that stands in the hangar.
class BaseEquipment : public UIBinding::ItemContext {
public:
    EquipmentType equipType = EquipmentType::none;

    static engine::Text SelectedPlane() { return Han::Inst()->CurrentPlaneCode(); }
};
