/*
 * Fills the tab of gift offers and keeps their countdowns. Refresh sets the sections' open flags
 * and items, then FreshTimesOnPage writes the remaining times and closes what has run out. A
 * profile update runs Refresh again, while CountDown repeats just the second part once a second.
 * The open flags link these steps: they decide whether a time is written and, for the planes,
 * which section OnRefresh scrolls to.
 */
#include "game/store/pages/Store_GiftBag.h"

#include "game/common/LanguageManager.h"
#include "game/common/MessengerName.h"
#include "game/common/TimeFormatter.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/MiscCfgData.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/player/ProfileMgr.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"
#include "game/player/net/Client.h"
#include "game/store/iap/IAPProductManager.h"
#include "game/store/offers/FestivalPlaneIapPackData.h"
#include "game/store/offers/IAPFestivalGiftCfgData.h"
#include "game/store/offers/IAPFestivalGiftProfile.h"
#include "game/store/offers/PushPackManager.h"
#include "game/store/offers/PushPlaneManager.h"
#include "game/ui/pages/TipsMar.h"
#include "game/ui/widgets/ScrollRectExtend.h"

using namespace engine;
using IAP::IAPProductManager;
using IAP::IAPType;
using UIBinding::UIBindingHelper;

namespace {

const FestivalGift* Festival() {
    return CfgDataCollection::GetIAPFestivalGiftCfgData().GetActiveFestivalGift();
}
const FestivalPlaneIapPackItem* PlanePack() {
    return CfgDataCollection::GetFestivalPlaneIapPackData().GetCurrentPushPack();
}
bool CanTakeFreeGift(const FestivalGift& festival) {
    return festival.hasFreeGift &&
           ProfileMgr::IAPFestivalGiftProfile().CanBuy(festival.id, IAPFestivalGiftProfile::FreeGift);
}

// How many seconds each offer goes on; 0 when there is none.

template <class Period>
double TimeLeft(const Period* period) {
    // A period that is over gives a negative number, which ShowTime treats like 0.
    return period ? (period->endTime - TimeManager::InstAC()->ClientTrustyNowTime()).TotalSeconds() : 0;
}
double NewPlayerGiftTimeLeft() {
    const PushPackManager& pack = *PushPackManager::Inst();
    return pack.OncePurchasedStarterPack() ? 0 : pack.NewPlayerTimeLeft();
}
double PushPlaneTimeLeft() {
    PushPlaneManager& offer = *PushPlaneManager::Inst();
    // Brings the offer up to date before it is read. DailyPushPlaneRefresh relies on this too, as
    // it asks for the time left before it asks for the plane's code.
    offer.UpdatePushPlaneStatus();
    return offer.HasPushPlane() ? offer.GetPushPlaneLeftTime() : 0;
}

// Can close a section but not open it. With 30 seconds left and isOpen false, it returns without
// writing a text; with 0 left, it closes the section and leaves the old text as it is.
void ShowTime(double left, UIBinding::BoolProperty& isOpen, UIBinding::Property<Text>& text) {
    if (left <= 0) isOpen = false;
    if (!isOpen) return;
    text = LanguageManager::GetValue("ExpireIn", TimeFormatter::FormatTime(left));
}

}  // namespace

void Store_GiftBagModel::Refresh() {
    for (const auto section :
         {&Store_GiftBagModel::FestivalGiftRefresh, &Store_GiftBagModel::NewPlayerGiftRefresh,
          &Store_GiftBagModel::PlaneIapPackRefresh, &Store_GiftBagModel::DailyPushPlaneRefresh,
          &Store_GiftBagModel::BlueprintGiftRefresh, &Store_GiftBagModel::SupplyBoxRefresh,
          &Store_GiftBagModel::TeamGiftRefresh})
        Contain([&] { (this->*section)(); });
    // Comes last, because it reads the open flags that the sections have just set.
    FreshTimesOnPage();
}

/// An offer that begins meanwhile comes with the next refresh, which fills its list.
void Store_GiftBagModel::FreshTimesOnPage() {
    ShowTime(TimeLeft(Festival()), FestivalGiftOpen, FestivalGiftTime);
    ShowTime(NewPlayerGiftTimeLeft(), NewPlayerGiftOpen, NewPlayerGiftTime);
    ShowTime(TimeLeft(PlanePack()), FestivalPushPlaneOpen, FestivalPushPlaneTime);
    ShowTime(PushPlaneTimeLeft(), PushPlaneOpen, PushPlaneTime);
    ShowTime(ProfileMgr::BlueprintGiftProfile().TimeLeft(), BlueprintGiftOpen, BlueprintGiftTime);
}

void Store_GiftBagModel::FestivalGiftRefresh() {
    const FestivalGift* festival = Festival();
    FestivalGiftOpen = festival;
    if (!festival) return;
    FestivalGiftTitle = LocalizeUtils::GetFestivalGiftTitle(festival->tag);
    ActIcon = UIDataUtils::GetFestivalGiftBagBannerIcon(festival->tag);
    FreeFestivalGiftCanBuy = CanTakeFreeGift(*festival);
    FreeFestivalGiftDiamond = CfgDataCollection::GetMiscCfgData().FreeFestivalGiftDiamond;
    FreeFestivalGiftGold = CfgDataCollection::GetMiscCfgData().FreeFestivalGiftGold;
    // The festival lists its gifts as numbers. Each is looked up among the holiday products, and
    // the festival's id goes along with it.
    FestivalGiftItemList.Fill(festival->IAPGift, [festival](FestivalGiftItem& item, int gift) {
        item.SetUp(IAPProductManager::Inst()->Take(IAPType::HolidayGift, gift), festival->id);
    });
}

