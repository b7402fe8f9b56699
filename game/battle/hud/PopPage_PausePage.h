#pragma once

#include "game/ui/binding/Property.h"
#include "game/ui/pages/AbstractPage.h"

/// Holds the battle until the player goes on or gives up. Battles with others go on meanwhile.
class PopPage_PausePage : public AbstractPage {
public:
    UIBinding::Property<engine::Text> Title;
    UIBinding::BoolProperty ExitButtonVisible;

    void OnTapClose();
    void Click_Resume() { Hide(); }
    void Click_Surrender();

protected:
    void OnBringIn() override;
    void OnDismiss() override;
};
