/*
 * Walks through the design tables of the store and compares them with one another: products with
 * the planes, weapons and chests they contain, festivals with their gifts and additions, and
 * prices with the usual cost of the same thing. The fixture loads the tables and the language
 * first, since every check reads them. A TableCheck gathers the mistakes of a whole table, so one
 * run shows them all and not just the first. At the end its list must be empty, and in most tests
 * the log too.
 */
#include <gmock/gmock.h>

#include "game/chests/ChestCfgData.h"
#include "game/common/LanguageManager.h"
#include "game/common/assets/ABManager.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/ConfigTable.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/config/UtilArgs.h"
#include "game/equipment/EquipmentSynthesizeMgr.h"
#include "game/player/TimeManager.h"
#include "game/settings/LocalizeUtils.h"
#include "game/store/CostHelper.h"
#include "game/store/GoldExchangeDataMgr.h"
#include "game/store/MarketRecItem.h"
#include "game/store/VipCfgData.h"
#include "game/store/iap/IAPProductManager.h"
#include "game/store/offers/FestivalPlaneIapPackData.h"
#include "game/store/offers/FestivalShopAddDataMgr.h"
#include "game/store/offers/IAPFestivalGiftCfgData.h"
#include "game/weapons/WeaponPriceMgr.h"
#include "game/weapons/WeaponPropertyMgr.h"
#include "tests/game/TableCheck.h"
#include "tests/game/TablesFixture.h"

// What the store sells: each product can be named, paid and delivered.

using namespace engine;
using namespace IAP;
using testing::IsEmpty;

namespace {

struct StoreTablesTest : TablesFixture {
    StoreTablesTest() {
        GameFramework::ABManager::LoadInstalled(GameFramework::DesignTables);
        GameFramework::ABManager::LoadInstalled({"languages"});
        LanguageManager::LoadLanguage();
    }
};

// Looks the thing up in the table for its kind, where a null result means that it is unknown. Red
// packets have no table: they must bring at least as many diamonds as their amount, so 80 for an
// amount of 100 would fail. Kinds not listed here count as existing.
bool Exists(const IAPRes& res) {
    switch (res.IAPResType) {
        case IAPResType::plane:
        case IAPResType::blueprint:
            return PlaneEtcInfoMgr::Inst()->GetPlaneEtcInfo(res.Plane);
        case IAPResType::missile:
        case IAPResType::cannon:
            return WeaponPropertyMgr::Inst()->GetWeaponProperty(res.WeaponId);
        case IAPResType::chest:
            return CfgDataCollection::GetChestCfgData().GetChestBasicCfgInfo(res.ChestId);
        case IAPResType::redPackets:
            return res.Diamond >= res.Amount;
        default:
            return true;
    }
}

}  // namespace

TEST_F(StoreTablesTest, ProductsCanBeNamedPaidAndDelivered) {
    TableCheck table{"iapData.json"};
    const IAPProductManager& products = *IAPProductManager::Inst();
    // The loop relies on None being the last value of IAPType; a kind placed after it would go
    // unchecked.
    for (int kind = 0; kind < static_cast<int>(IAPType::None); ++kind) {
        const auto type = static_cast<IAPType>(kind);
        // Without this an empty kind would pass unnoticed, since the loop below would have nothing
        // to look at.
        table.Require(products.Count(type) > 0, ToText(type), "has no product");
        for (int place = 0; place < products.Count(type); ++place) {
            const IAPProduct& product = *products.Take(type, place);
            const Text& row = product.primaryKey;
            table.Require(product.index == place, row, "has another index than its place");
            // Comparing addresses also finds a productId used twice: Take returns one product for
            // it, so the other one fails.
            table.Require(products.Take(product.productId) == &product, row, "is not found by its id");
            table.Require(product.price_USD > 0 && product.price_CNY > 0, row, "is free");
            // A key that comes back unchanged is taken as a text the language doesn't have.
            table.Require(LanguageManager::GetValue("IAP_" + row) != "IAP_" + row, row, "has no name");
            table.Require(!product.GetIAPResAsList().empty(), row, "is empty");
            for (const IAPRes& res : product.GetIAPResAsList())
                table.Require(res.Amount > 0 && Exists(res), row, "has no such " + ToText(res.IAPResType));
        }
    }
    table.Require(products.Count(IAPType::Diamond) <= 6, "Diamond", "has more packs than a festival's gifts");
    EXPECT_THAT(table.mistakes, IsEmpty());
    EXPECT_THAT(logged, IsEmpty());
}

