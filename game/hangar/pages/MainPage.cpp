/*
 * Keeps the bound values of the hangar's main page in step with the plane on the stand. Changes of
 * the plane run through OnChangePlane: it stores the code in CurrentPlane, which the steps after
 * it read, along with CurCategoryIndex, which DescribePlane derives from it. Refresh takes the
 * same path with the hall's current plane, so a changed profile or a closed room renews the whole
 * display. Taps on tabs and dots don't change these values themselves: they broadcast a request,
 * and the page follows once MSG_ChangePlane arrives.
 */
#include "game/hangar/pages/MainPage.h"

#include <algorithm>

#include "engine/reflect/TextConversion.h"
#include "engine/scene/Time.h"
#include "engine/ui/Label.h"
#include "game/battle/matching/PopPage_ChoosePvp.h"
#include "game/common/EasingCurvesUtil.h"
#include "game/common/LanguageManager.h"
#include "game/common/MessengerName.h"
#include "game/common/SGData.h"
#include "game/common/TimeFormatter.h"
#include "game/config/GameFuncMgr.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/hangar/PlaneOffer.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/hangar/hall/CameraCloseUp.h"
#include "game/hangar/hall/Han.h"
#include "game/hangar/pages/AutoPopPageManager.h"
#include "game/hangar/pages/MainUIHintMgr.h"
#include "game/hangar/pages/PageHepler.h"
#include "game/hangar/pages/PlaneStrength.h"
#include "game/player/ProfileMgr.h"
#include "game/player/ReputationProfile.h"
#include "game/player/UserProfile.h"
#include "game/store/CostHelper.h"
#include "game/store/FirstPurchaseGift.h"
#include "game/store/pages/PopPage_FristPurchasePage.h"
#include "game/tutorial/TutorialMgr.h"
#include "game/ui/gestures/ExtGestures.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/TipsMar.h"
#include "game/ui/pages/UGUIDialogPage.h"
#include "game/ui/widgets/FingerRect.h"
#include "game/weapons/CannonRecordMgr.h"
#include "game/weapons/MissileRecordMgr.h"
#include "game/weapons/WeaponPriceMgr.h"

using namespace engine;

namespace {

constexpr float DotGrowth = 1;  // in seconds

// Both are white; the dot of a plane that is not owned has about half the opacity of an owned one.
constexpr Color Owned{1, 1, 1, 0.67f};
constexpr Color NotOwned{1, 1, 1, 0.32f};

// Serves cannons and missiles alike, as both record managers offer GetActiveWeapon and
// GetAmountLeft. The caller passes the properties to fill.
template <class Weapons>
void ShowWeapon(const Weapons& weapons, UIBinding::Property<Text>& icon, UIBinding::Property<Text>& amount,
                UIBinding::BoolProperty& isAdvanced) {
    const Text code = weapons.GetActiveWeapon();
    const WeaponPrice* price = WeaponPriceMgr::Inst()->GetWeaponPrice(code);
    icon = UIDataUtils::GetWeaponSprite(code);
    amount = LocalizeUtils::DisplayWeaponAmount(code, weapons.GetAmountLeft(code));
    // A weapon without a price entry counts as a plain one, just like a free one.
    isAdvanced = price && !price->IsFree();
}

void ExplainBan(int seconds) {
    // At least one second is shown, so a ban that is just running out never reads as zero or less.
    const Text rest = TimeFormatter::FormatTime(std::max(seconds, 1));
    UGUIDialogPage::Show("CannotFight", "ReputationMsg2",
                         LanguageManager::GetValue("ReputationDeliverMsg", rest), {"Ok"});
}

}  // namespace

