#pragma once

#include "game/config/DataMgrSingleton.h"
#include "game/store/offers/FirstPurchaseRecordMgr.h"

/// What the store's packs bring on top of their content, by the places of the packs.
struct FestivalShopAddCfgItem {
    int id = 0;
    engine::Text tag = "";
    // Seconds since 1970-01-01 on the clock of the server's zone.
    double startTime = 0;
    double endTime = 0;
    std::vector<int> goldAdd;
    std::vector<int> diamondAdd;

    bool IsActive(double now) const { return startTime < now && now < endTime; }
};

/// The additions to packs of gold and diamonds during festivals: "festivalShopAdd".
class FestivalShopAddDataMgr : public DataMgrSingleton<FestivalShopAddDataMgr> {
public:
    static constexpr int GoldPacks = 3, DiamondPacks = 6;

    /// What each pack brings this player on top now: 0 when no festival runs, or when he has had it.
    FestivalShopAddCfgItem GetShopAddition() const;
    FestivalShopAddCfgItem GetShopAddition(double now, const FirstPurchaseRecordMgr& purchases) const;
    bool HasShopAddition() const;  // for scripts
    /// The tag of the festival that runs now; empty when there is none. For scripts.
    engine::Text GetCurrentHolidayName() const;
    const std::vector<FestivalShopAddCfgItem>& GetFestivals() const { return _dataList; }

protected:
    void LoadConfig() override;

private:
    std::vector<FestivalShopAddCfgItem> _dataList;
};
