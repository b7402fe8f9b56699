#pragma once

#include "game/ui/binding/Property.h"

namespace UIBinding {

/// The model of one row of a list.
class ItemContext : public engine::Shared {
public:
    engine::Event<ItemContext*> OnItemClick;
    /// Where it was inserted into its collection.
    int PositionIndex = 0;

    /// What a tap on the row does: it selects the item in its collection, then calls Click.
    void ClickItem();
    virtual void Click() {}
};

}  // namespace UIBinding
