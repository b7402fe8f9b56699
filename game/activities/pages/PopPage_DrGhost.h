#pragma once

#include "engine/scene/Routine.h"
#include "game/ui/binding/Property.h"
#include "game/ui/pages/AbstractPage.h"

/// The page of the battles against Doctor Ghost: it shows the player's best wave, how many battles he has
/// left, and the chest that he has earned. He has to take the chest before he leaves or fights again.
class PopPage_DrGhost : public AbstractPage {
public:
    enum Status { CanFight, Cooling, HasChest };

    UIBinding::Property<engine::Text> Title;
    UIBinding::Property<engine::Text> TopIcon;
    UIBinding::Property<engine::Text> MaxWave;
    UIBinding::IntProperty State;
    UIBinding::Property<engine::Text> LeftTimes;
    UIBinding::Property<engine::Text> Countdown;  // time until a used battle is available again
    UIBinding::BoolProperty IsCountingDown;
    UIBinding::Property<engine::Text> ChestStr;
    UIBinding::Property<engine::Text> ChestIcon;
    UIBinding::Property<engine::Text> Des;
    UIBinding::BoolProperty HideCloseBtn;

    void OnTapFight();
    void OnTapReceive();
    void OnTapClose();

protected:
    void OnCreate() override;
    void OnBringIn() override;

private:
    void Refresh();
    void ShowChest();
    engine::Routine RefreshEverySecond();
};
