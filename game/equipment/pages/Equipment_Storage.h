#pragma once

#include "game/equipment/pages/EquipItem.h"
#include "game/ui/binding/Collection.h"
#include "game/ui/pages/AbstractMode.h"

class Equipment_StorageModel : public AbstractMode {
public:
    UIBinding::Collection<OwnEquipItem> OwnEquipItemList;
    UIBinding::BoolProperty IsEmpty;

    /// Lists the pieces by type, level and effect, with the strongest at the end.
    void Refresh();
};

/// The tab of the laboratory that shows all equipment in the storage.
class Equipment_Storage : public PageWith<Equipment_StorageModel> {
protected:
    void OnBringIn() override;
};
