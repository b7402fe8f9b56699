#pragma once

#include <vector>

#include "engine/core/Shared.h"
#include "engine/core/Text.h"

namespace IAP {

enum class IAPType { Diamond, NewPlayerGift, MonthlyCard, HolidayGift, PlaneGift, TeamGift, None };

enum class IAPResType { plane, blueprint, missile, cannon, chest, diamond, gold, redPackets };

/// One kind of goods in a product. Which of the values beside the amount count depends on the kind.
struct IAPRes {
    IAP::IAPResType IAPResType = IAPResType::diamond;
    int Amount = 0;
    engine::Text WeaponId = "";  // of missiles and cannons: "M2"
    engine::Text Plane = "";     // of planes and blueprints
    int ChestId = 0;
    int Diamond = 0;  // for all the red packets together
};

/// Something that is sold for real money, with everything in it.
class IAPProduct : public engine::Shared {
public:
    IAP::IAPType IAPType = IAPType::None;
    /// The store's id for it; empty when this build's store doesn't sell it.
    engine::Text productId = "";
    engine::Text primaryKey = "";
    /// What players read. The store knows it in their currency.
    engine::Text price = "";
    float price_CNY = 0;
    float price_USD = 0;
    /// Its place among the products of its kind.
    int index = 0;
    /// How many times the usual amount for this money it gives.
    float scale = 1;

    const std::vector<IAPRes>& GetIAPResAsList() const { return _res; }
    /// None when the product doesn't hold any.
    const IAPRes* GetIAPRes(IAP::IAPResType type) const;
    int Amount(IAP::IAPResType type) const;
    void AddRes(IAPRes res) { _res.push_back(std::move(res)); }

private:
    std::vector<IAPRes> _res;
};

}  // namespace IAP