TEST_F(StoreTablesTest, OffersGoOnForYears) {
    TableCheck table{"festivals.py"};
    const auto& gifts = CfgDataCollection::GetIAPFestivalGiftCfgData();
    const auto& planes = CfgDataCollection::GetFestivalPlaneIapPackData();
    const FestivalShopAddDataMgr& additions = *FestivalShopAddDataMgr::Inst();
    const IAPProductManager& products = *IAPProductManager::Inst();
    int daysWithoutOffer = 0;
    // Takes each noon from 24 December 2026 to 23 December 2029, which makes 1096 days. The end is
    // a midnight, so the noon of that last date is left out.
    for (DateTime noon{2026, 12, 24, 12}; noon < DateTime{2029, 12, 24}; noon = noon.AddDays(1)) {
        const Text day = noon.ToText("yyyy-MM-dd");
        const auto running = std::ranges::count_if(
            gifts.GetFestivals(), [&](const FestivalGift& festival) { return festival.IsOpen(noon); });
        // The count goes over all festivals, because GetActiveFestivalGift returns just one and
        // would hide an overlap.
        table.Require(running <= 1, day, "has two festivals");
        const FestivalGift* festival = gifts.GetActiveFestivalGift(noon);
        if (festival) {
            table.Require(LocalizeUtils::GetFestivalGiftTitle(festival->tag) != festival->tag + "Offer", day,
                          "has a festival without a title");
            for (const int gift : festival->IAPGift)
                table.Require(products.Take(IAPType::HolidayGift, gift), day,
                              "has a gift that is no product");
        }
        const auto addition = additions.GetShopAddition(TimeManager::GetUnixTimeStamp(noon), {});
        // Both sides must agree: a festival needs an addition to the first diamond pack, and on a
        // day without a festival there may be none.
        table.Require((addition.diamondAdd[0] > 0) == (festival != nullptr), day,
                      "has additions without gifts, or gifts without additions");
        const FestivalPlaneIapPackItem* plane = planes.GetActiveFestivalPlaneIapPackItem(noon);
        if (plane) {
            // The pack's place leads to a product of the store, and that product must contain the
            // very plane the pack advertises. A missing product leaves the content null, which is
            // reported as well.
            const IAPProduct* product = products.Take(IAPType::PlaneGift, plane->Place());
            const IAPRes* content = product ? product->GetIAPRes(IAPResType::plane) : nullptr;
            table.Require(content && content->Plane == plane->plane, day, "sells a plane that is no product");
            table.Require(LanguageManager::GetValue("IAP_" + ToText(plane->productId)) !=
                              "IAP_" + ToText(plane->productId),
                          day, "sells a plane without a title");
        }
        // Any festival or plane sets the count back to 0. Six days in a row without one pass, the
        // seventh is reported, and so is each further day until the next offer.
        daysWithoutOffer = festival || plane ? 0 : daysWithoutOffer + 1;
        table.Require(daysWithoutOffer < 7, day, "has had nothing special for a week");
    }
    EXPECT_THAT(table.mistakes, IsEmpty());
    EXPECT_THAT(logged, IsEmpty());
}

