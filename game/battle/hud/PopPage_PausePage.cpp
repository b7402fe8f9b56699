/*
 * Fills the page from the current room each time it opens, and leads on to the settings, the
 * calibration or surrender. Online battles get another title and no exit button, since they aren't
 * paused.
 */
#include "game/battle/hud/PopPage_PausePage.h"

#include "engine/input/Input.h"
#include "game/battle/missions/MissionBriefing.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/common/LanguageManager.h"
#include "game/common/MessengerName.h"
#include "game/player/LocalUserProfile.h"
#include "game/player/ProfileMgr.h"
#include "game/tutorial/TutorialMgr.h"

using namespace engine;

void PopPage_PausePage::OnBringIn() {
    PausingPage::OnBringIn();
    const Photon::GameRoomMgr* room = Photon::GameRoomMgr::Inst();
    Title = LanguageManager::GetValue(room->IsOnlineGame() ? "BattleGoesOn" : "Pause");
    Mission = MissionBriefing::GetName(room->GameMode, room->MissionID);
    Goal = MissionBriefing::GetGoal(room->GameMode, room->MissionID);
    ExitButtonVisible = !room->IsOnlineGame();
    const bool isTilting = !ProfileMgr::LocalUserProfile().IsControlPad() && !Input::HasKeyboard();
    // In the tutorial Click_Setting can lead only to the calibration, which is of use just to
    // those who tilt; with the stick or a keyboard the button is hidden.
    SettingsVisible = !TutorialMgr::Inst()->IsWork() || isTilting;
}

void PopPage_PausePage::OnTapClose() {
    if (IsFinishedBringIn()) Hide();
}

/// In the tutorial the player has just chosen how to steer, so he can only correct the tilt.
void PopPage_PausePage::Click_Setting() {
    // Outside the tutorial the whole settings page opens.
    if (!TutorialMgr::Inst()->IsWork()) return GoTo("PopPage_ControlPage");
    Log::Warning("Click_Setting 引导中不响应.");
    if (!ProfileMgr::LocalUserProfile().IsControlPad()) GoTo("PopPage_CalibratePage");
}

void PopPage_PausePage::Click_Surrender() {
    Hide();
    Messenger::Broadcast(MessengerName::MSG_Surrender);
}
