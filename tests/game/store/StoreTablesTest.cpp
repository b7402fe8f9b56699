/*
 * Checks the shipped store tables against one another rather than single functions. The fixture
 * first loads the design tables and the language bundle, from which the managers and the text
 * lookups then answer. Each test walks one or more tables, passes what it finds to a TableCheck
 * together with the row or day concerned, and at its end expects the list of mistakes to be empty.
 * Three of the tests also expect that nothing was logged on the way. Prices of different kinds
 * become comparable by converting them into diamonds first.
 */
#include <gmock/gmock.h>

#include <ranges>

#include "game/chests/ChestCfgData.h"
#include "game/common/LanguageManager.h"
#include "game/common/assets/ABManager.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/config/UtilArgs.h"
#include "game/display/LocalizeUtils.h"
#include "game/equipment/EquipmentSynthesizeMgr.h"
#include "game/equipment/PartsDataMgr.h"
#include "game/hangar/PlaneUpgradeDataMgr.h"
#include "game/player/TimeManager.h"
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
#include "localserver/store/BlueprintOffers.h"
#include "localserver/store/MarketTable.h"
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
        // The bundle with the texts has to be installed before the language is loaded. The tests
        // find a missing text by comparing the answer with its own key.
        GameFramework::ABManager::LoadInstalled({"languages"});
        LanguageManager::LoadLanguage();
    }
};

// Tells whether the thing that a product's content points to is in the tables. The lookups return
// pointers, so a missing row turns into false. The amount itself is checked by the caller.
bool Exists(const IAPRes& res) {
    switch (res.IAPResType) {
        case IAPResType::plane:
            return PlaneEtcInfoMgr::Inst()->GetPlaneEtcInfo(res.Plane);
        case IAPResType::blueprint:
            // A new owner of the plane can keep no more.
            return res.Amount <= PlaneUpgradeDataMgr::Inst()->GetMaxBlueprint(
                                     PlaneEtcInfoMgr::Inst()->GetPlaneCategory(res.Plane), 1);
        // Missiles and cannons share one table and are both found by WeaponId.
        case IAPResType::missile:
        case IAPResType::cannon:
            return WeaponPropertyMgr::Inst()->GetWeaponProperty(res.WeaponId);
        case IAPResType::chest:
            return CfgDataCollection::GetChestCfgData().GetChestBasicCfgInfo(res.ChestId);
        // There must be at least one diamond for each unit of the amount: 10 diamonds for 10 pass,
        // 9 for 10 do not.
        case IAPResType::redPackets:
            return res.Diamond >= res.Amount;
        // The other kinds refer to no row of a table, so for them the caller's check of the amount
        // is enough.
        default:
            return true;
    }
}

}  // namespace

TEST_F(StoreTablesTest, ProductsCanBeNamedPaidAndDelivered) {
    TableCheck table{"iapData.json"};
    const IAPProductManager& products = *IAPProductManager::Inst();
    // The loop relies on None being the last value of IAPType and on the values before it having
    // no gaps. A new type put before None is tested without a change here.
    for (int kind = 0; kind < static_cast<int>(IAPType::None); ++kind) {
        const auto type = static_cast<IAPType>(kind);
        table.Require(products.Count(type) > 0, ToText(type), "has no product");
        for (int place = 0; place < products.Count(type); ++place) {
            const IAPProduct& product = *products.Take(type, place);
            const Text& row = product.primaryKey;
            // Take finds a product by its place within the type, so the stored index has to agree
            // with it.
            table.Require(product.index == place, row, "has another index than its place");
            // Addresses are compared, not contents. If two products had the same id, the lookup
            // could return just one of them, and the other would be reported here.
            table.Require(products.Take(product.productId) == &product, row, "is not found by its id");
            table.Require(product.price_USD > 0 && product.price_CNY > 0, row, "is free");
            // A text that equals its key counts as missing. The same comparison is used for names
            // and titles further down.
            table.Require(LanguageManager::GetValue("IAP_" + row) != "IAP_" + row, row, "has no name");
            table.Require(!product.GetIAPResAsList().empty(), row, "is empty");
            for (const IAPRes& res : product.GetIAPResAsList())
                table.Require(res.Amount > 0 && Exists(res), row, "has no such " + ToText(res.IAPResType));
        }
    }
    // As index and place agree, this keeps the index of each diamond pack between 0 and 5.
    table.Require(products.Count(IAPType::Diamond) <= 6, "Diamond", "has more packs than a festival's gifts");
    EXPECT_THAT(table.mistakes, IsEmpty());
    EXPECT_THAT(logged, IsEmpty());
}

