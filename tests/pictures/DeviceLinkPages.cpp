/*
 * Opens the settings tab for linking a device and brings it to one step of the process for each
 * picture. A step is reached through the page's own click methods or by setting its public fields
 * after it has opened. The account question is a page of its own and does without the tab.
 */
#include "tests/pictures/DeviceLinkPages.h"

#include "game/common/LanguageManager.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/player/TimeManager.h"
#include "game/settings/pages/Setting_DeviceLink.h"
#include "game/ui/pages/PageMgr.h"

using namespace engine;

namespace {

// The cast is to a reference, so a tab of another type throws std::bad_cast here instead of
// handing the callers a null pointer.
Setting_DeviceLink& Open() {
    return dynamic_cast<Setting_DeviceLink&>(
        *PageMgr::ShowPopTabPage("PopPage_SettingPage", "Setting_DeviceLink"));
}

void ShowWarning() {
    Setting_DeviceLink& page = Open();
    page.LinkSameSystemTitle = LanguageManager::GetValue("NotBindingAppStoreTitle");
    page.LinkSameSystemMsg = LanguageManager::GetValue("NotBindingAppStoreMsg");
    page.DataBindingWarning = LanguageManager::GetValue("DataBindingWarning");
    page.ButtonVisible = false;
}

void ShowCode() {
    // The page is opened and moved on first, so that it exists when the code is broadcast. The
    // time sent along lies 599 seconds ahead, which is 9 minutes 59 seconds.
    Open().ClickOldDevice();
    Messenger::Broadcast(MessengerName::MSG_UpdateSecurityCode, Text("WMWMWMWMWMWM"),
                         TimeManager::Inst()->ServerTime() + 599);
}

void ShowWrongAccount() {
    Setting_DeviceLink& page = Open();
    page.Step = Setting_DeviceLink::WrongAccount;
    page.WrongAccountErrorTitle = LanguageManager::GetValue("WrongAccountTitle");
    page.WrongAccountErrorMsg = LanguageManager::GetValue("WrongAccountGooglePlayMsg");
}

void ShowQuestion() {
    // The tip quotes this word, so both are looked up the same way and come in one language.
    const Text word = LanguageManager::GetValue("Confirm");
    PageMgr::ShowPopPage("PopPage_ReplaceAccountConfirmPage",
                         {{"msg", LanguageManager::GetValue("ReplaceConfirmMsg", "Wwwwwwwwwwwwwwww", 100)},
                          {"tip", LanguageManager::GetValue("ReplaceConfirmTip", word)}});
}

}  // namespace

std::vector<Sample> DeviceLinkPages() {
    return {{"Setting_DeviceLink", [] { Open(); }},
            {"Setting_DeviceLink-device", [] { Open().Step = Setting_DeviceLink::ChooseDevice; }},
            {"Setting_DeviceLink-way", [] { Open().ClickOldDevice(); }},
            {"Setting_DeviceLink-warning", &ShowWarning},
            {"Setting_DeviceLink-code", &ShowCode},
            {"Setting_DeviceLink-enter", [] { Open().ClickNewDevice(); }},
            {"Setting_DeviceLink-account", &ShowWrongAccount},
            {"PopPage_ReplaceAccountConfirmPage", &ShowQuestion}};
}
