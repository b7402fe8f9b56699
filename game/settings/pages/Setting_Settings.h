#pragma once

#include "game/ui/binding/Property.h"
#include "game/ui/pages/AbstractPage.h"

/// All settings, each with a button. What the player changes holds at once.
class Setting_Settings : public AbstractPage {
public:
    UIBinding::BoolProperty MusicOn;
    UIBinding::BoolProperty SoundOn;
    UIBinding::Property<engine::Text> Language;
    UIBinding::BoolProperty AccountVisible = true;
    UIBinding::Property<engine::Text> AccountButtonText;
    // Whether there is something to read.
    UIBinding::BoolProperty AgreementVisible;
    UIBinding::BoolProperty PolicyVisible;
    UIBinding::BoolProperty PermissionVisible;

    void ClickMusic();
    void ClickSound();
    void ClickChangeName();
    /// Repeats the first flight. Then the player is back where he was.
    void ClickTutorial();
    void ClickLanguage();
    void ClickCredit();
    /// Leads to the player's other devices. One of our partners only lets him sign out.
    void ClickAccount();
    void ClickAgreement();
    void ClickPolicy();
    void ClickPremission();

protected:
    void OnCreate() override;
    void OnBringIn() override;

private:
    void SwitchConsole();
    void SignOut();

    // Four taps on the sound and then six on the music switch the debug console.
    int tapSoundCnt = 0;
    int tapMusicCnt = 0;
};
