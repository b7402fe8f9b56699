#pragma once

#include "game/battle/hud/PausingPage.h"
#include "game/ui/binding/Property.h"

/// Asks whether the player wants to leave the tutorial's battle.
class PopPage_SkipTutorial : public PausingPage {
public:
    UIBinding::Property<engine::Text> Title;

    void OnTapCancel() { OnTapClose(); }
    void OnTapClose();
    void OnTapSkip();

protected:
    void OnBringIn() override;
};