/// No way to a thing may cost more than a third above another one, unless the page says why.
TEST_F(StoreTablesTest, TheMarketAsksUsualPrices) {
    TableCheck table{"marketData.json"};
    // Compares in diamonds, with the usual price given by the caller.
    const auto check = [&](const MarketRecItem& offer, double usual) {
        const Cost price = offer.NextPrice();
        // DM_Gold is used as the gold that one diamond is worth: if it were 100, a price of 500
        // gold would count as 5 diamonds.
        const double paid =
            price.costType == CostType::gold ? price.costValue / UtilArgs::Inst()->DM_Gold : price.costValue;
        // For a usual price of 100 the offer must lie between about 74.6 and 134.
        table.Require(paid > usual / 1.34 && paid < usual * 1.34, offer.Key(), "has an unusual price");
    };
    ConfigTable("marketData").ForEachRow([&](const ConfigRow& place) {
        place.ForEachRow([&](const ConfigRow& row) {
            const MarketRecItem offer = MarketRecItem::Parse(row.Name(), row.Value());
            table.Require(offer.stock > 0 && offer.amout > 0, offer.Key(), "brings nothing");
            using enum SupplyBox_Market_Class;
            const bool isGift = offer.mainClass == Pay || offer.mainClass == X;
            table.Require(offer.IsGift() == isGift, offer.Key(), "is called a gift, or none");
            if (offer.mainClass == Missile || offer.mainClass == Cannon)
                check(offer, WeaponPriceMgr::Inst()->GetWeaponPrice(offer.objectID)->cost.costValue);
            if (offer.mainClass == T)
                check(offer, CostHelper::CalDiamondForMissing(CostType::T1, offer.amout));
            // Equipment is all that goes further. Its usual price is what the parts for making the
            // same type and level would cost in diamonds.
            if (offer.mainClass != E) return;
            const auto [type, level] = std::pair(offer.Equipment().equipType, offer.Equipment().level);
            const Cost parts = EquipmentSynthesizeMgr::Inst()->GetPrice(type, level);
            check(offer, CostHelper::CalDiamondForMissing(parts.costType, parts.costValue));
        });
    });
    EXPECT_THAT(table.mistakes, IsEmpty());
    EXPECT_THAT(logged, IsEmpty());
}

TEST_F(StoreTablesTest, LargerPacksAndMembershipsAreALittleCheaper) {
    TableCheck table{"goldExchangeData.json"};
    // Holds the gold per diamond of the pack before, and at first the plain rate. So no pack may
    // be worse than its predecessor: with a plain rate of 100, packs of 105, 110 and 130 pass, but
    // 110 followed by 105 fails, and so does 140.
    float rate = UtilArgs::Inst()->DM_Gold;
    int place = 0;
    for (const auto& [id, pack] : GoldExchangeDataMgr::Inst()->GetExchangeData()) {
        const float gold = static_cast<float>(pack.gold) / static_cast<float>(pack.diamond);
        table.Require(gold >= rate && gold < 1.34f * UtilArgs::Inst()->DM_Gold, id, "has an unusual price");
        // The place is compared first and then raised, so the limit sees the raised value: indexes
        // 0, 1 and 2 pass, and a fourth pack fails. The packs must also come in the order of their
        // indexes.
        table.Require(pack.index == place++ && place <= 3, id, "has no place among the festivals' gifts");
        table.Require(LanguageManager::GetValue("Gold_" + id) != "Gold_" + id, id, "has no name");
        rate = gold;
    }
    const auto& memberships = CfgDataCollection::GetVipCfgData().GetAll();
    const auto perDay = [](const VipCfgInfo& vip) { return vip.price.costValue / vip.sustain; };
    // The first membership is the measure for the others. If it costs 10 a day, another one may
    // cost 8 but not 7, which is below 10 / 1.34, and not 11.
    for (const VipCfgInfo& vip : memberships)
        table.Require(perDay(vip) <= perDay(memberships[0]) && perDay(vip) > perDay(memberships[0]) / 1.34,
                      ToText(vip.id), "is a VIP's unusual price");
    EXPECT_THAT(table.mistakes, IsEmpty());
}
