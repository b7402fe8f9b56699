#pragma once

#include "engine/core/FindOr.h"
#include "game/common/RecordFields.h"

/// Which gifts the player has taken in the last festival.
class IAPFestivalGiftProfile {
public:
    static constexpr const char* ProfileKey = "IAPFestivalGift";
    /// The name of the gift that costs nothing. Those for sale have the indices of their products.
    static constexpr const char* FreeGift = "f";

    /// {"id": 101, "record": {"f": 1, "2": 1}}
    void Fields(RecordFields& record) { record("id", festivalId)("record", profileData); }

    bool CanBuy(int festival, const engine::Text& gift) const {
        return festival != festivalId || FindOr(profileData, gift, 0) != 1;
    }
    void Take(int festival, const engine::Text& gift) {
        if (std::exchange(festivalId, festival) != festival) profileData.clear();
        profileData[gift] = 1;
    }

private:
    int festivalId = -1;
    std::map<engine::Text, int> profileData;
};