/// What a pack says of its value is reckoned by what its content costs elsewhere, and by the smallest pack of
/// diamonds.
TEST_F(StoreTablesTest, PacksAreWorthWhatTheySay) {
    TableCheck table{"iapData.json"};
    const IAPProductManager& products = *IAPProductManager::Inst();
    // Gold is divided by DM_Gold, the gold that one diamond stands for. Other costs pass
    // unchanged, so the result is right just for gold and diamonds.
    const auto inDiamonds = [](const Cost& cost) {
        return cost.costType == CostType::gold ? cost.costValue / UtilArgs::Inst()->DM_Gold : cost.costValue;
    };
    // Reckons in diamonds what one content of a pack would cost outside it. The branches return
    // early, and what reaches the end is taken for a weapon.
    const auto worth = [&](const IAPRes& res) -> double {
        using enum IAPResType;
        const auto amount = static_cast<float>(res.Amount);
        if (res.IAPResType == gold) return inDiamonds({CostType::gold, res.Amount});
        if (res.IAPResType == plane)
            return inDiamonds(PlaneEtcInfoMgr::Inst()->GetPlaneEtcInfo(res.Plane)->Cost);
        if (res.IAPResType == chest)
            return inDiamonds(
                CfgDataCollection::GetChestCfgData().GetChestBasicCfgInfo(res.ChestId)->Price());
        if (res.IAPResType == blueprint) {
            const auto category = PlaneEtcInfoMgr::Inst()->GetPlaneCategory(res.Plane);
            return 2.4 * amount * PlaneUpgradeDataMgr::Inst()->GetExchageGold(category) /
                   UtilArgs::Inst()->DM_Gold;  // as in the market
        }
        if (res.IAPResType == diamond) return amount;
        // A new kind of content needs its own branch above this line, because the rest is looked
        // up by WeaponId. The weapon's price is for price.amount pieces: at 300 diamonds for 100
        // pieces, a content of 10 is worth 30.
        const WeaponPrice& price = *WeaponPriceMgr::Inst()->GetWeaponPrice(res.WeaponId);
        return inDiamonds(price.cost) * amount / static_cast<float>(price.amount);
    };
    // The first diamond pack is the yardstick that turns diamonds into money.
    const IAPProduct& usual = *products.Take(IAPType::Diamond, 0);
    for (const IAPType type : {IAPType::NewPlayerGift, IAPType::HolidayGift, IAPType::PlaneGift})
        for (const auto& pack : products.Take(type)) {
            double sum = 0;
            for (const IAPRes& res : pack->GetIAPResAsList()) sum += worth(res);
            // If the usual pack has 100 diamonds for 1 dollar, a pack of 5 dollars with contents
            // worth 1500 diamonds gives 1500 / 100 * 1 / 5 = 3 times its price.
            const double value = sum / usual.Amount(IAPResType::diamond) * usual.price_USD / pack->price_USD;
            // A pack with a scale of 3 may be worth between 2.91 and 3.75 times its price. It may
            // promise slightly too much, or bring up to a quarter more than it says.
            table.Require(value > 0.97 * pack->scale && value < 1.25 * pack->scale, pack->primaryKey,
                          Format("is worth {0:0.00} times its price", value));
        }
    EXPECT_THAT(table.mistakes, IsEmpty());
}

