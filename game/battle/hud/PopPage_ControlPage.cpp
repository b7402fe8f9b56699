/*
 * Keeps the page's bound flags, the hints derived from them and the player's profile in step.
 * Select and ClickInvertY change the flags, write the profile and call ShowHints, which rebuilds
 * the texts. Update calls it too when a keyboard comes or goes. In the tutorial the page opens
 * with no way of steering marked, and confirming or closing waits for the rules below.
 */
#include "game/battle/hud/PopPage_ControlPage.h"

#include "engine/assets/Bundle.h"
#include "engine/assets/Template.h"
#include "engine/input/Input.h"
#include "engine/input/KeyStick.h"
#include "game/common/LanguageManager.h"
#include "game/common/MessengerName.h"
#include "game/player/LocalUserProfile.h"
#include "game/player/ProfileMgr.h"
#include "game/tutorial/TutorialMgr.h"
#include "game/ui/widgets/KeyNames.h"

using namespace engine;

namespace {

/// All keys of the battle, as the HUD has them.
Text KeysOfBattle() {
    // Key names are looked up by path in the HUD's template, so renaming or moving a button there
    // breaks this list. The order of arguments has to fit the text "ControlKeys".
    const Ref<Template> hud = Assets::Find<Template>("HUDPage");
    const auto key = [&](const char* path) { return KeyNames::Touching(hud->root->Find(path)); };
    return LanguageManager::GetValue(
        "ControlKeys", KeyNames::Steering(), key("Right/PosAdapter/Container/FireBtns/CannonBtn"),
        key("Right/PosAdapter/Container/FireBtns/MissileBtn"),
        key("Right/PosAdapter/Container/SpeedBtns/SpeedUp"),
        key("Right/PosAdapter/Container/SpeedBtns/SpeedDown"), key("Strokes/RollLeft"),
        key("Strokes/RollRight"), key("Strokes/ClimbOut"), key("Strokes/TurnBack"));
}

}  // namespace

void PopPage_ControlPage::OnCreate() { IsInTutorial = TutorialMgr::Inst()->IsWork(); }

void PopPage_ControlPage::OnBringIn() {
    PausingPage::OnBringIn();
    const auto& profile = ProfileMgr::LocalUserProfile();
    Title = LanguageManager::GetValue(IsInTutorial ? "ControlChoice" : "ControlSettings");
    CanConfirm = !IsInTutorial;
    // In the tutorial both flags start false, so a click on either choice gets past its guard and
    // counts as a choice.
    IsControlPad = !IsInTutorial && profile.IsControlPad();
    IsGravity = !IsInTutorial && !profile.IsControlPad();
    IsInvertY = !IsInTutorial && profile.IsRevertY();
    ShowHints();
}

void PopPage_ControlPage::Update() {
    if (HasKeyboard != Input::HasKeyboard()) ShowHints();
}

void PopPage_ControlPage::ShowHints() {
    HasKeyboard = Input::HasKeyboard();
    const Text up = KeyNames::Of(KeyStick::Letters[0]);
    const auto hint = [&](const char* touched, const char* keys) {
        return HasKeyboard ? LanguageManager::GetValue(keys, up) : LanguageManager::GetValue(touched);
    };
    // The stick is pushed to where the plane shall fly, while a device is tilted like the plane.
    StickHint = hint("ControlStickHint", IsInvertY ? "KeyDives" : "KeyClimbs");
    TiltHint = hint("ControlTiltHint", IsInvertY ? "KeyClimbs" : "KeyDives");
    CanCalibrate = IsGravity && !HasKeyboard && !IsInTutorial;
    KeyHints = HasKeyboard ? KeysOfBattle() : "";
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
    CanConfirm = true;
    // Comes after the flags, as CanCalibrate is derived from IsGravity.
    ShowHints();
    ProfileMgr::LocalUserProfile().SetIsControlPad(isControlPad);
    Messenger::Broadcast(MessengerName::MSG_SelectControlMode);
}

void PopPage_ControlPage::ClickInvertY() {
    IsInvertY = !IsInvertY;
    ProfileMgr::LocalUserProfile().SetIsRevertY(IsInvertY);
    ShowHints();
}

void PopPage_ControlPage::ClickRecalibrate() {
    if (!IsControlPad) GoTo("PopPage_CalibratePage");
}

void PopPage_ControlPage::ClickConfirm() {
    if (!CanConfirm) return;
    Hide();
    Messenger::Broadcast(MessengerName::MSG_ConfirmSelectControl);
}

void PopPage_ControlPage::OnTapClose() {
    // In the tutorial this does nothing, which leaves ClickConfirm as the way to go on.
    if (!IsInTutorial) Hide();
}
