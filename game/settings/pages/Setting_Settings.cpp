/*
 * Shows the settings and carries out a tap on each button. Music and sound are written to the
 * local settings at once, while the other buttons open a page, a dialog or an address, or start
 * the tutorial. OnCreate sets what stays the same for the page's life, and OnBringIn reads again
 * what may have changed since it was last shown.
 */
#include "game/settings/pages/Setting_Settings.h"

#include "engine/system/System.h"
#include "game/analytics/GameAnalysis.h"
#include "game/battle/tutorial/TutorialController.h"
#include "game/boot/console/CLIDebug.h"
#include "game/common/Android.h"
#include "game/common/Constant.h"
#include "game/common/DataAsset.h"
#include "game/common/GameConfig.h"
#include "game/common/LanguageManager.h"
#include "game/common/SGData.h"
#include "game/player/LocalSettings.h"
#include "game/player/ProfileMgr.h"
#include "game/player/platform/SocialManager.h"
#include "game/settings/CompanyInfos.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/UGUIDialogPage.h"

using namespace engine;

namespace {

constexpr const char* PartnerWithAccounts = "160136";

const CompanyInfos& Company() { return DataAsset<CompanyInfos>("CompanyInfos"); }

}  // namespace

void Setting_Settings::OnCreate() {
    AccountButtonText = LanguageManager::GetValue("Account");
    // A button without an address would lead nowhere, so it is hidden.
    AgreementVisible = !Company().AgreementInfoUrl().IsEmpty();
    PolicyVisible = !Company().PolicyInfoUrl().IsEmpty();
    PermissionVisible = !Company().PermissionInfoUrl().IsEmpty();
}

void Setting_Settings::OnBringIn() {
    MusicOn = ProfileMgr::LocalSettings().MusicOn();
    SoundOn = ProfileMgr::LocalSettings().SoundOn();
    const auto current = LanguageManager::CurrentLanguage();
    // Relies on the current language being one of the supported ones.
    Language = std::ranges::find(LanguageManager::SupportedLanguages(), current,
                                 &LanguageManager::Supported::language)
                   ->displayName;
}

void Setting_Settings::ClickMusic() {
    MusicOn = !MusicOn;
    ProfileMgr::LocalSettings().SetMusicOn(MusicOn);
    // Music taps count only while there have been exactly four sound taps, and the sixth one
    // switches. Both numbers are even, so music and sound end up as they were before. Further
    // music taps go past 6 and do nothing.
    if (tapSoundCnt == 4 && ++tapMusicCnt == 6) SwitchConsole();
}

void Setting_Settings::ClickSound() {
    SoundOn = !SoundOn;
    ProfileMgr::LocalSettings().SetSoundOn(SoundOn);
    // Each sound tap starts the music count again, so the six have to follow the fourth sound tap
    // without another between them.
    tapMusicCnt = 0;
    ++tapSoundCnt;
}

/// The frame stays empty, by which one sees that it has worked.
void Setting_Settings::SwitchConsole() {
    Android::ShowToast(CLI::CLIDebug::ToggleIntranetDebug() ? "内网调试已打开" : "内网调试已关闭");
    Hide();
}

void Setting_Settings::ClickTutorial() {
    // The mark is left only if the player comes from the map, and before the tutorial starts, so
    // that he can be led back there afterwards.
    if (PageMgr::IsPageActice("MapUIPage"))
        SGData::Put(Constant::Mark_DirectEnterMapUI, true, SGData::DataScope::Game);
    TutorialController::LearnHowToFight();
    GA::GameAnalysis::GA_TapTutorial();
}

void Setting_Settings::ClickAccount() {
    // Everywhere but on this channel the account button opens the device page. The cast to void
    // drops the result of ShowTabPage, since this method returns none.
    if (GameFramework::GameConfig::ChannelId() != PartnerWithAccounts)
        return void(ParentPage()->ShowTabPage("Setting_DeviceLink"));
    UGUIDialogPage::Show("SwitchAccount", "SwitchAccountMsg", "", {"Cancel"},
                         {"Ok", {this, &Setting_Settings::SignOut}});
}

void Setting_Settings::SignOut() { SocialManager::Inst()->Logout(); }

void Setting_Settings::ClickChangeName() { PageMgr::ShowPopPage("Setting_ChangeNamePage"); }
void Setting_Settings::ClickLanguage() { ParentPage()->ShowTabPage("Setting_Language"); }
void Setting_Settings::ClickCredit() { PageMgr::ShowPopPage("PopPage_CreditPage"); }

void Setting_Settings::ClickAgreement() { System::OpenAddress(Company().AgreementInfoUrl()); }
void Setting_Settings::ClickPolicy() { System::OpenAddress(Company().PolicyInfoUrl()); }
void Setting_Settings::ClickPremission() { System::OpenAddress(Company().PermissionInfoUrl()); }
