/*
 * Takes a player on one round through the store: the market, a membership, gifts and packs, a
 * chest, gold for his next plane, and finally a portrait. Each errand decides from the game's own
 * records whether a purchase makes sense, presses the buttons for it and notes the result in the
 * diary. The order follows the pages, since an errand expects the tab that Run has opened before
 * it. Real money is spent only by a player who pays, and the shop's own file tells how much it
 * was.
 */
#include "tests/pilots/StoreErrands.h"

#include "engine/reflect/TextConversion.h"
#include "engine/system/Files.h"
#include "game/chests/ChestCfgData.h"
#include "game/chests/ChestWorkflows.h"
#include "game/common/Identifys.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/GameFuncMgr.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/hangar/PlaneLevelRecordMgr.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/player/ProfileMgr.h"
#include "game/player/UserProfile.h"
#include "game/social/AvatarCfgData.h"
#include "game/social/AvatarProfile.h"
#include "game/store/CostHelper.h"
#include "game/store/FirstPurchaseGift.h"
#include "game/store/GoldExchangeDataMgr.h"
#include "game/store/MarketRecordMgr.h"
#include "game/store/MonthlyCardProfile.h"
#include "game/store/VipCfgData.h"
#include "game/store/VipProfile.h"
#include "game/store/iap/IAPProductManager.h"
#include "game/store/iap/StorePurchase.h"
#include "game/store/offers/BlueprintGiftProfile.h"
#include "game/weapons/WeaponRecordHelper.h"
#include "tests/pilots/HangarErrands.h"

using namespace engine;

namespace {

/// Diamonds that he keeps if he has not paid for them.
constexpr int Savings = 400;

/// Whether these would raise the plane that he flies, or the next one when that has its highest level.
bool HelpsHisPlane(const Text& plane) {
    const PlaneLevelRecordMgr& levels = *PlaneLevelRecordMgr::Inst();
    const Text flown = PlaneRecordMgr::Inst()->CurrentPlane();
    // Once the flown plane is at its highest level, any plane that he owns and that still needs
    // blueprints will do.
    return levels.NeedsBlueprints(plane) &&
           (plane == flown || (levels.IsLevelFull(flown) && PlaneRecordMgr::Inst()->IsPlaneOwned(plane)));
}

/// Whether he has little of what the market sells: resources, modules or weapons.
bool Lacks(const MarketRecItem& offer) {
    using enum SupplyBox_Market_Class;
    // With 10 in a pack he buys more at 29 missiles, but not at 30.
    if (offer.mainClass == Missile || offer.mainClass == Cannon)
        return WeaponRecordHelper::GetAmountLeft(offer.objectID) < 3 * offer.amout;
    // For resources the limit is five packs. The offer names them by an id, which has to become a
    // cost type before one can ask how much he owns.
    return CostHelper::GetOwnVal(CostHelper::ConvertCostType(offer.objectID)) < 5 * offer.amout;
}

/// Whether he has so much of it that a price hardly matters to him.
bool IsLittle(const Cost& price) {
    // Anything but diamonds must be there ten times over.
    if (price.costType != CostType::diamond) return CostHelper::IsMoneyEnough(price.Scaled(10));
    // For a price of 50 diamonds he needs more than 500: his savings, and twice the price.
    return UserProfile::Inst()->Diamond() > Savings + 2 * price.costValue;
}

}  // namespace

void StoreErrands::Run() {
    // A closed shop ends the whole round, including the portrait, which is not sold in the store's
    // pages.
    if (!GameFuncMgr::IsShopOpened()) return;
    _player.Press("MainPage", "Store");
    _player.Press("PopPage_Store", "Discount");
    _player.Wait(3);  // until the day's market is there
    if (_pays) UseMonthlyCard();
    VisitMarket();
    BecomeVip();
    _player.Press("PopPage_Store", "GiftBag");
    VisitOffers();
    BuyChest();
    // The savings are checked here, because the errand itself only asks whether he can afford a
    // pack.
    if (_pays || UserProfile::Inst()->Diamond() > Savings) {
        _player.Press("PopPage_Store", "Discount");
        BuyGoldForNextPlane();
    }
    // What follows begins on the main page, so he has to leave the store first.
    _player.Leave("PopPage_Store", "Back");
    if (FirstPurchaseGift::CanReceive()) _player.Press("MainPage", "FirstCharge");
    BuyPortrait();
}

void StoreErrands::VisitMarket() {
    const auto offers = [] { return MarketRecordMgr::Inst()->getRecItemList(); };
    // The list is fetched anew for each look, since every purchase changes how often a card was
    // sold, and with it the next price. He stays at a card until he no longer wants it.
    for (size_t place = 0; place < offers().size(); ++place)
        while (Wants(offers()[place])) {
            const auto buy = [&] { Buy(offers()[place], static_cast<ptrdiff_t>(place)); };
            offers()[place].IsGift() ? _diary.Earn("store's gifts", buy) : buy();
        }
}

