#pragma once

#include <vector>

#include "engine/data/DateTime.h"
#include "game/config/ICfgData.h"

/// A time in which the store sells a plane for real money. On the player's clock.
struct FestivalPlaneIapPackItem {
    int productId = 0;  // its last two digits are the product's place among those of this kind
    engine::Text plane = "";
    engine::DateTime startTime;
    engine::DateTime endTime;

    int Place() const { return productId % 100; }
};

/// When the store sells which plane for real money: "festivalPlaneIapPack".
class FestivalPlaneIapPackData : public ICfgData {
public:
    /// None while none is for sale.
    const FestivalPlaneIapPackItem* GetCurrentPushPack() const;
    const FestivalPlaneIapPackItem* GetActiveFestivalPlaneIapPackItem(const engine::DateTime& now) const;

    void LoadConfig() override;

private:
    std::vector<FestivalPlaneIapPackItem> _dataList;
};
