#pragma once

#include "game/common/Cost.h"
#include "game/common/RecordFields.h"
#include "game/equipment/EquipmentRecordIndexDetail.h"
#include "game/store/SupplyBoxObject.h"

/// An offer of the market, and how often the player has bought it.
struct MarketRecItem {
    SupplyBox_Market_Class mainClass = SupplyBox_Market_Class::None;
    /// What is sold: a CostType, a weapon's or plane's code, "CKey", or equipment such as "E_2".
    engine::Text objectID;
    int stock = 0;  // how often it can be bought
    int amout = 0;  // how much of it each purchase brings
    CostType costType = CostType::none;
    int cost = 0;  // of the first purchase; 0 for gifts
    int rec = 0;   // the purchases until now

    /// Reads an offer by its key, such as "Missile-M6", and its values. A key without a kind of goods is an
    /// error.
    static MarketRecItem Parse(const engine::Text& key, const engine::Json& values);
    void Fields(RecordFields& record);

    engine::Text Key() const { return engine::Format("{0}-{1}", mainClass, objectID); }
    int Left() const { return stock - rec; }
    bool OverSale() const { return rec >= stock; }
    bool IsGift() const { return cost == 0; }
    /// Each purchase costs more than the one before.
    Cost NextPrice() const { return {costType, cost * (rec + 1)}; }

    /// The type and level of the equipment that is sold. What else it has is drawn with each purchase.
    EquipmentRecordIndexDetail Equipment() const {
        return EquipmentRecordIndexDetail::DissectToDetail(objectID + "_0_0_0");
    }

    engine::Text ToString() const;
    friend bool operator==(const MarketRecItem&, const MarketRecItem&) = default;
};
