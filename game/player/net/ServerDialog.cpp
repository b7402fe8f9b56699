/*
 * Hands each dialog to the Invoker as a stored call, with a condition that looks at the scene flag
 * and at other dialogs.
 */
#include "game/player/net/ServerDialog.h"

#include "game/common/Invoker.h"

using namespace engine;

void ServerDialog::ShowLater(Callable<void()> show) {
    KTools::Invoker::Inst()->InvokeEventWhile(
        std::move(show), [] { return !*_isOnTheWay && UGUIDialogPage::CanOpen(); }, 0);
}

// The lambda copies all arguments, since it can run after the caller's own have gone.
void ServerDialog::Show(const Text& title, const Text& message, const Text& submessage,
                        const DialogButton& button, const DialogOptions& options) {
    ShowLater([=] { UGUIDialogPage::Show(title, message, submessage, button, options); });
}

void ServerDialog::Show(const Text& title, const Text& message, const Text& submessage,
                        const DialogButton& left, const DialogButton& right, const DialogOptions& options) {
    ShowLater([=] { UGUIDialogPage::Show(title, message, submessage, left, right, options); });
}
