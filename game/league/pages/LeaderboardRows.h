#pragma once

#include <vector>

#include "game/ui/binding/Collection.h"

/// Fills the rows of a ranking: `show(row, entry, place)` for each entry, whose places begin at 0. Inactive
/// rows separate the first ten and the first fifty from the others.
template <class Row, class Entry, class Show>
void ShowRanking(UIBinding::Collection<Row>& rows, const std::vector<Entry>& entries, const Show& show) {
    int row = 0, place = 0;
    for (const Entry& entry : entries) {
        if (place == 10 || place == 50) UIBinding::UIBindingHelper::GetItem(row++, rows)->Active = false;
        show(*UIBinding::UIBindingHelper::GetItem(row++, rows), entry, place++);
    }
    rows.KeepFirst(row);
}
