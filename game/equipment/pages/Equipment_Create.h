#pragma once

#include "game/equipment/pages/EquipmentItem.h"
#include "game/ui/binding/Collection.h"
#include "game/ui/pages/AbstractMode.h"

class Equipment_CreateModel : public AbstractMode {
public:
    // Each list goes from common to epic.
    UIBinding::Collection<EquipmentItem> Engine;
    UIBinding::Collection<EquipmentItem> Armor;
    UIBinding::Collection<EquipmentItem> Crane;
    UIBinding::Collection<EquipmentItem> Radar;

    void OnCreated() override;
    void Refresh();
    void ShowInfoPage();
};

/// The tab of the laboratory that shows what can be made, and the prices.
class Equipment_Create : public PageWith<Equipment_CreateModel> {
protected:
    void OnBringIn() override;
};