TEST_F(StoreTablesTest, OffersGoOnForYears) {
    TableCheck table{"festivals.py"};
    const auto& gifts = CfgDataCollection::GetIAPFestivalGiftCfgData();
    const auto& planes = CfgDataCollection::GetFestivalPlaneIapPackData();
    const FestivalShopAddDataMgr& additions = *FestivalShopAddDataMgr::Inst();
    const IAPProductManager& products = *IAPProductManager::Inst();
    int daysWithoutOffer = 0;
    // Looks at 1096 noons, from 2026-12-24 to 2029-12-23, as the end is a midnight. An offer that
    // opens and closes between two noons is not seen.
    for (DateTime noon{2026, 12, 24, 12}; noon < DateTime{2029, 12, 24}; noon = noon.AddDays(1)) {
        const Text day = noon.ToText("yyyy-MM-dd");
        const auto running = std::ranges::count_if(
            gifts.GetFestivals(), [&](const FestivalGift& festival) { return festival.IsOpen(noon); });
        // GetActiveFestivalGift returns a single festival, so a second one on the same day would
        // stay hidden.
        table.Require(running <= 1, day, "has two festivals");
        const FestivalGift* festival = gifts.GetActiveFestivalGift(noon);
        if (festival) {
            table.Require(LocalizeUtils::GetFestivalGiftTitle(festival->tag) != festival->tag + "Offer", day,
                          "has a festival without a title");
            // The numbers in IAPGift are places among the HolidayGift products, so removing or
            // reordering those products changes what a festival sells.
            for (const int gift : festival->IAPGift)
                table.Require(products.Take(IAPType::HolidayGift, gift), day,
                              "has a gift that is no product");
        }
        const auto addition = additions.GetShopAddition(TimeManager::GetUnixTimeStamp(noon), {});
        // Both sides are compared as truth values: the first diamond pack has an addition exactly
        // on the days with a festival.
        table.Require((addition.diamondAdd[0] > 0) == (festival != nullptr), day,
                      "has additions without gifts, or gifts without additions");
        const FestivalPlaneIapPackItem* plane = planes.GetActiveFestivalPlaneIapPackItem(noon);
        if (plane) {
            const IAPProduct* product = products.Take(IAPType::PlaneGift, plane->Place());
            // A missing product leads to a null content and thus to a reported mistake, so the
            // walk goes on to the next day.
            const IAPRes* content = product ? product->GetIAPRes(IAPResType::plane) : nullptr;
            table.Require(content && content->Plane == plane->plane, day, "sells a plane that is no product");
            table.Require(LanguageManager::GetValue("IAP_" + ToText(plane->productId)) !=
                              "IAP_" + ToText(plane->productId),
                          day, "sells a plane without a title");
        }
        // The condition is "festival or plane": either one sets the count back to 0. Six empty
        // days in a row pass, the seventh is a mistake.
        daysWithoutOffer = festival || plane ? 0 : daysWithoutOffer + 1;
        table.Require(daysWithoutOffer < 7, day, "has had nothing special for a week");
    }
    EXPECT_THAT(table.mistakes, IsEmpty());
    EXPECT_THAT(logged, IsEmpty());
}

