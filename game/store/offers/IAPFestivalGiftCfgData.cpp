/*
 * Loads the festivals with their gifts and finds the one that is open at a given moment, by
 * default on the trusted clock of the client.
 */
#include "game/store/offers/IAPFestivalGiftCfgData.h"

#include <algorithm>

#include "game/common/DataUtil.h"
#include "game/player/TimeManager.h"

using namespace engine;

const FestivalGift* IAPFestivalGiftCfgData::GetActiveFestivalGift() const {
    return GetActiveFestivalGift(TimeManager::InstAC()->ClientTrustyNowTime());
}

// The first open row wins. The pointer leads into the loaded list and ends with the next
// LoadConfig.
const FestivalGift* IAPFestivalGiftCfgData::GetActiveFestivalGift(const DateTime& now) const {
    const auto gift =
        std::ranges::find_if(_festivals, [&](const FestivalGift& item) { return item.IsOpen(now); });
    return gift != _festivals.end() ? &*gift : nullptr;
}

void IAPFestivalGiftCfgData::LoadConfig() {
    std::vector<FestivalGift> festivals;
    ConfigTable("iapFestivalGift").ForEachRow([&](const ConfigRow& row) {
        FestivalGift festival;
        festival.Read(row);
        // Set after Read, so that the row's number is what remains as the id.
        festival.id = row.Number();
        festival.hasFreeGift = row.Read<int>("f") != 0;
        // The places are joined by underscores: "0_2" offers the gifts at 0 and 2.
        festival.IAPGift = DataUtil::ParseIntList(row.Read<Text>("g"), '_');
        festivals.push_back(std::move(festival));
    });
    _festivals = std::move(festivals);
}