// Place is the index in the market's list, and also that of the card on the page. The offer has to
// show the state before the purchase, because the count of sales is compared with it afterwards.
void StoreErrands::Buy(const MarketRecItem& offer, ptrdiff_t place) {
    _player.PressItem("Store_Discount", "List/Content/Market/Cards", place);
    const bool isPlane = offer.mainClass == SupplyBox_Market_Class::CAD;
    const char* page = isPlane ? "PopPage_MarketBluePrintConfirmPage" : "PopPage_MarketConfirmPage";
    // The page closes with the last one, and a second tap would fall on what lies below.
    const bool isPressed = offer.Left() > 1 ? _player.PressTwice(page, "Buy") : _player.Press(page, "Buy");
    if (!isPressed) throw Error("the pilot cannot buy " + offer.Key().Str());
    _player.Leave(page, "Close");
    const int sold = MarketRecordMgr::Inst()->GetMarketRecItem(offer.Key())->rec - offer.rec;
    // 0 means that the tap had no effect, and 2 that the double tap has bought twice.
    if (sold != 1) throw Error(Format("the market has sold {0} {1} times", offer.Key(), sold));
    // A gift counts as one, whatever it holds; goods count by their amount.
    _diary.Note(offer.IsGift() ? Text("market's gifts") : "market's " + ToText(offer.mainClass),
                offer.IsGift() ? 1 : offer.amout);
}

/// Blueprints when there is gold left, and anything else that he can use when it costs little to him. The
/// laboratory makes his equipment.
bool StoreErrands::Wants(const MarketRecItem& offer) {
    using enum SupplyBox_Market_Class;
    // Has to come before the test for gifts: they are always wanted, and VisitMarket would never
    // get past one that is used up.
    if (offer.OverSale()) return false;
    if (offer.IsGift()) return true;
    if (offer.mainClass == E) return false;
    if (offer.mainClass != CAD) return Lacks(offer) && IsLittle(offer.NextPrice());
    // The first purchase of blueprints needs three times the price, later ones have to cost him
    // little. At 1000 gold each, that is 3000 for the first and 10000 for the second.
    const bool isAffordable = CostHelper::IsMoneyEnough(offer.NextPrice().Scaled(3));
    return HelpsHisPlane(offer.objectID) && (offer.rec == 0 ? isAffordable : IsLittle(offer.NextPrice()));
}

/// For a month, which is the cheapest way.
void StoreErrands::BecomeVip() {
    const auto memberships = CfgDataCollection::GetVipCfgData().GetAll();
    // The last membership in the list is the one he buys; the price here and the card below both
    // refer to it.
    if (ProfileMgr::VipProfile().IsVip() || !IsLittle(memberships.back().price)) return;
    _player.Press("PopPage_Store", "Senior");
    _player.PressItem("Store_Senior", "Cards", std::ssize(memberships) - 1);
    _player.Press("PopPage_BuyVip", "Buy");
    _player.Leave("PopPage_BuyVip", "Close");
    // Noted only if his profile confirms it, as the presses alone prove nothing.
    if (ProfileMgr::VipProfile().IsVip()) _diary.Note("became a VIP");
}

/// The largest one.
void StoreErrands::BuyChest() {
    const auto chests = CfgDataCollection::GetChestCfgData().GetChestBasicCfgInfoByTag("iap");
    // As with the memberships, the last entry gives both the price and the card to tap.
    if (!IsLittle(chests.back().Price())) return;
    _diary.Earn("store's chests", [&] {
        _player.PressItem("Store_GiftBag", "List/Content/Sections/SupplyBoxes/Cards", std::ssize(chests) - 1);
        _player.Press("PopPage_BuyStoreChestPage", "Buy");
        // The purchase leads straight into opening the chest, which must be over before he can
        // close the page.
        _player.WaitFor("the end of the chest", [] { return !ChestWorkflows::IsInOpenChestPageProcess(); });
        _player.Leave("PopPage_BuyStoreChestPage", "Close");
    });
    _diary.Note("store's chests", 1);
}

/// The first one on the page that costs him little.
void StoreErrands::BuyPortrait() {
    constexpr std::pair<AvatarType, const char*> Lists[] = {{AvatarType::Recommend, "List/Content/Recommend"},
                                                            {AvatarType::Flag, "List/Content/Flag"}};
    // Flags get their turn only if no recommended portrait suits him, and he buys one portrait at
    // most in a round.
    for (const auto& [type, list] : Lists) {
        std::vector<AvatarInfo> portraits = CfgDataCollection::GetAvatarCfgData().GetAllAvatarInfo(type);
        // Brings the list into the order of the cards, because the index found below is the one
        // that gets tapped.
        std::ranges::sort(portraits, {}, &AvatarInfo::ord);
        const auto found = std::ranges::find_if(portraits, [](const AvatarInfo& portrait) {
            return !ProfileMgr::AvatarProfile().IsOwn(portrait.id) && IsLittle(portrait.price);
        });
        if (found == portraits.end()) continue;
        _player.Press("MainPage", "Profile");
        _player.Press("PopPage_Profile", "Change");
        _player.PressItem("Person_Avatar", list, found - portraits.begin());
        _player.Press("PopPage_BuyAvatar", "Buy");
        _player.Leave("PopPage_BuyAvatar", "Close");
        _player.Leave("PopPage_Profile", "Close");
        // He may have been unable to complete the purchase, so the profile decides whether it
        // counts.
        if (ProfileMgr::AvatarProfile().IsOwn(found->id)) _diary.Note("portraits", 1);
        return;
    }
}

