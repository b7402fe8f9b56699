#pragma once

#include "game/ui/binding/Property.h"

namespace UIBinding {

/// The model of one row of a list.
class ItemContext : public engine::Shared {
public:
    engine::Event<ItemContext*> OnItemClick;
    /// The index at which the item was inserted into its collection.
    int PositionIndex = 0;

    /// Runs when the row is tapped: it selects the item in its collection, then calls Click.
    void ClickItem();
    virtual void Click() {}
};

}  // namespace UIBinding
