/*
 * Walks the player through linking devices by switching Step between panels. ClickStart decides
 * where he begins: at a request to sign in, at a notice that his profile has no account yet, or at
 * the choice of device. The old device asks the server for a code and counts down its remaining
 * time, while the new one takes the typed code and sends it. The server's answers come back as
 * messages that OnBringIn listens to. The deeper panels hand the frame a back function that leads
 * to the start.
 */
#include "game/settings/pages/Setting_DeviceLink.h"

#include <algorithm>

#include "engine/data/Texts.h"
#include "engine/ui/Selection.h"
#include "game/common/GameConfig.h"
#include "game/common/LanguageManager.h"
#include "game/common/MessengerName.h"
#include "game/common/TimeFormatter.h"
#include "game/config/UtilArgs.h"
#include "game/display/UIDataUtils.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"
#include "game/player/net/Client.h"
#include "game/player/platform/SocialManager.h"
#include "game/settings/pages/PopPage_SettingPage.h"
#include "game/ui/pages/UGUIDialogPage.h"

using namespace engine;
using GameFramework::GameConfig;

namespace {

// Counted without blanks, so a code shown as "ABCD EFGH IJKL" has 12 characters, not 14.
constexpr size_t CodeLength = 12, GroupLength = 4;

Text PlatformName() { return ToText(GameConfig::Platform()); }

void Tell(const Text& title, const Text& message, const Callable<void()>& then = {}) {
    UGUIDialogPage::Show(title, message, "", {"OK", then});
}

}  // namespace

// The page has to sit in a PopPage_SettingPage, because a cast to a reference throws std::bad_cast
// for another kind of parent.
PopPage_SettingPage& Setting_DeviceLink::Frame() const {
    return dynamic_cast<PopPage_SettingPage&>(*ParentPage());
}

void Setting_DeviceLink::OnCreate() {
    InputCode.OnChange.Add({this, [this](bool) { OnInputChanged(); }});
}

void Setting_DeviceLink::OnBringIn() {
    Listen(MessengerName::MSG_UpdateSecurityCode, &Setting_DeviceLink::OnSecurityCode);
    Listen(MessengerName::MSG_BindingSuccess, &Setting_DeviceLink::OnBound);
    ClickStart();
}

void Setting_DeviceLink::ClickStart() {
    Frame().SetFuncBack({&Frame(), &PopPage_SettingPage::ShowSettings});
    // Only the case of the missing account fills this, so a warning from an earlier pass has to go
    // first.
    DataBindingWarning = "";
    _asksToSignIn = !SocialManager::Inst()->Authed();
    if (_asksToSignIn) {
        const bool isGameCenter = GameConfig::Platform() == GameFramework::Platform::AppStore;
        ShowMessage("NotLogin" + PlatformName(), isGameCenter ? "LoginGameCenter" : "Login");
    } else if (GameConfig::HasAccounts() && UserProfile::Inst()->SocialUserId().IsEmpty()) {
        // Without a button the player can only go back, or wait until OnBound starts the page
        // anew.
        ShowMessage("NotBinding" + PlatformName());
        DataBindingWarning = LanguageManager::GetValue("DataBindingWarning");
    } else {
        Step = ChooseDevice;
    }
}

// Back function of the deeper panels. It removes itself, then ClickStart sets the one to the
// settings, so going back a second time leaves the page.
void Setting_DeviceLink::StartAgain() {
    Frame().ClearFuncBack();
    ClickStart();
}

/// Shows the texts whose keys begin like this, and a button if it has a name.
void Setting_DeviceLink::ShowMessage(const Text& key, const Text& button) {
    Step = Message;
    LinkSameSystemTitle = LanguageManager::GetValue(key + "Title");
    LinkSameSystemMsg = LanguageManager::GetValue(key + "Msg");
    ButtonVisible = !button.IsEmpty();
    ButtonText = LanguageManager::GetValue(button);
}

void Setting_DeviceLink::ClickButton() {
    if (!_asksToSignIn) return ClickOk();
    SocialManager::Inst()->Authenticate({this, &Setting_DeviceLink::OnSignedIn});
}

void Setting_DeviceLink::OnSignedIn(bool success, const Text& userId) {
    // Another dialog may still be open when the service answers, so the error waits for its turn.
    if (!success) return UGUIDialogPage::WhenFree([] { Tell("Error", "LoginFailed"); });
    // The profile already belongs to this account, so ClickStart can go on to the next panel.
    // Otherwise, also when the profile has no account yet, the server has to check the identity
    // first.
    if (userId == UserProfile::Inst()->SocialUserId()) return ClickStart();
    Client::Request("CheckAccount", SocialManager::Inst()->Identity());
}

void Setting_DeviceLink::OnBound() {
    // Only a message can be outdated by the new binding. A player who is choosing, reading a code
    // or typing one isn't disturbed.
    if (Step == Message) ClickStart();
}

// ---- the device that the player comes from

void Setting_DeviceLink::ClickOldDevice() {
    LinkSameSystem = LanguageManager::GetValue("LinkAndroidDevice");
    Step = ChooseWay;
    Frame().SetFuncBack({this, &Setting_DeviceLink::StartAgain});
}

