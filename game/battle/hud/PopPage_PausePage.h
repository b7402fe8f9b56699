#pragma once

#include "game/battle/hud/PausingPage.h"
#include "game/ui/binding/Property.h"

/// Pauses the battle until the player goes on or gives up. One against others goes on meanwhile.
class PopPage_PausePage : public PausingPage {
public:
    UIBinding::Property<engine::Text> Title;
    // What the battle is about.
    UIBinding::Property<engine::Text> Mission;
    UIBinding::Property<engine::Text> Goal;
    UIBinding::BoolProperty ExitButtonVisible;
    UIBinding::BoolProperty SettingsVisible;

    void OnTapClose();
    void Click_Resume() { Hide(); }
    void Click_Setting();
    void Click_Surrender();

protected:
    void OnBringIn() override;
};
