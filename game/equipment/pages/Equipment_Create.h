#pragma once

#include "game/equipment/pages/EquipmentItem.h"
#include "game/ui/binding/Collection.h"
#include "game/ui/pages/AbstractMode.h"

class Equipment_CreateModel : public AbstractMode {
public:
    // From common to epic.
    UIBinding::Collection<EquipmentItem> Engine;
    UIBinding::Collection<EquipmentItem> Armor;
    UIBinding::Collection<EquipmentItem> Crane;
    UIBinding::Collection<EquipmentItem> Radar;

    void OnCreated() override;
    void Refresh();
    void ShowInfoPage();
};

/// What the laboratory can make, and what it costs.
class Equipment_Create : public PageWith<Equipment_CreateModel> {
protected:
    void OnBringIn() override;
};
