/*
 * Hosts the tabs of the store, or a lock page while the shop is not open to the player. OnRefresh
 * settles the lock first, then the chest button that depends on it, then the tab to show. The
 * model keeps the last tab in Index, and updates of the user profile refresh the chest button
 * while the page is up.
 */
#include "game/store/pages/PopPage_Store.h"

#include "game/common/LanguageManager.h"
#include "game/common/MessengerName.h"
#include "game/config/GameFuncMgr.h"
#include "game/hangar/hall/Han.h"
#include "game/hangar/pages/FuncLockPage.h"
#include "game/player/ProfileMgr.h"
#include "game/store/iap/IAPChestDataProfile.h"
#include "game/ui/pages/PageMgr.h"

using namespace engine;

namespace {

// Indexed by Tab, which starts at 1; the empty entry fills place 0, and the order must match the
// enum.
constexpr const char* TabPages[] = {"", "Store_Discount", "Store_GiftBag", "Store_Senior"};

const std::vector<ChestIdData>& BoughtChests() { return ProfileMgr::IAPChestDataProfile().GetAllChestData(); }

}  // namespace

void PopPage_StoreModel::OnCreated() {
    Title = LanguageManager::GetValue("Store");
    // A tab without a text is hidden.
    if (PageMgr::Exists(TabPages[Discount])) Button1Text = LanguageManager::GetValue("Discount");
    if (PageMgr::Exists(TabPages[GiftBag])) Button2Text = LanguageManager::GetValue("GiftBag");
    if (PageMgr::Exists(TabPages[Senior])) Button3Text = LanguageManager::GetValue("Senior");
}

void PopPage_StoreModel::SetPageIndex(int index) {
    Index = index;
    Page->ShowTabPage(TabPages[index]);
}

void PopPage_StoreModel::OnTapOpenIAPChest() {
    // Takes the last chest of the list. The test for emptiness is needed because back() on an
    // empty vector is undefined.
    if (!BoughtChests().empty()) ProfileMgr::IAPChestDataProfile().OpenChest(BoughtChests().back().ChestId);
}

void PopPage_StoreModel::RefreshIAPChestButton() {
    IAPChestButtonVisible = !IsLock && !BoughtChests().empty();
}

void PopPage_Store::OnRefresh() {
    const int wanted = Param.As<Params>().Index;
    Param.Clear();
    PopPage_StoreModel& model = *StandardModel();
    // Must be set before RefreshIAPChestButton, which reads it.
    model.IsLock = !GameFuncMgr::IsShopOpened();
    model.RefreshIAPChestButton();
    // An index of 0 means that no tab was asked for. Then a last Index of 2 opens GiftBag again,
    // and an Index of 0 is raised to 1, Discount.
    if (model.IsLock)
        ShowTabPage("LockPage", PageMgr::ParamOf<FuncLockPage>("Store"));
    else
        model.SetPageIndex(wanted ? wanted : std::max<int>(model.Index, PopPage_StoreModel::Discount));
}

void PopPage_Store::OnBringIn() {
    // There may be no Han where the store opens, hence the test. OnDismiss has to switch the
    // camera on again.
    if (Han::Exist()) Han::Inst()->Active3DCamera(false);
    Listen(MessengerName::MSG_UserProfileUpdate, &PopPage_StoreModel::RefreshIAPChestButton);
}

void PopPage_Store::OnDismiss() {
    if (Han::Exist()) Han::Inst()->Active3DCamera(true);
}
