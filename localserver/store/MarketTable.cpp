/*
 * Reads the marketData table, whose outer rows become places and whose inner rows become the
 * choices in them.
 */
#include "localserver/store/MarketTable.h"

#include <limits>

#include "game/config/ConfigTable.h"

void MarketTable::LoadConfig() {
    std::vector<Place> places;
    ConfigTable("marketData").ForEachRow([&](const ConfigRow& place) {
        Place& choices = places.emplace_back();
        place.ForEachRow([&](const ConfigRow& row) {
            // Without "from" and "to" an offer has no limit above level 0.
            choices.push_back({MarketRecItem::Parse(row.Name(), row.Value()), row.Read("from", 0),
                               row.Read("to", std::numeric_limits<int>::max())});
        });
    });
    _places = std::move(places);
}
