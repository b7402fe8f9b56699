/*
 * Lists the spare pieces of one type whose nature matches the plane in the hangar. For a plane
 * that the player doesn't own, the list stays empty and HasNone is true.
 */
#include "game/equipment/pages/ComponentTypeItem.h"

#include "game/config/PlaneEtcInfoMgr.h"
#include "game/equipment/EquipRecordMgr.h"
#include "game/equipment/EquipmentDataMgr.h"
#include "game/hangar/PlaneRecordMgr.h"

using namespace engine;

void ComponentTypeItem::SetUp(EquipmentType type) {
    equipType = type;
    const Text plane = SelectedPlane();
    const PlaneNature nature = PlaneEtcInfoMgr::Inst()->GetPlaneNature(plane);
    int count = 0;
    if (PlaneRecordMgr::Inst()->IsPlaneOwned(plane))
        for (const Text& piece : EquipRecordMgr::Inst()->GetSpareEquipList(type)) {
            const auto detail = EquipmentRecordIndexDetail::DissectToDetail(piece);
            // The count goes up for matching pieces alone, so the list has no gaps: if the first
            // and third of three match, they take items 0 and 1.
            if (EquipmentDataMgr::IsNatureMatch(detail.nature, nature))
                GetOrAddInstallEquip(count++)->SetUp(piece, detail);
        }
    // Items left from a longer list are hidden and kept for reuse.
    for (int i = count; i < OwnEquip.Count(); ++i) OwnEquip.GetItem(i)->DeActive();
    HasNone = count == 0;
}

InstallEquipItem* ComponentTypeItem::GetOrAddInstallEquip(int index) {
    return UIBinding::UIBindingHelper::GetItem(index, OwnEquip);
}
