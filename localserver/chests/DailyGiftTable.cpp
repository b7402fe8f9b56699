/*
 * Loads lists of gifts by level and finds the list of the highest level that a player has reached.
 */
#include "localserver/chests/DailyGiftTable.h"

#include "game/common/DataUtil.h"
#include "game/config/ConfigTable.h"

using namespace engine;

std::vector<Text> DailyGiftTable::GiftsFor(int level) const {
    // With stages 1 and 5, level 4 finds 5 and steps back to 1. Level 0 finds the first stage, has
    // nothing before it and gets no gifts.
    const auto next = _gifts.upper_bound(level);
    return next == _gifts.begin() ? std::vector<Text>() : std::prev(next)->second;
}

void DailyGiftTable::LoadConfig() {
    std::map<int, std::vector<Text>> gifts;
    ConfigTable("freeChestCfgData").ForEachRow("gifts", [&](const ConfigRow& row) {
        gifts[row.Number()] = DataUtil::ParseStringList(row.Value().ToText(), ',');
    });
    _gifts = std::move(gifts);
}
