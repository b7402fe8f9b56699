/*
 * Lets a player enter a first name or change it, for diamonds where that is due. Refresh sets the
 * texts and the price; OnTapRightBtn tidies and checks what was typed. A first name goes straight
 * to Rename, while a change passes through AskAgain and Pay, and through OnPaid if it costs
 * something. A refusal keeps the page open, and OnRefuse brings the cursor back to the field.
 */
#include "game/settings/pages/Setting_ChangeNamePage.h"

#include "engine/data/Texts.h"
#include "engine/ui/Selection.h"
#include "game/analytics/GameAnalysis.h"
#include "game/chat/FilterWordManager.h"
#include "game/chat/InputFilter.h"
#include "game/common/LanguageManager.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/MiscCfgData.h"
#include "game/config/UtilArgs.h"
#include "game/display/UIDataUtils.h"
#include "game/player/UserAliasRecordMgr.h"
#include "game/player/UserProfile.h"
#include "game/player/net/Client.h"
#include "game/player/net/Server.h"
#include "game/store/CostHelper.h"
#include "game/store/pages/PurchaseWorkflow.h"
#include "game/tutorial/TutorialMgr.h"
#include "game/ui/pages/TipsMar.h"
#include "game/ui/pages/UGUIDialogPage.h"

using namespace engine;

namespace {

// Goes by the progress of the tutorial, not by the name itself: until that stage is complete, the
// page treats the name as the first one.
bool HasName() { return TutorialMgr::Inst()->IsComplete(TutorialStage::ChangeName); }

Cost Price() { return {CostType::diamond, CfgDataCollection::GetMiscCfgData().ChangeNameDiamond}; }

}  // namespace

void Setting_ChangeNamePageModel::Refresh() {
    LeftBtnTxt = LanguageManager::GetValue("Cancel");
    RightBtnTxt = LanguageManager::GetValue("Ok");
    // The first name is free, and so is a change while CanUserAliasChange allows it. Pay goes by
    // this value later, so it has to be set by Refresh before the button is tapped.
    NeedDiamond = HasName() && !UserAliasRecordMgr::Inst()->CanUserAliasChange();
    Title = LanguageManager::GetValue(HasName() ? "ChangeName" : "InputNameTitle");
    Diamond = Price().costValue;
    DiamondTxtColor =
        CostHelper::IsMoneyEnough(Price()) ? UIDataUtils::WHITE_TXT_COLOR : UIDataUtils::RED_TXT_COLOR;
    if (NeedDiamond)
        Message = LanguageManager::GetValue("ChangeNameTips_2", Price().costValue);
    else
        Message = LanguageManager::GetValue(HasName() ? "ChangeNameTips_1" : "InputNameMsg");
}

void Setting_ChangeNamePageModel::OnTapRightBtn() {
    // Trimmed before the checks, so spaces around the old name do not make it a new one.
    UserAlias = Trim(UserAlias.Value);
    const Text fault = FindFault();
    if (!fault.IsEmpty()) return Refuse(fault);
    // From here on the filtered text is what counts: it is compared with the present name, shown
    // in the question and sent by Rename.
    UserAlias = InputFilter::Filter(UserAlias, UtilArgs::Inst()->UserAliasCharacterLimit);
    // Only for those who have a name; a first name may equal the alias that the profile already
    // holds.
    if (HasName() && UserAlias == UserProfile::Inst()->UserAlias) return Refuse("NameNotChanged");
    // AskAgain only opens the dialog, and the page closes right after it. The answer arrives
    // through Pay, so UserAlias and NeedDiamond must keep their values until then.
    HasName() ? AskAgain() : Rename();
    OnTapClose();
}

/// The key of what is wrong with the name, if anything is.
Text Setting_ChangeNamePageModel::FindFault() const {
    if (InputFilter::IsBlank(UserAlias)) return "NameIsNull";
    bool isInsulting = false;
    // Only the flag is wanted here; the text that the filter returns is dropped.
    FilterWordManager::Filter(UserAlias, isInsulting);
    return isInsulting ? "SensitiveWordsWarning" : "";
}

void Setting_ChangeNamePageModel::Refuse(const Text& fault) {
    TipsMar::Create(fault);
    OnRefuse.Invoke();
}

void Setting_ChangeNamePageModel::AskAgain() {
    const Text question =
        LanguageManager::GetValue("ChangeNameConfirmMsg") + "\n\n" + InputFilter::AsTyped(UserAlias);
    // Cancelling needs no handler, as nothing has been changed or paid by then.
    UGUIDialogPage::Show("ChangeNameConfirmTitle", question, "",
                         {"OK", {this, &Setting_ChangeNamePageModel::Pay}}, {.pays = NeedDiamond});
}

void Setting_ChangeNamePageModel::Pay() {
    if (!NeedDiamond) return Rename();
    // The rename waits for OnPaid, so a purchase that does not go through leaves the old name.
    PurchaseWorkflow::Inst()->StartPurchase(Price(), {this, &Setting_ChangeNamePageModel::OnPaid});
}

void Setting_ChangeNamePageModel::OnPaid() {
    Rename();
    GA::GameAnalysis::GA_ChangeName(Price());
}

/// The chats take his name from the server: it has to know the new one before he speaks.
void Setting_ChangeNamePageModel::Rename() {
    Client::Request("ChangeAlias", {UserAlias.Value});
    Server::Inst()->Flush();
}

void Setting_ChangeNamePage::OnCreate() {
    if (!input) return;
    // The same limit that OnTapRightBtn gives to the filter; the two have to agree, or the field
    // would accept more than is kept.
    input->characterLimit = UtilArgs::Inst()->UserAliasCharacterLimit;
    input->Edited.Add({this, &Setting_ChangeNamePage::OnEdited});
}

void Setting_ChangeNamePage::OnBringIn() {
    // Worked out anew at each showing, since the player's diamonds and the right to a free change
    // may differ from last time.
    StandardModel()->Refresh();
    Listen(StandardModel()->OnRefuse, &Setting_ChangeNamePage::AwaitName);
}

void Setting_ChangeNamePage::AwaitName() {
    if (input) Selection::Set(input->Object());
}

void Setting_ChangeNamePage::OnEdited(Text text) { input->SetText(InputFilter::RemoveNewline(text)); }
