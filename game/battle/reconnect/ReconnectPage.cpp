/*
 * Shows either a running attempt, whose dots Update moves on, or a fixed final message. Being
 * enabled is what tells the two apart.
 */
#include "game/battle/reconnect/ReconnectPage.h"

#include "engine/data/Format.h"
#include "engine/scene/Time.h"
#include "game/common/LanguageManager.h"
#include "game/ui/pages/PageMgr.h"

using namespace engine;

void ReconnectPage::ShowReconnect(int reconnectCount, int maxReconnectCount) {
    auto* page = PageMgr::ShowPopPage<ReconnectPage>();
    if (!page) return;
    // The page may have been disabled by ShowReconnectFailed, and its dots would then stand still.
    page->SetEnabled(true);
    page->_reconnectCount = reconnectCount;
    page->_maxReconnectCount = maxReconnectCount;
    page->ShowAttempt();
}

void ReconnectPage::ShowReconnectFailed() {
    auto* page = PageMgr::ShowPopPage<ReconnectPage>();
    if (!page) return;
    // Without this, Update would soon write the text of an attempt over the message.
    page->SetEnabled(false);
    page->ReconnectText = LanguageManager::GetValue("ReturnToHangar");
}

void ReconnectPage::HideReconnect() { PageMgr::Hide("ReconnectPage"); }

void ReconnectPage::Update() {
    const int before = static_cast<int>(_ellipsisValue);
    // Unscaled time keeps the dots moving while the game is paused.
    _ellipsisValue += Time::UnscaledDelta();
    // The text is built anew only when a whole second is passed, as from 1.98 to 2.01.
    if (static_cast<int>(_ellipsisValue) != before) ShowAttempt();
}

/// Shows as many dots as seconds have gone by, so that the player sees that something happens.
void ReconnectPage::ShowAttempt() {
    constexpr const char* Ellipsis[] = {"   ", ".  ", ".. ", "..."};
    ReconnectText =
        Format(LanguageManager::GetValue("Reconnecting"), std::max(_reconnectCount, 1), _maxReconnectCount,
               Ellipsis[static_cast<int>(_ellipsisValue) % std::size(Ellipsis)]);
}