/// No way to a thing may cost more than a third above another one, unless the page says why. It does so for
/// packs that name their value, for weekly sales, for planes that are sold before their level, for what one
/// buys again on the same day, and for the diamonds that the monthly card brings day by day.
TEST_F(StoreTablesTest, TheSameThingCostsAboutTheSameEverywhere) {
    TableCheck table{"market.py"};
    // Prices are compared just within one thing, so things may have different units. Adding the
    // same thing at the same place again replaces the earlier price.
    std::map<Text, std::map<Text, double>> prices;  // by what is sold and where, for one of it
    const auto add = [&](const Text& thing, const Text& place, const Cost& cost, int amount = 1) {
        // Costs in another currency are converted by the rate at which diamonds stand in for what
        // a player lacks.
        const double diamonds = cost.costType == CostType::diamond
                                    ? cost.costValue
                                    : CostHelper::CalDiamondForMissing(cost.costType, cost.costValue);
        prices[thing][place] = diamonds / amount;
    };
    add("gold", "what diamonds stand in for", {CostType::gold, 1000}, 1000);
    for (const auto& [id, pack] : GoldExchangeDataMgr::Inst()->GetExchangeData())
        add("gold", "pack " + id, {CostType::diamond, pack.diamond}, pack.gold);
    // The sustain is in seconds and is cut to whole days: 604800 becomes 7, and the price is
    // divided by it.
    for (const VipCfgInfo& vip : CfgDataCollection::GetVipCfgData().GetAll())
        add("a VIP's day", ToText(vip.id), vip.price, static_cast<int>(vip.sustain / 86400));
    // These are dollars for one diamond, so they go straight into the map and not through add,
    // which expects a cost in the game.
    for (const IAPType type : {IAPType::Diamond, IAPType::TeamGift})
        for (const auto& pack : IAPProductManager::Inst()->Take(type))
            prices["diamonds for money"][pack->primaryKey] =
                pack->price_USD / pack->Amount(IAPResType::diamond);

    using enum SupplyBox_Market_Class;
    for (const MarketTable::Place& place : MarketTable::Inst()->Places()) {
        for (const auto& [offer, firstLevel, lastLevel] : place) {
            table.Require(offer.stock > 0 && offer.amout > 0, offer.Key(), "brings nothing");
            const bool isGift = offer.mainClass == Pay || offer.mainClass == X;
            table.Require(offer.IsGift() == isGift, offer.Key(), "is called a gift, or none");
            // Gifts have no price elsewhere, and a thing with a single price would fail the
            // comparison at the end.
            if (isGift) continue;
            add(offer.Key(), "market", offer.NextPrice(), offer.amout);
            const auto addUsual = [&](const Cost& cost, int amount = 1) {
                add(offer.Key(), "elsewhere", cost, amount);
            };
            if (offer.mainClass == Missile || offer.mainClass == Cannon) {
                const WeaponPrice* usual = WeaponPriceMgr::Inst()->GetWeaponPrice(offer.objectID);
                // The mistake is noted first and the pointer tested again, so that a missing
                // weapon does not stop the test.
                table.Require(usual, offer.Key(), "is no weapon");
                if (usual) addUsual(usual->cost, usual->amount);
            } else if (offer.mainClass == E) {
                const EquipmentRecordIndexDetail piece = offer.Equipment();
                addUsual(EquipmentSynthesizeMgr::Inst()->GetPrice(piece.equipType, piece.level));
            } else if (offer.mainClass == P) {
                addUsual(PartsDataMgr::Inst()->GetBuyPartPrice(CostHelper::ConvertCostType(offer.objectID)));
            } else if (offer.mainClass == CAD) {
                // The offer names the category as text. The price is asked for 20 blueprints and
                // divided by the same 20 in add.
                auto category = PlaneCategory::None;
                FromText(TypeOf<PlaneCategory>(), &category, offer.objectID);
                addUsual({CostType::diamond, BlueprintOffers::PriceOf(category, 20)}, 20);
            } else {
                // The remaining offers are currencies named by their objectID. The hundred serves
                // as cost and as amount, which leaves the price of one.
                addUsual({CostHelper::ConvertCostType(offer.objectID), 100}, 100);
            }
        }
    }
    for (const auto& [thing, places] : prices) {
        const auto [least, most] = std::ranges::minmax(std::views::values(places));
        // A thing known in one place alone is a mistake too, as nothing was compared. Prices of 30
        // and 40 pass, since 1.34 * 30 is 40.2, while 30 and 41 fail.
        table.Require(places.size() > 1 && most < 1.34 * least, thing,
                      Format("costs {0:0.###} to {1:0.###} diamonds", least, most));
    }
    EXPECT_THAT(table.mistakes, IsEmpty());
    EXPECT_THAT(logged, IsEmpty());
}

TEST_F(StoreTablesTest, LargerPacksAndMembershipsAreALittleCheaper) {
    TableCheck table{"market.py"};
    // Starting with the plain rate means that even the first pack must give no less gold for a
    // diamond than DM_Gold. Each later pack is measured against the one before it.
    double rate = UtilArgs::Inst()->DM_Gold;
    int place = 0;
    for (const auto& [id, pack] : GoldExchangeDataMgr::Inst()->GetExchangeData()) {
        const double gold = static_cast<double>(pack.gold) / pack.diamond;
        table.Require(gold >= rate, id, "is dearer than a smaller pack");
        // The left side runs first and raises place, so the right side sees the count including
        // this pack. The third pack has index 2 and place 3 and passes, a fourth fails.
        table.Require(pack.index == place++ && place <= 3, id, "has no place among the festivals' gifts");
        table.Require(LanguageManager::GetValue("Gold_" + id) != "Gold_" + id, id, "has no name");
        rate = gold;
    }
    // The start is so high that the first membership passes. After that, equal prices are allowed
    // but no rise, which needs the table to go from short to long.
    double perDay = 1e9;
    for (const VipCfgInfo& vip : CfgDataCollection::GetVipCfgData().GetAll()) {
        const double price = vip.price.costValue / vip.sustain;
        table.Require(price <= perDay, ToText(vip.id), "is dearer than a shorter membership");
        perDay = price;
    }
    EXPECT_THAT(table.mistakes, IsEmpty());
}
