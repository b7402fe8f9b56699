#pragma once

#include "engine/scene/Routine.h"
#include "game/ui/pages/AbstractMode.h"

/// What the pilot has to know at a glance.
class HUDPageModel : public AbstractMode {
public:
    UIBinding::FloatProperty Armor;  // from 0 to 1

    /// The player gives up, and the mission is lost.
    void Leave();
};

class HUDPage : public PageWith<HUDPageModel> {
protected:
    void OnBringIn() override;

private:
    void Toggle(bool isShown);
    engine::Routine Follow();
};
