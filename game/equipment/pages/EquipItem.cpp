/*
 * Turns a dissected equipment record into the texts, icons and background that the item classes
 * share. Derived classes call SetUp first and then add or replace values.
 */
#include "game/equipment/pages/EquipItem.h"

#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/equipment/popups/PopPage_RecycleEquipPage.h"
#include "game/ui/pages/PageMgr.h"

using namespace engine;

void EquipItem::SetUp(const Text& index, const EquipmentRecordIndexDetail& detail) {
    equipType = detail.equipType;
    EquipIdx = index;
    EquipmentName = LocalizeUtils::GetEquipmentName(detail);
    Attr = LocalizeUtils::GetEquipmentEffect(detail);
    Icon = UIDataUtils::GetEquipmentIcon(detail);
    IconLocalAngle = UIDataUtils::GetEquipmentIconAngle(detail.equipType);
    EquippedBKG = UIDataUtils::GetEquipmentBgSprite2(detail.level);
    const Text nature = UIDataUtils::GetEquipmentNatureIcon(detail.nature);
    // Without a nature icon, the old NatureIcon value stays but is hidden.
    NatureIconActive = !nature.IsEmpty();
    if (NatureIconActive) NatureIcon = nature;
    // Items are reused after DeActive, so they must be shown again here.
    Active = true;
}

void OwnEquipItem::OnTapOwnEquip() { PageMgr::ShowPopPage<PopPage_RecycleEquipPage>(EquipIdx.Value); }
