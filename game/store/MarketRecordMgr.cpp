/*
 * Keeps the market's current offers by key and tells how long they stay. ParseRecMarketItem fills
 * the list; purchases and refreshes are just requests to the server and leave it as it is.
 */
#include "game/store/MarketRecordMgr.h"

#include "game/common/DataUtil.h"
#include "game/player/LocalUserProfile.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"
#include "game/player/net/Client.h"

using namespace engine;

namespace {

constexpr const char* SMarketLastID = "MarketLastID";

}  // namespace

double MarketRecordMgr::MarketCurID() const { return UserProfile::Inst()->MarketCurID; }

double MarketRecordMgr::TimeLeft() const {
    // Offers that came at 1000000 have 6400 seconds left at 1080000.
    return MarketCurID() + Sustain - TimeManager::InstAC()->ServerTimeZoomNow();
}

bool MarketRecordMgr::MarketFreshed() const {
    // Both sides are compared as text, so UpdateMarketLastID must write the ID in the same form.
    return LocalUserProfile::Inst()->Prefs.GetString(SMarketLastID) != ToText(MarketCurID());
}

void MarketRecordMgr::UpdateMarketLastID() const {
    LocalUserProfile::Inst()->Prefs.SetString(SMarketLastID, ToText(MarketCurID()));
}

void MarketRecordMgr::ParseRecMarketItem(const Text& json) {
    _offers.clear();
    const Json record = DataUtil::ParseRecord(json);
    for (const auto& [key, values] : record.Members()) _offers[key] = MarketRecItem::Parse(key, values);
}

std::vector<MarketRecItem> MarketRecordMgr::getRecItemList() const {
    std::vector<MarketRecItem> offers;
    for (const auto& [key, offer] : _offers) offers.push_back(offer);
    return offers;
}

// The pointer leads into _offers, so don't keep it past the next ParseRecMarketItem, which clears
// them.
const MarketRecItem* MarketRecordMgr::GetMarketRecItem(const Text& itemID) const {
    const auto found = _offers.find(itemID);
    return found == _offers.end() ? nullptr : &found->second;
}

const MarketRecItem* MarketRecordMgr::GetMarketRecItem(SupplyBox_Market_Class type, const Text& id) const {
    // Has to match the form of MarketRecItem::Key, such as "Missile-M6".
    return GetMarketRecItem(Format("{0}-{1}", type, id));
}

void MarketRecordMgr::MarketPurchase(const Text& itemID) const {
    Client::Request("MarketPurchase", {itemID});
}
void MarketRecordMgr::MarketFresh() const { Client::RequestWithoutMask("MarketFresh"); }