void MainPage::OnBringIn() {
    ProfilePage::OnBringIn();
    // The messages below only tell of later changes, so the values have to be filled once here.
    Refresh();
    Listen(MessengerName::MSG_UserProfileUpdate, &MainPage::Refresh);
    Listen(MessengerName::MSG_PageDismissEvt, &MainPage::OnPageDismissed);
    Listen(MessengerName::MSG_ChangePlane, &MainPage::OnChangePlane);
    Listen(MessengerName::MSG_SwitchActiveWeapon, &MainPage::RefreshWeapon);
    Listen(MessengerName::MSG_CannonLeftAmountUpdate, &MainPage::RefreshWeapon);
    Listen(MessengerName::MSG_MissileLeftAmountUpdate, &MainPage::RefreshWeapon);
    Listen(PlaneCategoryList.OnItemSelect, &MainPage::OnPlaneCategorySelect);
    Listen(PageIdxDots.OnItemSelect, &MainPage::OnDotItemSelect);
    Listen(*ExtGestures::OnDoubleTapEvt, &MainPage::OnDoubleTapEvt);
    // The exchange returns the old value and clears the flag in one step, so the tutorial hears of
    // the hangar once for each page object, however often the page comes in again.
    if (std::exchange(isFirstBringIn, false)) TutorialMgr::Inst()->EnterHangar();
}

// News waits until the page has finished coming in. The component is optional; without it nothing
// pops up.
void MainPage::OnFinishBringIn() {
    if (auto* news = Object()->Get<AutoPopPageManager>()) news->AutoPop();
}

void MainPage::Refresh() {
    FirstChargeVisible = FirstPurchaseGift::IsOffered();
    // Without a hall, or while it has no current plane, only the gift's visibility is renewed and
    // the plane's values stay as they are.
    const Text shown = Han::Exist() ? Han::Inst()->CurrentPlaneCode() : nullptr;
    if (!shown.IsEmpty()) OnChangePlane(shown);
}

/// In the workshop and the other rooms around the hall the plane may have become another one.
void MainPage::OnPageDismissed(Text pageName) {
    // The message names whichever page was dismissed. Only the tab page that is still the current
    // one at that moment leads to a refresh.
    const AbstractPage* room = CurrentShownTabPage();
    if (room && room->PageName() == pageName) Refresh();
}

void MainPage::OnChangePlane(Text planeCode) {
    CurrentPlane = planeCode;
    PlaneRecordMgr::Inst()->SetCurrentPlane(planeCode);
    // Has to come before the dots and the tabs are filled: it sets CurCategoryIndex, and with the
    // old value they would show the category of the previous plane.
    DescribePlane();
    ShowOffer();
    RefreshNewUnlockPlaneFlag();
    RefreshDots();
    RefreshPlaneCategory();
    RefreshWeapon();
    PlaneStrength::ShowAdvantages(planeCode, AttrList);
}

void MainPage::DescribePlane() {
    // CurrentPlane must have an entry in the config, since the pointer is used directly.
    const PlaneEtcInfo& plane = *PlaneEtcInfoMgr::Inst()->GetPlaneEtcInfo(CurrentPlane);
    CurCategoryIndex = plane.Category;
    CurrentPlaneName = LocalizeUtils::GetPlaneName(CurrentPlane);
    CurrentPlaneShortName = LocalizeUtils::GetPlaneShortName(CurrentPlane);
    CurPlaneClass = LocalizeUtils::GetLabelled("Class", ToText(plane.Category));
    ClassBgColor = UIDataUtils::GetPlaneClassBgColor(plane.Category);
    ClassTextColor = UIDataUtils::GetPlaneClassTextColor(plane.Category);
    CurPlaneType = LocalizeUtils::GetLabelled("Type", LocalizeUtils::GetPlaneNature(plane.Nature));
    CurPlaneTypeIcon = UIDataUtils::GetPlaneNatureIcon(plane.Nature);
}

void MainPage::ShowOffer() {
    const Cost cost = PlaneEtcInfoMgr::Inst()->GetPurchaseInfo(CurrentPlane).cost;
    CurPlaneState = static_cast<int>(PlaneOffer::StateOf(CurrentPlane));
    PlaneLockCondition = PlaneOffer::LockCondition(CurrentPlane);
    LaterPrice->Show(CurrentPlane);
    CostVal = cost.costValue;
    CostIcon = UIDataUtils::GetCostSmallSprite(cost.costType);
    // This is worked out only when ShowOffer runs. After a change of the player's money it is
    // renewed because MSG_UserProfileUpdate leads through Refresh and OnChangePlane to here.
    MoneyEnough = CostHelper::IsMoneyEnough(cost);
}

