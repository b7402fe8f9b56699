/*
 * Runs the handler given by the opener only once the confirming word is typed. OnBringIn stores
 * the handler, every change of the input renews IsConfirmed, and OnTapOk acts on that.
 */
#include "game/settings/pages/PopPage_ReplaceAccountConfirmPage.h"

#include "engine/ui/Selection.h"
#include "game/common/LanguageManager.h"

using namespace engine;

void PopPage_ReplaceAccountConfirmPage::OnCreate() {
    Title = LanguageManager::GetValue("ReplaceConfirmTitle");
    // The match is exact: a space or another case leaves the answer unconfirmed.
    InputCode.OnChange.Add(
        {this, [this](bool) { IsConfirmed = InputCode.Value == LanguageManager::GetValue("Confirm"); }});
}

void PopPage_ReplaceAccountConfirmPage::OnBringIn() {
    const auto told = Param.As<Params>();
    Msg = told.msg;
    Tip = told.tip;
    handle = told.handle;
    InputCode = "";
}

void PopPage_ReplaceAccountConfirmPage::OnFinishBringIn() { Selection::Set(input->Object()); }

void PopPage_ReplaceAccountConfirmPage::OnTapOk() {
    if (!IsConfirmed) return;
    // Moved out before the call, so a second tap finds no handler, and OnDismiss can clear the
    // member without touching the one that runs.
    if (const auto replace = std::exchange(handle, {})) replace();
    Hide();
}