void Store_GiftBagModel::NewPlayerGiftRefresh() {
    NewPlayerGiftOpen = NewPlayerGiftTimeLeft() > 0;
    if (NewPlayerGiftOpen) UIBindingHelper::GetItem(0, NewPlayerGiftItemList)->SetUp();
}

void Store_GiftBagModel::PlaneIapPackRefresh() {
    const FestivalPlaneIapPackItem* pack = PlanePack();
    FestivalPushPlaneOpen = pack;
    if (!pack) return;
    FestivalPushPlaneTitle = LocalizeUtils::GetFestivalPushPlaneTitle(pack->productId);
    // The pack's place selects the product among the plane gifts, while the item that shows it is
    // the first of its list.
    UIBindingHelper::GetItem(0, FestivalPushPlaneItemList)
        ->SetUp(IAPProductManager::Inst()->Take(IAPType::PlaneGift, pack->Place()));
}

void Store_GiftBagModel::DailyPushPlaneRefresh() {
    PushPlaneOpen = PushPlaneTimeLeft() > 0;
    if (PushPlaneOpen)
        UIBindingHelper::GetItem(0, PushPlaneItemList)
            ->SetUp(*PlaneEtcInfoMgr::Inst()->GetPlaneEtcInfo(PushPlaneManager::Inst()->PushPlaneCode()));
}

void Store_GiftBagModel::BlueprintGiftRefresh() {
    const BlueprintGiftProfile& gifts = ProfileMgr::BlueprintGiftProfile();
    BlueprintGiftOpen = gifts.TimeLeft() > 0;
    // The list is filled whether or not time is left; only the flag above depends on that. Item i
    // takes the gift and the status at the same place i.
    BlueprintGiftItemList.Fill(gifts.Count(), [&](BlueprintGiftItem& item, int i) {
        item.SetUp(gifts.GetGiftData()[static_cast<size_t>(i)], gifts.StatusOf(i), i);
    });
}

void Store_GiftBagModel::SupplyBoxRefresh() {
    SupplyBoxItemList.Fill(CfgDataCollection::GetChestCfgData().GetChestBasicCfgInfoByTag("iap"),
                           &SupplyBoxItem::SetUp);
}

void Store_GiftBagModel::TeamGiftRefresh() {
    // Being in a team is what opens this section. It has no end time, so FreshTimesOnPage doesn't
    // touch it.
    TeamGiftOpen = UserProfile::Inst()->InTeam();
    if (!TeamGiftOpen) return;
    TeamGiftItemList.Fill(IAPProductManager::Inst()->Take(IAPType::TeamGift), &TeamGiftItem::SetUp);
}

void Store_GiftBagModel::OnTapFreeFestivalGift() {
    // Looks the festival up again, as it may have ended, or its free gift been taken, since the
    // tab was filled.
    const FestivalGift* festival = Festival();
    if (festival && CanTakeFreeGift(*festival))
        Client::Request("ReceiveFestivalGiftFree", {festival->id});
    else
        TipsMar::Create("Received");
}

void Store_GiftBag::OnRefresh() {
    // Has to run before SectionAt, which reads the open flags that this sets.
    StandardModel()->Refresh();
    const int place = Param.As<Params>().To;
    // Forgets the request, so that a later refresh doesn't scroll the player away from where he
    // is.
    Param.Clear();
    StopRoutines("Scroll");
    if (Rectangle* section = SectionAt(place))
        StartRoutine(ScrollRectExtend::ShowSection(scroll, section), "Scroll");
}

void Store_GiftBag::OnBringIn() {
    Listen(MessengerName::MSG_UserProfileUpdate, &Store_GiftBagModel::Refresh);
    StartRoutine(CountDown());
}

Routine Store_GiftBag::CountDown() {
    while (true) {
        // Refresh ends by writing the times itself, so the tick can wait first.
        co_await Seconds(1);
        StandardModel()->FreshTimesOnPage();
    }
}

// Place 2 stands for both kinds of plane offer, and the festival's pack wins when both are open.
// With neither open, or for place 0, the result is null and nothing scrolls. Other numbers are
// direct places: 3 gives the child at index 3 of the scrolled content.
Rectangle* Store_GiftBag::SectionAt(int place) const {
    constexpr int Planes = 2;
    if (place != Planes) return place ? Rectangle::Of(scroll->content->Object()->Child(place)) : nullptr;
    const Store_GiftBagModel& offers = *StandardModel();
    if (offers.FestivalPushPlaneOpen) return festivalPushPlane;
    return offers.PushPlaneOpen ? pushPlane.Get() : nullptr;
}

void Store_GiftBag::OnDismiss() {
    for (const auto& item : StandardModel()->FestivalPushPlaneItemList.Items())
        dynamic_cast<FestivalPushPlaneItem&>(*item).ShowIfBought();
}