void MainPage::RefreshNewUnlockPlaneFlag() { NewUnlockPlane = SGData::PopBool("newPlaneFlag"); }

void MainPage::RefreshWeapon() {
    ShowWeapon(*CannonRecordMgr::Inst(), CannonIcon, CannonNum, CannonAdvance);
    ShowWeapon(*MissileRecordMgr::Inst(), MissileIcon, MissileNum, MissileAdvance);
}

/// The best category stands first.
void MainPage::RefreshPlaneCategory() {
    std::vector<PlaneCategory> categories;
    // Counts down from the value before End to 0, and leaves out categories without planes to
    // display, so that no tab leads to an empty row of dots.
    for (int i = static_cast<int>(PlaneCategory::End) - 1; i >= 0; --i)
        if (const auto category = static_cast<PlaneCategory>(i);
            !Han::Inst()->GetDisplayPlanes(category).empty())
            categories.push_back(category);
    PlaneCategoryList.Fill(categories, [&](PlaneCategoryModel& tab, PlaneCategory category) {
        tab.category = category;
        tab.Label = ToText(category);
        tab.Selected = category == CurCategoryIndex;
        // The number comes from the same list that RefreshDots uses to mark single planes as new.
        tab.SubscriptValue = static_cast<int>(MainUIHintMgr::Inst()->GetNewPlanes(category).size());
    });
}

void MainPage::OnPlaneCategorySelect(UIBinding::ItemContext* tab) {
    PlaneCategoryList.SelectedItem = nullptr;  // so that the same category can be tapped again
    const PlaneCategory category = static_cast<PlaneCategoryModel*>(tab)->category;
    // The selection is already cleared here, so a tap that is ignored doesn't stay selected
    // either.
    if (TutorialMgr::Inst()->IsWork() || category == CurCategoryIndex) return;
    // CurCategoryIndex is left alone: it changes in DescribePlane, when a plane of the other
    // category is on the stand.
    Messenger::Broadcast(MessengerName::MSG_ChangeCategory, category);
}

void MainPage::RefreshDots() {
    // A growth that still runs would go on writing the Scale of its dot after the dots have been
    // filled anew.
    StopRoutines("ScaleDotAnim");
    const auto& planes = Han::Inst()->GetDisplayPlanes(CurCategoryIndex);
    const auto news = MainUIHintMgr::Inst()->GetNewPlanes(CurCategoryIndex);
    PageIdxDots.Fill(planes, [&](IdxDotModel& dot, const Text& plane) {
        dot.Idx = dot.PositionIndex;
        dot.Col = PlaneRecordMgr::Inst()->IsPlaneOwned(plane) ? Owned : NotOwned;
        dot.Selected = plane == CurrentPlane;
        // Every dot starts at the normal size, so the one chosen before shrinks at once and only
        // the selected one grows.
        dot.Scale = IdxDotModel::DotSize;
        dot.IsNew = std::ranges::find(news, plane) != news.end();
        // A refresh can come while the page's object is inactive. The dot is then selected but
        // keeps its normal size.
        if (dot.Selected && Object()->IsActive()) StartRoutine(ScaleDotAnim(&dot), "ScaleDotAnim");
    });
}