void Setting_DeviceLink::ClickSameSystem() {
    // Without accounts the keys are "LinkChinaDeviceTitle" and "LinkChinaDeviceMsg". The way here
    // leads through ChooseDevice, which ClickStart shows only with _asksToSignIn false, so the
    // button returns to the settings.
    ShowMessage("Link" + (GameConfig::HasAccounts() ? PlatformName() : "China") + "Device", "Ok");
    Frame().SetFuncBack({this, &Setting_DeviceLink::StartAgain});
}

void Setting_DeviceLink::ClickOtherSystem() {
    const UserProfile& player = *UserProfile::Inst();
    const SocialManager& social = *SocialManager::Inst();
    const Text own = player.SocialUserId();
    // Both accounts have to be known before they can contradict each other. A profile without one
    // passes.
    if (social.Authed() && !own.IsEmpty() && own != social.GetUserId()) {
        Step = WrongAccount;
        WrongAccountErrorTitle = LanguageManager::GetValue("WrongAccountTitle");
        WrongAccountErrorMsg = LanguageManager::GetValue("WrongAccount" + PlatformName() + "Msg");
        Frame().SetFuncBack({this, &Setting_DeviceLink::StartAgain});
    } else if (player.Linked) {
        Tell("AlreadyLinkedTitle", "AlreadyLinkedMsg");
    } else {
        // The panel stays until OnSecurityCode gets the answer.
        Client::Request("CreateSecurityCode");
    }
}

void Setting_DeviceLink::OnSecurityCode(const Text& code, double effectiveTime) {
    // The player may have gone back while the server made the code, and then it must not pull him
    // to another panel.
    if (Step != ChooseWay) return;
    Frame().ClearFuncBack();
    Step = ShowCode;
    std::vector<Text> groups;
    // "ABCDEFGHIJKL" becomes "ABCD", "EFGH" and "IJKL". The last group takes what is left, so 10
    // characters would give 4, 4 and 2.
    for (size_t i = 0; i < code.Str().size(); i += GroupLength)
        groups.emplace_back(code.Str().substr(i, GroupLength));
    SecurityCode = Join(groups, " ");
    StartRoutine(CountDown(effectiveTime));
}

/// Ends with the page: who has left it needs no word about his code.
Routine Setting_DeviceLink::CountDown(double effectiveTime) {
    while (true) {
        // Worked out anew from the server's clock in each round, so late wake-ups don't add up.
        // With an end at 1000 and a clock at 940.5 it shows 59, and after the end it stays at 0.
        EffectiveTime = std::max(static_cast<int>(effectiveTime - TimeManager::Inst()->ServerTime()), 0);
        EffectiveTimeStr = TimeFormatter::ConvertToTimeIgnoreHours(static_cast<float>(EffectiveTime));
        // Leaves only after both properties are set, so the player sees the zero.
        if (EffectiveTime <= 0) break;
        co_await RealSeconds(1);
    }
    co_await Until(&UGUIDialogPage::CanOpen);
    Tell("SecurityCodeInvalid", "SecurityCodeInvalidMsg", {this, &Setting_DeviceLink::ClickOk});
}

// ---- the device to which he goes

void Setting_DeviceLink::ClickNewDevice() {
    const UserProfile& player = *UserProfile::Inst();
    const SocialManager& social = *SocialManager::Inst();
    // Refuses only if all three hold: he is signed in, the profile belongs to that account, and it
    // has reached the level or no longer has ADShow set. With a limit of 10, level 9 may go on
    // while ADShow is set, and level 10 may not.
    const bool isKept = player.Level() >= UtilArgs::Inst()->AccountReplaceLevel || !player.ADShow;
    if (social.Authed() && social.GetUserId() == player.SocialUserId() && isKept)
        return Tell("UnableReplaceTitle", "UnableReplaceMsg");
    InputCode = "";
    // Sets the sprite to gray even if the field was empty before and the assignment changes
    // nothing.
    OnInputChanged();
    Step = EnterCode;
    Selection::Set(input->Object());  // whoever has a keyboard can type at once
    Frame().SetFuncBack({this, &Setting_DeviceLink::StartAgain});
}

/// The code without the blanks with which the other device shows it.
Text Setting_DeviceLink::TypedCode() const { return Replace(InputCode.Value, " ", ""); }

void Setting_DeviceLink::OnInputChanged() {
    const bool isComplete = TypedCode().Str().size() == CodeLength;
    ButtonSprite = isComplete ? UIDataUtils::BTN_Orange_S : UIDataUtils::BTN_Gray_S;
}

void Setting_DeviceLink::ClickLinkDevice() {
    const Text code = TypedCode();
    // The gray sprite doesn't stop a tap, so the length is checked here again.
    if (code.Str().size() != CodeLength) return;
    ClickOk();
    Client::Request("LinkToOtherDevice", {code});
}

void Setting_DeviceLink::ClickOk() { Frame().ShowSettings(); }
