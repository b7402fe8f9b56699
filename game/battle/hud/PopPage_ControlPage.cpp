#include "game/battle/hud/PopPage_ControlPage.h"

#include "game/common/LanguageManager.h"
#include "game/common/MessengerName.h"
#include "game/player/LocalUserProfile.h"
#include "game/player/ProfileMgr.h"
#include "game/tutorial/TutorialMgr.h"

void PopPage_ControlPage::OnCreate() { IsInTutorial = TutorialMgr::Inst()->IsWork(); }

void PopPage_ControlPage::OnBringIn() {
    PausingPage::OnBringIn();
    const auto& profile = ProfileMgr::LocalUserProfile();
    Title = LanguageManager::GetValue("ControlSettings");
    IsSelectedControl = false;
    IsControlPad = !IsInTutorial && profile.IsControlPad();
    IsGravity = !IsInTutorial && !profile.IsControlPad();
    IsInvertY = !IsInTutorial && profile.IsRevertY();
}

void PopPage_ControlPage::ClickControlPad() {
    if (!IsControlPad) Select(true);
}
void PopPage_ControlPage::ClickGravity() {
    if (!IsGravity) Select(false);
}

void PopPage_ControlPage::Select(bool isControlPad) {
    IsControlPad = isControlPad;
    IsGravity = !isControlPad;
    IsSelectedControl = true;
    ProfileMgr::LocalUserProfile().SetIsControlPad(isControlPad);
    Messenger::Broadcast(MessengerName::MSG_SelectControlMode);
}

void PopPage_ControlPage::ClickInvertY() {
    IsInvertY = !IsInvertY;
    ProfileMgr::LocalUserProfile().SetIsRevertY(IsInvertY);
}

void PopPage_ControlPage::ClickRecalibrate() {
    if (!IsControlPad) GoTo("PopPage_CalibratePage");
}

void PopPage_ControlPage::ClickConfirm() {
    if (IsInTutorial && !IsSelectedControl) return;
    Hide();
    Messenger::Broadcast(MessengerName::MSG_ConfirmSelectControl);
}

void PopPage_ControlPage::OnTapClose() {
    if (!IsInTutorial) Hide();
}
