/*
 * Opens dialogs and carries the player's answer back. Show and ShowPayPage pack texts, handlers
 * and options into page parameters, from which OnBringIn fills _question and the translated
 * properties. A tap on a button only stores its handler and hides the page; OnFinishDismiss calls
 * it. WhenFree keeps questions in _waiting until CanOpen permits them.
 */
#include "game/ui/pages/UGUIDialogPage.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "engine/scene/Scenes.h"
#include "game/common/Invoker.h"
#include "game/common/LanguageManager.h"
#include "game/ui/pages/PageMgr.h"

using namespace engine;

namespace {

void Open(const char* pageName, PageParam param, const DialogOptions& options) {
    // Merged before the template is chosen below, so that a "pageName" among the options takes the
    // place of the given one.
    param.Merge(options.pageParam);
    param.Add("cancelable", options.cancelable);
    param.Add("closeVisible", options.closeVisible);
    param.Add("pays", options.pays);
    PageMgr::ShowPopPage(param.TryGet<Text>("pageName", pageName), param);
}

}  // namespace

void UGUIDialogPage::Show(const Text& title, const Text& message, const Text& submessage,
                          const DialogButton& button, const DialogOptions& options) {
    // The keys are spelt like the fields of Params, including the small b in "centerbtnEvtHandle".
    Open("ConfirmPage",
         {{"title", title},
          {"message", message},
          {"submessage", submessage},
          {"btnNum", 1},
          {"centerBtnTxt", button.text},
          {"centerbtnEvtHandle", button.handler}},
         options);
}

void UGUIDialogPage::Show(const Text& title, const Text& message, const Text& submessage,
                          const DialogButton& left, const DialogButton& right, const DialogOptions& options) {
    Open("ConfirmPage",
         {{"title", title},
          {"message", message},
          {"submessage", submessage},
          {"btnNum", 2},
          {"leftBtnTxt", left.text},
          {"leftBtnEvtHandle", left.handler},
          {"rightBtnTxt", right.text},
          {"rightBtnEvtHandle", right.handler}},
         options);
}

void UGUIDialogPage::ShowPayPage(const Text& title, const Text& message, const Text& submessage,
                                 const DialogButton& left, const Cost& cost, const DialogButton& right,
                                 const DialogOptions& options) {
    if (cost == Cost::None) return Log::Error("货币不能为空!");
    // The right button's text travels as "behavior" beside the cost, not as "rightBtnTxt".
    Open("PayConfirmPage",
         {{"title", title},
          {"message", message},
          {"submessage", submessage},
          {"btnNum", 2},
          {"leftBtnTxt", left.text},
          {"leftBtnEvtHandle", left.handler},
          {"cost", cost},
          {"behavior", right.text},
          {"rightBtnEvtHandle", right.handler}},
         options);
}

void UGUIDialogPage::WhenFree(const Callable<void()>& ask) {
    // Asks at once only if nobody is waiting, so that a new question does not overtake older ones.
    if (_waiting->empty() && CanOpen()) return ask();
    if (std::ranges::count(*_waiting, ask)) return;
    _waiting->push_back(ask);
    const auto askNow = [ask] {
        // Removed before the call, so that the question may queue itself again while it runs. One
        // whose target is gone is removed too; otherwise the list would not become empty.
        std::erase(*_waiting, ask);
        if (ask.IsAlive()) ask();
    };
    KTools::Invoker::Inst()->InvokeEventWhile(askNow, &CanOpen, 0);
}

bool UGUIDialogPage::CanOpen() {
    // A page needs a parent to appear in. In Level3 this stays false, so questions wait for
    // another scene.
    return PageMgr::UIParent() && Scenes::Active().Name() != "Level3" &&
           !PageMgr::IsAnyPageActive({"ConfirmPage", "PayConfirmPage", "PurchasePage"});
}

void UGUIDialogPage::OnBringIn() {
    _question = Param.As<Params>();
    Title = LanguageManager::GetValue(_question.title);
    Message = LanguageManager::GetValue(_question.message);
    SubMessage = LanguageManager::GetValue(_question.submessage);
    CenterBtnTxt = LanguageManager::GetValue(_question.centerBtnTxt);
    LeftBtnTxt = LanguageManager::GetValue(_question.leftBtnTxt);
    RightBtnTxt = LanguageManager::GetValue(_question.rightBtnTxt);
    BtnNum = _question.btnNum;
    CloseVisible = _question.closeVisible;
    Pays = _question.pays;
    // A dialog with one button counts as answered, however it closes.
    _chosen = BtnNum == 1 ? _question.centerbtnEvtHandle : nullptr;
}

// The handler comes in as a copy, because OnDismiss clears _question before the handler is called.
void UGUIDialogPage::Choose(Callable<void()> handler) {
    // Taps are ignored while the dialog is still coming in.
    if (!IsFinishedBringIn()) return;
    _chosen = std::move(handler);
    Hide();
}

void UGUIDialogPage::OnTapClose() {
    if (!IsFinishedBringIn() || !_question.cancelable) return;
    _chosen = nullptr;
    Hide();
}

void UGUIDialogPage::OnDismiss() {
    // Lets go of the handlers and parameters, but leaves _chosen for OnFinishDismiss.
    _question = {};
    Param.Clear();
}

// Empties _chosen before the call: if the handler opens a dialog on this page, the value that
// OnBringIn sets is not wiped afterwards.
void UGUIDialogPage::OnFinishDismiss() {
    // The handler may open the next dialog.
    if (const auto chosen = std::exchange(_chosen, nullptr); chosen.IsAlive()) chosen();
}
