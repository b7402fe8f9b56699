/*
 * Keeps the ways back out of nested settings pages as a stack, last in, first out. Every change of
 * it renews ReturnActive.
 */
#include "game/settings/pages/PopPage_SettingPage.h"

#include "game/common/LanguageManager.h"

using namespace engine;

void PopPage_SettingPageModel::PushAction(const Callable<void()>& action) {
    // Only a repeat directly on top is dropped: A, A, B, A leaves A, B, A.
    if (_backActions.empty() || _backActions.back() != action) _backActions.push_back(action);
    AutoSetActive();
}

/// The action may say anew how to go back from where it leads.
void PopPage_SettingPageModel::OnTapReturn() {
    if (_backActions.empty()) return;
    const Callable<void()> action = _backActions.back();
    // Popped before the call; afterwards, this would remove what the action has just pushed.
    _backActions.pop_back();
    action();
    AutoSetActive();
}

void PopPage_SettingPageModel::Clear() {
    _backActions.clear();
    AutoSetActive();
}

void PopPage_SettingPage::OnCreate() { StandardModel()->Title = LanguageManager::GetValue("Setting_Title"); }

void PopPage_SettingPage::ShowSettings() {
    ShowTabPage("Setting_Settings");
    // The list is the outermost page, so steps left by an inner page must not remain.
    ClearFuncBack();
}
