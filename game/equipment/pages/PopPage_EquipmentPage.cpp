/*
 * Runs the laboratory page: it switches between three tabs, shows the player's parts and the
 * storage's fill level, and opens a bubble for a tapped part. The tab to show comes in through
 * Param, both on opening and on a later refresh. PartType holds the part in the bubble and is none
 * while it is closed, which is how a second tap is recognized. The lists stay invisible at first,
 * until their layout has settled.
 */
#include "game/equipment/pages/PopPage_EquipmentPage.h"

#include "engine/input/Input.h"
#include "engine/scene/Time.h"
#include "engine/ui/Selection.h"
#include "game/common/LanguageManager.h"
#include "game/common/MessengerName.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/MiscCfgData.h"
#include "game/display/LocalizeUtils.h"
#include "game/equipment/EquipRecordMgr.h"
#include "game/equipment/pages/PopPage_ExchangeParts.h"
#include "game/player/RawMatRecordMgr.h"
#include "game/store/CostHelper.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/UGUIDialogPage.h"

using namespace engine;

namespace {

// Indexed by the tab number, which starts at 1 in the order of the three button texts: 2 opens
// Equipment_Install.
constexpr const char* TapPageName[] = {"", "Equipment_Create", "Equipment_Install", "Equipment_Storage"};

constexpr CostType allParts[] = {CostType::A1, CostType::A2, CostType::A3, CostType::B1, CostType::B2,
                                 CostType::B3, CostType::C1, CostType::C2, CostType::C3, CostType::D1,
                                 CostType::D2, CostType::D3, CostType::AX};

void ShowStorage() {
    PageMgr::ShowBaseTabPage(
        "MainPage", "PopPage_Alteration", "PopPage_EquipmentPage",
        PageMgr::ParamOf<PopPage_EquipmentPage>(int{PopPage_EquipmentPageModel::Storage}));
}

}  // namespace

void PopPage_EquipmentPageModel::OnCreated() {
    Title = LanguageManager::GetValue("Lab");
    Button1Text = LanguageManager::GetValue("Create");
    Button2Text = LanguageManager::GetValue("Install");
    Button3Text = LanguageManager::GetValue("Repository");
}

void PopPage_EquipmentPageModel::ClickButton(int index) {
    Index = index;
    Page->ShowTabPage(TapPageName[index]);
}

void PopPage_EquipmentPageModel::RefreshOwnParts() {
    // Each part has an item at a fixed position, even if the player has none of it; PartsItem then
    // hides itself.
    PartsItemList.Fill(allParts, [](PartsItem& item, CostType part) {
        item.SetUp(part, RawMatRecordMgr::Inst()->GetRawMatNum(part));
    });
    RefreshStorage();
}

void PopPage_EquipmentPageModel::RefreshStorage() {
    RepositoryStatus = Format("{0}/{1}", EquipRecordMgr::Inst()->SpareEquipList().size(),
                              CfgDataCollection::GetMiscCfgData().EquipRepMaxVolume);
}

void PopPage_EquipmentPageModel::ShowBubble(CostType part) {
    PartType = part;
    Name = LocalizeUtils::GetPartsName(part);
    Des = LocalizeUtils::GetPartsDesc(part);
    ButtonActive = CostHelper::CanExchangeOtherCostType(part);
    BubbleActive = true;
}

void PopPage_EquipmentPageModel::SetBubbleDeActive() {
    BubbleActive = false;
    PartType = CostType::none;
}

void PopPage_EquipmentPageModel::OnTapExchange() {
    // Must come before the bubble closes, because closing sets PartType to none.
    Exchange(PartType);
    SetBubbleDeActive();
}

void PopPage_EquipmentPageModel::Exchange(CostType part) {
    PageMgr::ShowPopPage<PopPage_ExchangeParts>(part);
}

// Shared by the actions that need a free place in the storage. The button leads to the storage
// tab, where the player can take pieces apart.
void PopPage_EquipmentPage::ShowStorageFull(const char* title) {
    UGUIDialogPage::Show(title, "EquipStorageLimitHint", nullptr, {"EquipStorage", &ShowStorage});
}