void StoreErrands::UseMonthlyCard() {
    if (ProfileMgr::MonthlyCardProfile().Statu() == CardStatus::AlreadyReceived) return;
    // The same button buys the card and takes what it brings for the day. Only the sum that he has
    // paid tells which of the two has happened.
    const double before = Paid();
    _player.Press("Store_Discount", "Take");
    _diary.Note(Paid() > before ? "bought the monthly card" : "monthly card", Paid() > before ? 0 : 1);
}

/// When gold is missing for it, he exchanges diamonds.
void StoreErrands::BuyGoldForNextPlane() {
    const PlaneEtcInfo* plane = HangarErrands::FindNextPlane();
    // Without a next plane nothing is missing, and with enough gold the difference is zero or
    // negative; both end the errand.
    const int missing = plane ? plane->Cost.costValue - UserProfile::Inst()->Gold() : 0;
    if (missing <= 0) return;
    for (const auto& [id, pack] : GoldExchangeDataMgr::Inst()->GetExchangeData()) {
        // Takes the first pack that closes the gap by itself and never adds up smaller ones: if
        // 3000 are missing, a pack of 1000 is passed over for one of 5000.
        if (pack.gold < missing || pack.diamond > UserProfile::Inst()->Diamond()) continue;
        _player.PressItem("Store_Discount", "List/Content/Gold/Cards", pack.index);
        _player.Press("PopPage_BuyGoldPage", "Buy");
        _player.Leave("PopPage_BuyGoldPage", "Close");
        return _diary.Note(Format("{0} gold for {1} diamonds", pack.gold, pack.diamond));
    }
}

void StoreErrands::VisitOffers() {
    _diary.Earn("store's gifts", [this] {
        if (_player.Press("Store_GiftBag", "Free")) _diary.Note("festival's free gift");
    });
    // Everything after this line is for a player who pays, even the blueprints, though these cost
    // diamonds.
    if (!_pays) return;
    Pay("List/Content/Festival/Cards", 0);
    Pay("List/Content/Festival/Cards", 1);
    Pay("List/Content/Sections/NewPlayer/Cards", 0);
    Pay("List/Content/Sections/PlanePack/Cards", 0);
    BuyBlueprints();
}

/// Taps a card that costs real money, and notes the price if he has not bought it before.
void StoreErrands::Pay(std::string_view cards, int card) {
    const double before = Paid();
    _player.PressItem("Store_GiftBag", cards, card);
    // An unchanged sum means that the tap has bought nothing, so there is nothing to note.
    if (Paid() > before) _diary.Note(Format("bought a pack for ${0:F2}", Paid() - before));
}

void StoreErrands::BuyBlueprints() {
    const BlueprintGiftProfile& gifts = ProfileMgr::BlueprintGiftProfile();
    if (gifts.TimeLeft() <= 0) return;
    for (int place = 0; place < gifts.Count(); ++place) {
        // A copy, so that the amount noted at the end is the one he saw before buying.
        const BlueprintGift gift = gifts.GetGiftData()[static_cast<size_t>(place)];
        // His diamonds are read again for each gift, because the one before may have used them up.
        if (gifts.StatusOf(place) == BlueprintGiftStatus::Purchased || !HelpsHisPlane(gift.PlaneId) ||
            gift.Diamonds > UserProfile::Inst()->Diamond())
            continue;
        _player.PressItem("Store_GiftBag", "List/Content/Sections/Blueprints/Cards", place);
        _player.Press("PopPage_BlueprintGiftConfirmPage", "Buy");
        _player.Leave("PopPage_BlueprintGiftConfirmPage", "Close");
        _player.Wait(1);
        _player.PressItem("PopPage_RewardBP", "Window/Cards/Content", 0);
        _player.Leave("PopPage_RewardBP", "Ok");
        _diary.Note("blueprints for diamonds", gift.BlueprintAmount);
    }
}

/// The shop keeps what it has sold.
double StoreErrands::Paid() {
    // A missing or unreadable file counts as no purchases, so a player who has never paid gets 0.
    // Callers take the difference of two calls to learn what a tap has cost.
    const std::string file =
        Files::PersistentFolder() + "/players/shop/" + Identifys::PublicId().Str() + ".json";
    const Json account = Json::Parse(Files::Read(file).value_or("")).value_or(Json());
    double dollars = 0;
    // An order names only its product; the price comes from the list of products.
    for (const Json& order : account["purchases"].Items())
        dollars +=
            IAP::IAPProductManager::Inst()->Take(ReadRecord<StorePurchase>(order).productId)->price_USD;
    return dollars;
}
