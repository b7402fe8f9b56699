#pragma once

#include "game/ui/binding/ItemContext.h"

/// One of the rewards for the stages of an event.
class StageRwdModel : public UIBinding::ItemContext {
public:
    int stage = 0;

    UIBinding::Property<engine::Text> Icon;
    UIBinding::Property<engine::Vector3> IconScale;
    UIBinding::IntProperty State;  // a StageRewardStatus
    UIBinding::IntProperty Amount;
    UIBinding::Property<float> PosRate;  // the reward's place on the bar, from 0 to 1
};
