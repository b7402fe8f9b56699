/*
 * Fills a tab with cards for one kind of weapon, keeps them up to date and marks a change of the
 * active weapon with an animation. Messages lead to Refresh or RefreshDiscount, which update the
 * cards and activeIndex. A change sets _isIconToPop, and PlaySwitchTween uses it up once
 * StatusManager permits. After the page has come in, a routine scrolls to the card that FocusIndex
 * names.
 */
#include "game/weapons/pages/WeaponListPage.h"

#include <algorithm>

#include "engine/tween/Animate.h"
#include "game/common/MessengerName.h"
#include "game/ui/widgets/StatusManager.h"
#include "game/weapons/WeaponPropertyMgr.h"

using namespace engine;

// The cards are made once, in the order of the code list, so an index keeps meaning the same
// weapon.
void WeaponListPage::OnCreate() {
    for (const Text& weapon : WeaponPropertyMgr::Inst()->GetWeaponCodeList(_kind))
        WeaponList.AddNew()->BindWeapon(weapon);
}

void WeaponListPage::OnBringIn() {
    StatusManager::Inst()->CanPlaySwitchWeaponTween = true;
    // Runs while finishBringIn is still false, so finding the active weapon here starts no
    // animation.
    RefreshDiscount();
    Listen(MessengerName::MSG_SwitchActiveWeapon, &WeaponListPage::Refresh);
    Listen(_kind == WeaponType::Missile ? MessengerName::MSG_MissileLeftAmountUpdate
                                        : MessengerName::MSG_CannonLeftAmountUpdate,
           &WeaponListPage::Refresh);
    Listen(MessengerName::MSG_UserProfileUpdate, &WeaponListPage::RefreshDiscount);
    Listen(MessengerName::MSG_PurchaseWeaponSuccess, &WeaponListPage::OnPurchaseWeaponSuccess);
    Listen(MessengerName::MSG_WeaponConfirmPageFinishDismiss, &WeaponListPage::PlaySwitchTween);
    finishBringIn = true;
}

void WeaponListPage::OnFinishBringIn() { StartRoutine(FocusActiveWeaponItem()); }

void WeaponListPage::OnDismiss() {
    StatusManager::Inst()->CanPlaySwitchWeaponTween = false;
    finishBringIn = false;
}

void WeaponListPage::RefreshDiscount() {
    for (int i = 0; i < WeaponList.Count(); ++i) WeaponList.GetItem(i)->RefreshDiscountInfo();
    Refresh();
}

// If the active weapon moves from card 0 to card 2, the loop finds 2 unequal to activeIndex, asks
// for the animation and stores 2. If no card is active, activeIndex keeps its last value.
void WeaponListPage::Refresh() {
    for (int i = 0; i < WeaponList.Count(); ++i) {
        UGUIWeaponItemModel& weapon = *WeaponList.GetItem(i);
        weapon.RefreshDynamic();
        if (!weapon.IsActive) continue;
        // The first weapon that the page shows is no change.
        if (finishBringIn && i != activeIndex) _isIconToPop = true;
        activeIndex = i;
    }
    PlaySwitchTween();
}

void WeaponListPage::PlaySwitchTween() {
    UGUIWeaponItemModel* active = WeaponList.GetItem(activeIndex);
    // When the flag in StatusManager forbids the animation, _isIconToPop stays set, so a later
    // call can still play it.
    if (!_isIconToPop || !active || !StatusManager::Inst()->CanPlaySwitchWeaponTween) return;
    Tween::Between(
        active, 0.0f, 1, [active](float size) { active->IconScale = Vector3::One * size; }, switchDuration)
        ->SetCurve(switchEase);
    _isIconToPop = false;
}

/// Waits until the layout has placed the items.
Routine WeaponListPage::FocusActiveWeaponItem() {
    co_await NextFrame();
    if (!layout || layout->Object()->Children().empty()) co_return;
    auto* list = layout->Object()->Need<Rectangle>();
    const float card = list->Object()->Children()[0]->Need<Rectangle>()->Size().x;
    // With a padding of 20, cards 300 wide and a spacing of 10, card 2 begins at 20 + 310 * 2 =
    // 640.
    const float wanted =
        layout->Padding().left + (card + layout->Spacing()) * static_cast<float>(FocusIndex());
    // The furthest scroll that still fills the page: a list 1500 wide on a page 1000 wide gives
    // 500. The 640 wanted is then cut to 500, and the list slides to x = -500, since moving it
    // left reveals later cards.
    const float end = list->Size().x - Object()->Need<Rectangle>()->Size().x;
    const float position = std::min(std::max(wanted, 0.0f), end);
    Animate::Slide(list, {-position, list->AnchoredPosition().y}, moveDuration);
}
