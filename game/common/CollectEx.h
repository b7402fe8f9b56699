#pragma once

#include "game/ui/binding/Collection.h"

class CollectEx {
public:
    /// For filling a list again: the item at this index, or one new item at the end.
    template <class T>
    static T* GetOrAddItem(UIBinding::Collection<T>& collection, int index) {
        return UIBinding::UIBindingHelper::GetItem(index, collection);
    }
};
