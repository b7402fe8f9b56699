#pragma once

#include <functional>
#include <ranges>
#include <vector>

#include "game/ui/binding/ItemContext.h"

namespace UIBinding {

/// The items of a list, whatever their class. Listeners are called before a change is made.
class AnyCollection {
public:
    AnyCollection();
    AnyCollection(const AnyCollection&) = delete;
    AnyCollection& operator=(const AnyCollection&) = delete;
    virtual ~AnyCollection();

    engine::Event<int, ItemContext*> OnItemInsert;
    engine::Event<int> OnItemRemove;
    engine::Event<> OnItemsClear;
    /// During this event LastSelectedItem is still the previous one.
    engine::Event<ItemContext*> OnItemSelect;
    engine::Ref<ItemContext> SelectedItem;
    engine::Ref<ItemContext> LastSelectedItem;

    const std::vector<engine::Ref<ItemContext>>& Items() const { return _items; }
    int ItemsCount() const { return static_cast<int>(_items.size()); }
    int Count() const { return ItemsCount(); }
    bool HasItems() const { return !_items.empty(); }
    /// None for an index beyond the ends.
    ItemContext* GetBaseItem(int index) const;
    /// Adds a new item at the end.
    virtual ItemContext* AddNew() = 0;

    /// Keeps the first items and removes the others.
    void KeepFirst(int count);
    // It is cheaper to give the existing items other values, since each item that comes or goes brings or
    // takes a row.
    void Remove(int index);
    void Clear();

    /// Selects an item, as a tap on its row does.
    void Select(ItemContext* context);

protected:
    void InsertBase(ItemContext* item, int position);

private:
    void Erase(int index);

    std::vector<engine::Ref<ItemContext>> _items;
    engine::Callable<void(ItemContext*)> _select;
};

template <class T>
class Collection;

/// For lists that are not filled at once; see Collection::Fill.
class UIBindingHelper {
public:
    /// The item at an index, or a new one at the end.
    template <class T>
    static T* GetItem(int index, Collection<T>& collection, bool* isCreate = nullptr) {
        const bool isNew = index >= collection.ItemsCount();
        if (isCreate) *isCreate = isNew;
        return isNew ? collection.AddNew() : collection.GetItem(index);
    }
};

/// A list that a page shows: `UIBinding::Collection<ShopRow> Rows;`
template <class T>
class Collection : public AnyCollection {
public:
    /// Shows these values and no others: `Rows.Fill(offers, &ShopRow::Show)`, or with a function that takes
    /// an item and its value. Items stay, with their rows, and only as many come or go as are too few or too
    /// many.
    template <std::ranges::input_range Values, class Show>
    void Fill(Values&& values, const Show& show) {
        int count = 0;
        for (auto&& value : values) std::invoke(show, *UIBindingHelper::GetItem(count++, *this), value);
        KeepFirst(count);
    }
    /// The same for a number of items, each with its index as the value.
    template <class Show>
    void Fill(int count, const Show& show) {
        Fill(std::views::iota(0, count), show);
    }

    void Add(T* item) { Insert(item, ItemsCount()); }
    /// An index beyond the ends appends the item.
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

}  // namespace UIBinding
