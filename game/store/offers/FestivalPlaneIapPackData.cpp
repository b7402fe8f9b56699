/*
 * Loads the periods in which planes are sold for real money and finds the one that contains a
 * given moment.
 */
#include "game/store/offers/FestivalPlaneIapPackData.h"

#include <algorithm>

#include "game/config/ConfigTable.h"
#include "game/player/TimeManager.h"

using namespace engine;

const FestivalPlaneIapPackItem* FestivalPlaneIapPackData::GetCurrentPushPack() const {
    return GetActiveFestivalPlaneIapPackItem(TimeManager::InstAC()->ClientTrustyNowTime());
}

// Both ends of a period are exclusive, and the first row wins where periods overlap. The pointer
// leads into the loaded list, so it must not be kept across LoadConfig.
const FestivalPlaneIapPackItem* FestivalPlaneIapPackData::GetActiveFestivalPlaneIapPackItem(
    const DateTime& now) const {
    const auto pack = std::ranges::find_if(_dataList, [&](const FestivalPlaneIapPackItem& item) {
        return item.startTime < now && now < item.endTime;
    });
    return pack != _dataList.end() ? &*pack : nullptr;
}

void FestivalPlaneIapPackData::LoadConfig() {
    std::vector<FestivalPlaneIapPackItem> packs;
    ConfigTable("festivalPlaneIapPack").ForEachRow([&](const ConfigRow& row) {
        const auto start = DateTime::Parse(row.Read<Text>("date"));
        if (!start) row.Fail("date", "no date");
        // The end is derived from a length in hours: a start at midnight with a "sustain" of 36
        // ends at noon on the following day.
        packs.push_back({.productId = row.Read<int>("productId"),
                         .plane = row.Read<Text>("plane"),
                         .startTime = *start,
                         .endTime = start->AddHours(row.Read<float>("sustain"))});
    });
    _dataList = std::move(packs);
}
