/*
 * Adds up what the running festivals put on top of the store's packs. LoadConfig reads the
 * festivals, and each query compares them with the clock of the server's zone. Additions to
 * diamonds also depend on the player's record of first purchases, while those to gold are given
 * for as long as the festival runs.
 */
#include "game/store/offers/FestivalShopAddDataMgr.h"

#include <algorithm>

#include "game/common/TimeFormatter.h"
#include "game/config/ConfigTable.h"
#include "game/player/TimeManager.h"

using namespace engine;

namespace {

double TimeAtServer() { return TimeManager::InstAC()->ServerTimeAtServerTimeZoom(); }

}  // namespace

FestivalShopAddCfgItem FestivalShopAddDataMgr::GetShopAddition() const {
    return GetShopAddition(TimeAtServer(), *FirstPurchaseRecordMgr::Inst());
}

// Festivals that overlap are added pack by pack: gold lists of 10, 20 and of 5 give 15, 20, 0.
// Only the two lists of the result are filled; its id, tag and times keep their defaults.
FestivalShopAddCfgItem FestivalShopAddDataMgr::GetShopAddition(
    double now, const FirstPurchaseRecordMgr& purchases) const {
    FestivalShopAddCfgItem sum;
    // Both lists get their full length first, so that a festival may list fewer packs and callers
    // still find a 0 for the rest.
    sum.goldAdd.resize(GoldPacks);
    sum.diamondAdd.resize(DiamondPacks);
    for (const FestivalShopAddCfgItem& festival : _dataList) {
        if (!festival.IsActive(now)) continue;
        for (size_t pack = 0; pack < festival.goldAdd.size(); ++pack)
            sum.goldAdd[pack] += festival.goldAdd[pack];
        // First purchases are noted per festival, so a pack bought in one festival can still bring
        // the addition of another that runs at the same time.
        for (size_t pack = 0; pack < festival.diamondAdd.size(); ++pack)
            if (purchases.IsFirst(festival.id, static_cast<int>(pack)))
                sum.diamondAdd[pack] += festival.diamondAdd[pack];
    }
    return sum;
}

// The binding names all six members in the order of their declaration, so it must change with the
// struct. The result can be false during a festival, once the player has used up its additions to
// diamonds and it has none to gold.
bool FestivalShopAddDataMgr::HasShopAddition() const {
    const auto [id, tag, start, end, gold, diamonds] = GetShopAddition();
    const auto isSome = [](int amount) { return amount > 0; };
    return std::ranges::any_of(gold, isSome) || std::ranges::any_of(diamonds, isSome);
}

// Where festivals overlap, this names just the first in the table, although GetShopAddition sums
// them all.
Text FestivalShopAddDataMgr::GetCurrentHolidayName() const {
    const double now = TimeAtServer();
    const auto festival =
        std::ranges::find_if(_dataList, [now](const auto& item) { return item.IsActive(now); });
    return festival != _dataList.end() ? festival->tag : "";
}

void FestivalShopAddDataMgr::LoadConfig() {
    std::vector<FestivalShopAddCfgItem> festivals;
    ConfigTable("festivalShopAdd").ForEachRow([&](const ConfigRow& row) {
        // The row's number becomes the id by which the players' purchase records refer to the
        // festival, so a festival must keep its number.
        FestivalShopAddCfgItem festival{
            .id = row.Number(),
            .tag = row.Read<Text>("tag", ""),
            .startTime = TimeFormatter::DateTimeStrToSeconds(row.Read<Text>("start")),
            .endTime = TimeFormatter::DateTimeStrToSeconds(row.Read<Text>("end")),
        };
        if (row.Value().Contains("goldAdd")) festival.goldAdd = row.ReadList<int>("goldAdd");
        if (row.Value().Contains("diamondAdd")) festival.diamondAdd = row.ReadList<int>("diamondAdd");
        // GetShopAddition indexes its fixed-size sums by these lists, so longer ones must not get
        // through.
        if (festival.goldAdd.size() > GoldPacks) row.Fail("goldAdd", "there are not so many packs");
        if (festival.diamondAdd.size() > DiamondPacks) row.Fail("diamondAdd", "there are not so many packs");
        festivals.push_back(std::move(festival));
    });
    _dataList = std::move(festivals);
}
