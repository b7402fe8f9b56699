/*
 * Builds the four lists of pieces that can be made and keeps their prices current. OnCreated adds
 * the items once; later refreshes update them in place.
 */
#include "game/equipment/pages/Equipment_Create.h"

#include "game/common/MessengerName.h"
#include "game/equipment/pages/PopPage_EquipmentIntroPage.h"
#include "game/ui/pages/PageMgr.h"

void Equipment_CreateModel::OnCreated() {
    // Going through the rarities on the outside gives each list the same order, from common to
    // epic.
    for (const auto rarity : {EquipmentRarity::Common, EquipmentRarity::Rare, EquipmentRarity::Epic}) {
        Engine.AddNew()->SetUp(EquipmentType::engine, rarity);
        Armor.AddNew()->SetUp(EquipmentType::armor, rarity);
        Crane.AddNew()->SetUp(EquipmentType::crane, rarity);
        Radar.AddNew()->SetUp(EquipmentType::radar, rarity);
    }
}

void Equipment_CreateModel::Refresh() {
    for (const auto* items : {&Engine, &Armor, &Crane, &Radar})
        for (int i = 0; i < items->Count(); ++i) items->GetItem(i)->Refresh();
}

void Equipment_CreateModel::ShowInfoPage() { PageMgr::ShowPopPage<PopPage_EquipmentIntroPage>(); }

void Equipment_Create::OnBringIn() {
    StandardModel()->Refresh();
    // A changed profile can mean more or less money, which decides the colour of the prices.
    Listen(MessengerName::MSG_UserProfileUpdate, &Equipment_CreateModel::Refresh);
}
