/*
 * Builds samples of the pages that sell things, each shown over the hangar. Most are reached as a
 * player would reach them: an item is made, set up with an offer and clicked, and the click
 * decides which page opens. The membership pages are opened directly, after the player has been
 * given a membership.
 */
#include "tests/pictures/MarketPages.h"

#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/player/ProfileMgr.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"
#include "game/store/VipProfile.h"
#include "game/store/pages/GoldItem.h"
#include "game/store/pages/MarketItem.h"
#include "game/store/pages/PopPage_BuyVip.h"
#include "game/store/pages/PopPage_VipInfo.h"
#include "game/ui/pages/PageMgr.h"
#include "tests/pictures/PlanePages.h"

using namespace engine;

namespace {

/// Opens the page for an offer of the market.
void Tap(const Text& key, const char* values) {
    // The key and the values together make the record of the offer. The values must be valid JSON,
    // as the result of the parse is dereferenced at once.
    const auto item = Make<MarketItem>();
    item->SetUp(MarketRecItem::Parse(key, *Json::Parse(values)));
    item->Click();
}

void TapRadar() { Tap("E-R_3", R"({"stock": 2, "amout": 1, "cost": 400, "costType": "diamond"})"); }

// The end is given in seconds and counted from the server's time: 200,000 seconds are 2 days, 7
// hours, 33 minutes and 20 seconds.
void BecomeVip() { ProfileMgr::VipProfile().LoadProfile(TimeManager::InstAC()->ServerTimestamp() + 200'000); }

}  // namespace

std::vector<Sample> MarketPages() {
    return {
        OverHangar("PopPage_BuyGoldPage",
                   [] {
                       const auto pack = Make<GoldItem>();
                       pack->SetUp("2", {.gold = 6600, .diamond = 120});
                       pack->Click();
                   }),
        OverHangar(
            "PopPage_MarketConfirmPage",
            [] { Tap("Missile-M6", R"({"stock": 3, "amout": 40, "cost": 11, "costType": "diamond"})"); }),
        OverHangar("PopPage_MarketConfirmPage-gift",
                   [] { Tap("X-CKey", R"({"stock": 1, "amout": 2, "costType": "diamond"})"); }),
        OverHangar(
            "PopPage_MarketBluePrintConfirmPage",
            [] { Tap("CAD-C02", R"({"stock": 10, "amout": 15, "cost": 72000, "costType": "gold"})"); }),
        OverHangar("PopPage_MarketEquipConfirmPage", TapRadar),
        OverHangar("PopPage_MarketEquipConfirmPage-bought",
                   [] {
                       TapRadar();
                       // Set before the broadcast, so that whoever handles the message finds the
                       // bought part here. The page itself is already open by then.
                       UserProfile::Inst()->MarketPurchaseEquip = "R_3_2_1_1";
                       Messenger::Broadcast(MessengerName::MSG_MarketPurchaseSuccess);
                   }),
        OverHangar("PopPage_BuyVip", [] { BecomeVip(), PageMgr::ShowPopPage<PopPage_BuyVip>(2); }),
        OverHangar("PopPage_VipInfo", [] { BecomeVip(), PageMgr::ShowPopPage<PopPage_VipInfo>(); }),
    };
}
