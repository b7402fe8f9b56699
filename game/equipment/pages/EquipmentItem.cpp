/*
 * Shows one type and rarity that can be made, with its price and the best effect it can reach.
 * SetUp stores the pair once, and Refresh derives everything else from it, so Refresh can run
 * again whenever the player's money changes. A tap opens the confirmation popup if the storage has
 * room.
 */
#include "game/equipment/pages/EquipmentItem.h"

#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/equipment/EquipRecordMgr.h"
#include "game/equipment/EquipmentDataMgr.h"
#include "game/equipment/EquipmentSynthesizeMgr.h"
#include "game/equipment/pages/PopPage_EquipmentPage.h"
#include "game/equipment/popups/PopPage_CreateEquipConfirmPage.h"
#include "game/store/CostHelper.h"
#include "game/ui/pages/PageMgr.h"

using namespace engine;

namespace {

// Looks at the last index of each effect at this level and keeps the highest value. With 3
// variants of an effect, it asks for idxInLevel 2. This relies on the data listing the variants of
// an effect from weak to strong. Effects count from 1, variants from 0.
float BestValue(EquipmentType type, int level) {
    const EquipmentDataMgr& data = *EquipmentDataMgr::Inst();
    float best = 0;
    for (int effect = 1; effect <= data.CountOfEffects(type); ++effect)
        best = std::max(best,
                        data.GetEquipmentAttrValue({.equipType = type,
                                                    .level = level,
                                                    .idxInLevel = data.CountOfLevel(type, level, effect) - 1,
                                                    .effectIdx = effect}));
    return best;
}

}  // namespace

void EquipmentItem::SetUp(EquipmentType type, EquipmentRarity rarity) {
    equipmentType = type;
    equipmentRarity = rarity;
    Refresh();
}

void EquipmentItem::Refresh() {
    const Cost price = Price();
    EquipmentIcon = UIDataUtils::GetEquipmentIcon(equipmentType, Level(), 0);
    LocalAngle = UIDataUtils::GetEquipmentIconAngle(equipmentType);
    EquipmentLevel = LocalizeUtils::GetEquipmentName(equipmentType, Level());
    EquipmentPriceIcon = UIDataUtils::GetCostSprite(price.costType);
    EquipmentPriceValue = price.costValue;
    // The colour depends on what the player owns at this moment, so it is outdated after any
    // purchase until the next Refresh.
    EquipmentPriceColor =
        CostHelper::IsMoneyEnough(price) ? UIDataUtils::WHITE_TXT_COLOR : UIDataUtils::RED_TXT_COLOR;
    BKG = UIDataUtils::GetEquipmentRarityBKG(equipmentRarity);
    Ability = equipmentRarity == EquipmentRarity::Epic;
    Best = BestValue(equipmentType, Level());
}

Cost EquipmentItem::Price() const { return EquipmentSynthesizeMgr::Inst()->GetPrice(equipmentType, Level()); }

void EquipmentItem::OnTapCreateEquipItem() {
    // Checked before the popup opens, since a new piece would have no place to go.
    if (EquipRecordMgr::Inst()->IsStorageFull())
        return PopPage_EquipmentPage::ShowStorageFull("CannotCreate");
    PageMgr::ShowPopPage<PopPage_CreateEquipConfirmPage>(Price(), equipmentType, equipmentRarity);
}
