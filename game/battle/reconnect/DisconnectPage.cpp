/*
 * Fills a popup with translated texts and keeps the action for its button.
 */
#include "game/battle/reconnect/DisconnectPage.h"

#include "game/common/LanguageManager.h"
#include "game/ui/pages/PageMgr.h"

using namespace engine;

void DisconnectPage::Show(const Text& msg, const Text& button, Callable<void()> action) {
    auto* page = PageMgr::ShowPopPage<DisconnectPage>();
    if (!page) return;
    page->Msg = LanguageManager::GetValue(msg);
    page->ButtonText = LanguageManager::GetValue(button);
    page->_action = std::move(action);
}

void DisconnectPage::Hide() { PageMgr::Hide("DisconnectPage"); }

void DisconnectPage::Click() {
    HideOnceShown();
    // The action is taken out before it runs, so it runs once, and may itself show the page with a
    // new action.
    if (const auto action = std::exchange(_action, {})) action();
}