void PopPage_EquipmentPage::OnCreate() { canvasGroup->SetOpacity(0); }

void PopPage_EquipmentPage::OnRefresh() {
    // Before the page has come in, OnBringIn will open the tab itself, and doing it here as well
    // would use up Param too early.
    if (IsFinishedBringIn()) TapPage();
}

void PopPage_EquipmentPage::OnBringIn() {
    StandardModel()->RefreshOwnParts();
    TapPage();
    Listen(MessengerName::MSG_ReclaimEquipmentSuccess, &PopPage_EquipmentPageModel::RefreshOwnParts);
    Listen(MessengerName::MSG_UserProfileUpdate, &PopPage_EquipmentPageModel::RefreshOwnParts);
    // Fitting or removing a piece changes the number of spare pieces but no parts, so the storage
    // text is enough here.
    Listen(MessengerName::MSG_InstallEquipmentSuccess, &PopPage_EquipmentPageModel::RefreshStorage);
    Listen(MessengerName::MSG_UninstallEquipmentSuccess, &PopPage_EquipmentPageModel::RefreshStorage);
    Listen(MessengerName::MSG_PartsItemClick, &PopPage_EquipmentPage::OnPartsItemClick);
    enterPageTime = Time::Now();
    // The opacity is below 1 on the first opening, and again when OnDismiss has reset it.
    if (canvasGroup->Opacity() < 1) StartRoutine(ShowContent());
}

void PopPage_EquipmentPage::TapPage() {
    // The index must be read before Param is cleared.
    const int index = Param.As<Params>().Index;
    Param.Clear();
    StandardModel()->ClickButton(index);
}

/// Shows the lists after some frames, when all their elements have their places.
Routine PopPage_EquipmentPage::ShowContent() {
    for (int frame = 0; frame < 3; ++frame) co_await EndOfFrame();
    canvasGroup->SetOpacity(1);
}

void PopPage_EquipmentPage::OnDismiss() {
    constexpr double Settled = 2;  // in seconds
    // The time adds up over several openings. After 0.5 and 1 seconds the total is 1.5, so the
    // page is hidden and fades the wait in again next time; one more second makes 2.5, and it
    // stays visible from then on.
    pageTotalDisplayTime += Time::Now() - enterPageTime;
    if (pageTotalDisplayTime < Settled) canvasGroup->SetOpacity(0);
}

void PopPage_EquipmentPage::OnFinishDismiss() {
    // The selected object may not outlive the page, so the pointer is dropped along with the
    // bubble.
    lastBubbleGo = nullptr;
    StandardModel()->SetBubbleDeActive();
}

void PopPage_EquipmentPage::OnPartsItemClick(PartsItem* item) {
    if (!item) return;
    // A second tap on the same part closes its bubble. As this resets PartType, a third tap opens
    // it again.
    if (item->PartType == StandardModel()->PartType) return StandardModel()->SetBubbleDeActive();
    StandardModel()->ShowBubble(item->PartType);
    lastBubbleGo = Selection::Current();
    // The selected object's position is converted to the space of the bubble's parent, since the
    // bubble is placed by its local position. Without a selection, the bubble stays where it was.
    if (lastBubbleGo)
        rectTransform->Object()->SetLocalPosition(
            rectTransform->Object()->Parent()->PointToLocal(lastBubbleGo->Position()) + bubbleOffset);
}

/// A touch outside of the bubble closes it.
void PopPage_EquipmentPage::LateUpdate() {
    if (!StandardModel()->BubbleActive || (!Input::PointerWentDown() && Input::Touches().empty())) return;
    const SceneObject* touched = Selection::Current();
    // The tapped part itself counts as inside: OnPartsItemClick closes the bubble for it. If it
    // were closed here first, PartType would be none and the click would open it again.
    const bool isMeant =
        touched && lastBubbleGo && (touched == lastBubbleGo || touched->IsChildOf(rectTransform->Object()));
    if (!isMeant) StandardModel()->SetBubbleDeActive();
}
