/*
 * Splits the index of a piece at its underscores and fills a typed record from the parts.
 */
#include "game/equipment/EquipmentRecordIndexDetail.h"

#include "engine/core/Log.h"
#include "engine/data/Texts.h"
#include "game/common/ValueConversion.h"
#include "game/equipment/EquipmentDataMgr.h"

using namespace engine;

EquipmentRecordIndexDetail EquipmentRecordIndexDetail::DissectToDetail(const Text& equipmentIndex) {
    EquipmentRecordIndexDetail detail;
    detail.fullIdx = equipmentIndex;
    // The parts are read in order, so a failure leaves the earlier fields filled and the later
    // ones at their defaults. Only isValid tells whether the whole index was read.
    detail.isValid = Contain([&] {
        const auto parts = Split(equipmentIndex, '_');
        if (parts.size() < 5) throw Error("\"" + equipmentIndex.Str() + "\" is no piece of equipment");
        detail.code = parts[0];
        detail.level = NumberIn<int>(parts[1]);
        detail.idxInLevel = NumberIn<int>(parts[2]);
        detail.effectIdx = NumberIn<int>(parts[3]);
        detail.nature = static_cast<EquipmentNature>(NumberIn<int>(parts[4]));
        detail.equipType = EquipmentDataMgr::GetEquipmentType(detail.code);
    });
    return detail;
}
