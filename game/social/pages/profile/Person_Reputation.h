#pragma once

#include "game/ui/binding/Property.h"
#include "game/ui/pages/AbstractPage.h"

/// The player's reputation, and when it is good enough again for battles against others.
class Person_Reputation : public AbstractPage {
public:
    UIBinding::IntProperty Score;
    UIBinding::Property<engine::Text> Tip;
    UIBinding::Property<engine::Text> Countdown;  // empty for who may fight

    void OnTapInfo();

protected:
    void OnBringIn() override;

private:
    engine::Routine CountDown();
    void Refresh();
};
