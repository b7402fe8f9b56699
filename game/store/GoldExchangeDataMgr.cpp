/*
 * Reads the store's gold packs from their table.
 */
#include "game/store/GoldExchangeDataMgr.h"

#include "game/config/ConfigTable.h"

void GoldExchangeDataMgr::LoadConfig() {
    Packs packs;
    ConfigTable("goldExchangeData").ForEachRow([&](const ConfigRow& row) {
        packs[row.Name()] = {.gold = row.Read<int>("Gold"),
                             .diamond = row.Read<int>("Diamond"),
                             .index = row.Read<int>("index")};
    });
    // Replacing the map at the end keeps the old packs if reading throws.
    _packs = std::move(packs);
}
