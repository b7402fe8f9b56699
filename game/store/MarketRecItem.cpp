/*
 * Builds an offer of the market from its key and its JSON values, and lists the fields that
 * records use.
 */
#include "game/store/MarketRecItem.h"

#include "engine/data/Texts.h"

using namespace engine;

MarketRecItem MarketRecItem::Parse(const Text& key, const Json& values) {
    // "Missile-M6" gives the kind Missile and the objectID M6.
    const auto parts = Split(key, '-');
    MarketRecItem offer;
    if (parts.size() < 2 || !FromText(TypeOf<SupplyBox_Market_Class>(), &offer.mainClass, parts[0]))
        throw Error("\"" + key + "\" is no offer of the market");
    if (!values.Is<Json::Object>()) throw Error("the offer \"" + key + "\" has no values");
    offer.objectID = parts[1];
    // The offer already holds what the key says, and the values are read on top of it.
    return ReadRecord(values, offer);
}

void MarketRecItem::Fields(RecordFields& record) {
    record.Named("mainClass", mainClass)("objectID", objectID)("stock", stock)("amout", amout);
    record.Named("costType", costType)("cost", cost)("rec", rec);
}

Text MarketRecItem::ToString() const {
    return Format(
        "[MarketRecItem: mainClass={0}, objectID={1},stock={2}, amout={3},costType={4}, cost={5},rec={6}",
        mainClass, objectID, stock, amout, costType, cost, rec);
}
