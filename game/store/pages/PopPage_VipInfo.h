#pragma once

#include "engine/scene/Routine.h"
#include "game/ui/binding/Property.h"
#include "game/ui/pages/AbstractPage.h"

/// Shows how long the player's membership lasts. It closes when that has ended.
class PopPage_VipInfo : public AbstractPage {
public:
    UIBinding::Property<engine::Text> Title;
    UIBinding::Property<engine::Text> LeftTime;

    void OnTapClose() { Hide(); }

protected:
    void OnCreate() override;
    void OnBringIn() override { StartRoutine(CountDown()); }

private:
    engine::Routine CountDown();
};
