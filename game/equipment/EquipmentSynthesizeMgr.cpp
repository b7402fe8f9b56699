/*
 * Loads the equipment prices from a table and looks them up by type and level. LoadConfig stores
 * the rows under their names, and Find builds the same form of key from a type's letter and a
 * level. Installing and removing also depend on the plane, so those two prices are scaled after
 * the lookup.
 */
#include "game/equipment/EquipmentSynthesizeMgr.h"

#include "engine/core/FindOr.h"
#include "engine/data/Texts.h"
#include "game/common/DataUtil.h"
#include "game/common/ValueConversion.h"
#include "game/config/ConfigTable.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/equipment/EquipmentDataMgr.h"

using namespace engine;

namespace {

// A plane without an entry gets Cost::None, not the unscaled price.
Cost ForPlane(const Text& planeCode, const Cost& price) {
    const PlaneEtcInfo* plane = PlaneEtcInfoMgr::Inst()->GetPlaneEtcInfo(planeCode);
    return plane ? price.Scaled(plane->EquipPriceScale) : Cost::None;
}

/// Reads a duration: "0:30" means 30 minutes.
int ReadSeconds(const ConfigRow& row) {
    // "0:30" splits into "0" and "30", and 30 * 60 gives 1800 seconds.
    const auto parts = Split(row.Read<Text>("tm"), ':');
    if (parts.size() < 2) row.Fail("tm", "has no minutes");
    return NumberIn<int>(parts[1]) * 60;
}

}  // namespace

void EquipmentSynthesizeMgr::LoadConfig() {
    _items.clear();
    ConfigTable("equipmentSynthesize").ForEachRow([this](const ConfigRow& row) {
        const auto cost = [&row](const char* column) {
            return DataUtil::ParseCost(row.Read<Text>(column), ':');
        };
        // The values must follow the order of Item's fields: "from" becomes the price and "to" the
        // reclaim.
        _items[row.Name()] = {cost("from"), cost("to"),  cost("ins"),
                              cost("un"),   cost("sth"), ReadSeconds(row)};
    });
}

EquipmentSynthesizeMgr::Item EquipmentSynthesizeMgr::Find(EquipmentType type, int level) const {
    return FindOr(_items, Format("{0}_{1}", EquipmentDataMgr::GetEquipmentCode(type), level), {});
}

Cost EquipmentSynthesizeMgr::GetInstallPrice(const Text& planeCode, EquipmentType type, int level) const {
    return ForPlane(planeCode, Find(type, level).install);
}
Cost EquipmentSynthesizeMgr::GetUninstalPrice(const Text& planeCode, EquipmentType type, int level) const {
    return ForPlane(planeCode, Find(type, level).uninstall);
}
