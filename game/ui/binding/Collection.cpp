/*
 * Keeps the items of a list and tells listeners about changes to it. Every inserted item gets the
 * same _select callback, so that a click on it reaches Select, and the callback is taken off when
 * the item leaves.
 */
#include "game/ui/binding/Collection.h"

#include "engine/core/Log.h"

namespace UIBinding {

AnyCollection::AnyCollection() : _select([this](ItemContext* item) { Select(item); }) {}

AnyCollection::~AnyCollection() {
    // The callback points to this collection, and items may outlive it.
    for (const auto& item : _items)
        if (item.Last()) item.Last()->OnItemClick.Remove(_select);
}

ItemContext* AnyCollection::GetBaseItem(int index) const {
    return index >= 0 && index < ItemsCount() ? _items[index].Last() : nullptr;
}

void AnyCollection::InsertBase(ItemContext* item, int position) {
    // With three items, the positions -1 and 7 both become 3, which appends.
    if (position < 0 || position > ItemsCount()) position = ItemsCount();
    item->OnItemClick.Add(_select);
    item->PositionIndex = position;
    OnItemInsert.Invoke(position, item);
    _items.insert(_items.begin() + position, item);
}

void AnyCollection::KeepFirst(int count) {
    // Going backwards keeps the remaining indexes valid: keeping 2 of 5 erases 4, 3 and 2.
    for (int i = ItemsCount() - 1; i >= count; --i) Erase(i);
}

void AnyCollection::Remove(int index) {
    engine::Log::Warning("Remove Method is Not recommended ");
    Erase(index);
}

void AnyCollection::Erase(int index) {
    ItemContext* item = GetBaseItem(index);
    if (!item) return;
    item->OnItemClick.Remove(_select);
    OnItemRemove.Invoke(index);
    _items.erase(_items.begin() + index);
}

void AnyCollection::Clear() {
    engine::Log::Warning("Clear Method is Not recommended ");
    OnItemsClear.Invoke();
    for (const auto& item : _items) item.Last()->OnItemClick.Remove(_select);
    _items.clear();
}

void AnyCollection::Select(ItemContext* context) {
    // Selecting the same item again raises no event.
    if (SelectedItem == context) return;
    SelectedItem = context;
    OnItemSelect.Invoke(context);
    LastSelectedItem = context;
}

}  // namespace UIBinding
