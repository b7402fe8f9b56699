/*
 * Opening turns the battle's sound off and, offline, stops time; dismissal undoes both. GoTo hands
 * the pause over to the next page by making OnDismiss skip that step.
 */
#include "game/battle/hud/PausingPage.h"

#include "game/battle/net/GameRoomMgr.h"
#include "game/common/MessengerName.h"
#include "game/common/TimeEx.h"
#include "game/ui/pages/PageMgr.h"

void PausingPage::OnBringIn() {
    _isFollowed = false;
    Messenger::Broadcast(MessengerName::MSG_TurnInGameAudio, false);
    if (!Photon::GameRoomMgr::Inst()->IsOnlineGame()) TimeEx::PauseTime();
}

void PausingPage::OnDismiss() {
    if (!_isFollowed) StopPause();
}

void PausingPage::StopPause() {
    TimeEx::ResumeTime();
    Messenger::Broadcast(MessengerName::MSG_TurnInGameAudio, true);
}

void PausingPage::GoTo(std::string_view pageName) {
    if (!IsFinishedBringIn()) return;
    // Set before Hide, since OnDismiss reads it.
    _isFollowed = true;
    Hide();
    PageMgr::ShowPopPage(pageName);
}