// The reference is taken by value, so the coroutine holds its own copy while it waits between
// frames.
Routine MainPage::ScaleDotAnim(Ref<IdxDotModel> dot) {
    const double start = Time::SinceStart();
    for (float done = 0; done < 1;) {
        co_await NextFrame();
        // Progress comes from the clock and not from a count of frames, so the growth takes the
        // same time at any frame rate. The limit makes the last step exact: a frame at 0.5 seconds
        // gives 0.5, and a late one at 1.3 seconds gives 1, which also ends the loop.
        done = std::min(static_cast<float>(Time::SinceStart() - start) / DotGrowth, 1.0f);
        const float grown = EasingCurvesUtil::easeOutElastic(0, 1, done);
        // An elastic curve swings past its goal before it settles. If grown is 1.1, the scale is 1
        // + 0.5 * 1.1 = 1.55; at the end it is 1.5.
        dot->Scale = IdxDotModel::DotSize + (IdxDotModel::DotChoseSize - IdxDotModel::DotSize) * grown;
    }
}

void MainPage::OnDotItemSelect(UIBinding::ItemContext* dot) {
    PageIdxDots.SelectedItem = nullptr;  // so that the same dot can be tapped again
    if (TutorialMgr::Inst()->IsWork()) return;
    // The message carries the index plus one: a dot with Idx 2 sends 3. Listeners have to count in
    // the same way.
    Messenger::Broadcast(MessengerName::MSG_ClickDotToChangePlane, static_cast<IdxDotModel*>(dot)->Idx + 1);
}

void MainPage::ShowGameModePage() {
    // The stand also shows planes that the player doesn't own, so this is checked before the map
    // opens.
    if (!PlaneRecordMgr::Inst()->IsPlaneOwned(CurrentPlane)) return TipsMar::Create("NotOwnPlane");
    PageMgr::ShowBasePage("MapUIPage");
}

void MainPage::ShowChoosePvpPage() {
    // The lock is checked before the reputation, so a player who has not reached these battles yet
    // is told how to open them and not about a ban.
    if (!GameFuncMgr::IsPvp1Opened())
        return PopPage_ChoosePvp::ExplainLock(GameFuncMgr::Pvp1Limit(), "Intro1v1Func");
    const ReputationProfile& reputation = ProfileMgr::ReputationProfile();
    // The value returned here is the number of seconds that ExplainBan shows as the time left.
    if (!reputation.CanBattle()) return ExplainBan(reputation.RefreshReputationValue());
    PageMgr::ShowPopPage("PopPage_ChoosePvpPage");
}

void MainPage::OnDoubleTapEvt(TapGesture* gesture) {
    // The gesture event isn't bound to this page, so a tap counts only if it began inside the
    // finger area and no other page covers the main page.
    if (FingerRect::Inst()->Contains(gesture->startPosition) && PageHepler::IsMainPageActive()) OnTapCamera();
}

void MainPage::OnTapCamera() { CameraCloseUp::Inst()->Action(); }
void MainPage::ShowAlterationPage() { PageMgr::ShowBaseTabPage("MainPage", "PopPage_Alteration"); }
void MainPage::OnTapPlaneInfo() { PageMgr::ShowPopPage("PopPage_PlaneInfo", {{"planeCode", CurrentPlane}}); }

void MainPage::ShowBuyPlanePage() {
    OnTapPlaneInfo();
    // Without this the flag would keep its value until the next OnChangePlane.
    RefreshNewUnlockPlaneFlag();
}

void MainPage::ShowStorePage() { PageHepler::ToStore(PageHepler::StoreType::None, "MainPage"); }
void MainPage::OnTapFristPurchase() { PageMgr::ShowPopPage<PopPage_FristPurchasePage>(); }
void MainPage::OnTapSocial() { PageMgr::ShowBasePage("SocialPage"); }
void MainPage::OnTapRank() {
    // While a season's reward waits, the page opens on the tab of the teams instead of the
    // player's own rank.
    PageMgr::ShowPopTabPage("PopPage_LeaderboardPage", MainUIHintMgr::Inst()->LeaderboardHint()
                                                           ? "Leaderboard_TopTeams"
                                                           : "Leaderboard_MyRank");
}

void MainPage::ShowPlaneLockedPage() { PlaneOffer::ExplainLock(CurrentPlane); }

void MainPage::ClickWeapon(int tab) {
    PageMgr::ShowBaseTabPage("MainPage", "Main_Weapon", {{"activeIndex", tab}});
}
