#include "game/ui/pages/UGUIDialogPage.h"

#include "engine/core/Log.h"
#include "game/settings/LanguageManager.h"
#include "game/ui/pages/PageMgr.h"

using namespace engine;

namespace {

void Open(const char* pageName, PageParam param, const DialogOptions& options) {
    param.Merge(options.pageParam);
    param.Add("cancelable", options.cancelable);
    param.Add("closeVisible", options.closeVisible);
    PageMgr::ShowPopPage(param.TryGet<Text>("pageName", pageName), param);
}

}  // namespace

void UGUIDialogPage::Show(const Text& title, const Text& message, const Text& submessage,
                          const DialogButton& button, const DialogOptions& options) {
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

void UGUIDialogPage::OnBringIn() {
    _question = Param;
    const auto text = [&](std::string_view key, const char* otherwise = "") {
        const Text given = Param.TryGet<Text>(key);
        return LanguageManager::GetValue(given.IsNone() ? otherwise : given);
    };
    Title = text("title");
    Message = text("message");
    SubMessage = text("submessage");
    CenterBtnTxt = text("centerBtnTxt", "Ok");
    LeftBtnTxt = text("leftBtnTxt", "Cancel");
    RightBtnTxt = text("rightBtnTxt", "Ok");
    BtnNum = Param.TryGet<int>("btnNum", 1);
    CloseVisible = Param.TryGet<bool>("closeVisible");
    // What is only acknowledged counts as read, however the dialog goes.
    _chosen = BtnNum == 1 ? Param.TryGet<Callable<void()>>("centerbtnEvtHandle") : nullptr;
}

void UGUIDialogPage::Choose(std::string_view handler) {
    if (!IsFinishedBringIn()) return;
    _chosen = _question.TryGet<Callable<void()>>(handler);
    Hide();
}

void UGUIDialogPage::OnTapClose() {
    if (!IsFinishedBringIn() || !_question.TryGet<bool>("cancelable", true)) return;
    _chosen = nullptr;
    Hide();
}

void UGUIDialogPage::OnDismiss() {
    _question.Clear();
    Param.Clear();
}

void UGUIDialogPage::OnFinishDismiss() {
    // It may open the next dialog.
    if (const auto chosen = std::exchange(_chosen, nullptr); chosen.IsAlive()) chosen();
}
