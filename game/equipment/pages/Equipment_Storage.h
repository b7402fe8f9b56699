#pragma once

#include "game/equipment/pages/EquipItem.h"
#include "game/ui/binding/Collection.h"
#include "game/ui/pages/AbstractMode.h"

class Equipment_StorageModel : public AbstractMode {
public:
    UIBinding::Collection<OwnEquipItem> OwnEquipItemList;
    UIBinding::BoolProperty IsEmpty;

    /// By type, level and effect, the strongest last.
    void Refresh();
};

/// All equipment that is in no plane.
class Equipment_Storage : public PageWith<Equipment_StorageModel> {
protected:
    void OnBringIn() override;
};
