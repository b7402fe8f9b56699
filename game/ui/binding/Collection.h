#pragma once

#include <vector>

#include "game/ui/binding/ItemContext.h"

namespace UIBinding {

/// The items of a list, whatever their class. Listeners hear of a change before it is made.
class AnyCollection {
public:
    AnyCollection();
    AnyCollection(const AnyCollection&) = delete;
    AnyCollection& operator=(const AnyCollection&) = delete;
    virtual ~AnyCollection();

    engine::Event<int, ItemContext*> OnItemInsert;
    engine::Event<int> OnItemRemove;
    engine::Event<> OnItemsClear;
    /// During the event LastSelectedItem is still the one before.
    engine::Event<ItemContext*> OnItemSelect;
    engine::Ref<ItemContext> SelectedItem;
    engine::Ref<ItemContext> LastSelectedItem;

    const std::vector<engine::Ref<ItemContext>>& Items() const { return _items; }
    int ItemsCount() const { return static_cast<int>(_items.size()); }
    int Count() const { return ItemsCount(); }
    bool HasItems() const { return !_items.empty(); }
    /// None beyond the ends.
    ItemContext* GetBaseItem(int index) const;
    /// A new item at the end.
    virtual ItemContext* AddNew() = 0;

    /// Takes away the rest, after the first ones were filled again.
    void KeepFirst(int count);
    // Rather give the items that are there other values: views of rows come and go with these.
    void Remove(int index);
    void Clear();

    /// A tap on an item selects it too.
    void Select(ItemContext* context);

protected:
    void InsertBase(ItemContext* item, int position);

private:
    void Erase(int index);

    std::vector<engine::Ref<ItemContext>> _items;
    engine::Callable<void(ItemContext*)> _select;
};

/// A list that a page shows: `UIBinding::Collection<ShopRow> Rows;`
template <class T>
class Collection : public AnyCollection {
public:
    void Add(T* item) { Insert(item, ItemsCount()); }
    /// A place beyond the ends appends the item.
    void Insert(T* item, int position) { InsertBase(item, position); }
    using AnyCollection::Remove;
    void Remove(T* item) {
        for (int i = 0; i < ItemsCount(); ++i)
            if (GetItem(i) == item) return Remove(i);
    }
    T* GetItem(int index) const { return static_cast<T*>(GetBaseItem(index)); }
    T* AddNew() override {
        const auto item = engine::Make<T>();
        Add(item);
        return item;
    }
};

/// For filling a list again: the item at this index, or a new one at the end. KeepFirst ends it.
class UIBindingHelper {
public:
    template <class T>
    static T* GetItem(int index, Collection<T>& collection, bool* isCreate = nullptr) {
        const bool isNew = index >= collection.ItemsCount();
        if (isCreate) *isCreate = isNew;
        return isNew ? collection.AddNew() : collection.GetItem(index);
    }
};

}  // namespace UIBinding
