#pragma once

#include "game/activities/BasicActivityCfgPeriod.h"
#include "game/config/ICfgData.h"

/// The gifts that the store offers during a festival.
struct FestivalGift : BasicActivityCfgPeriod {
    std::vector<int> IAPGift;  // those for sale, by their places among the products of this kind
    bool hasFreeGift = false;
};

/// When the store offers which festival gifts: "iapFestivalGift".
class IAPFestivalGiftCfgData : public ICfgData {
public:
    bool IsFestival() const { return GetActiveFestivalGift(); }  // for scripts
    /// None while no festival runs.
    const FestivalGift* GetActiveFestivalGift() const;
    const FestivalGift* GetActiveFestivalGift(const engine::DateTime& now) const;
    const std::vector<FestivalGift>& GetFestivals() const { return _festivals; }

    void LoadConfig() override;

private:
    std::vector<FestivalGift> _festivals;
};
