#include "game/battle/hud/PopPage_PausePage.h"

#include "game/battle/net/GameRoomMgr.h"
#include "game/common/MessengerName.h"
#include "game/common/TimeEx.h"
#include "game/settings/LanguageManager.h"

void PopPage_PausePage::OnBringIn() {
    Title = LanguageManager::GetValue("Pause");
    Messenger::Broadcast(MessengerName::MSG_TurnInGameAudio, false);
    ExitButtonVisible = !Photon::GameRoomMgr::Inst()->IsOnlineGame();
    if (ExitButtonVisible) TimeEx::PauseTime();
}

/// Whoever hides it, the battle goes on.
void PopPage_PausePage::OnDismiss() {
    TimeEx::ResumeTime();
    Messenger::Broadcast(MessengerName::MSG_TurnInGameAudio, true);
}

void PopPage_PausePage::OnTapClose() {
    if (IsFinishedBringIn()) Hide();
}

void PopPage_PausePage::Click_Surrender() {
    Hide();
    Messenger::Broadcast(MessengerName::MSG_Surrender);
}
