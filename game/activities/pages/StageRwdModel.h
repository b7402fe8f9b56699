#pragma once

#include "game/ui/binding/ItemContext.h"

/// A reward on the way through an event's stages.
class StageRwdModel : public UIBinding::ItemContext {
public:
    int stage = 0;

    UIBinding::Property<engine::Text> Icon;
    UIBinding::Property<engine::Vector3> IconScale;
    UIBinding::IntProperty State;  // a StageRewardStatus
    UIBinding::IntProperty Amount;
    UIBinding::Property<float> PosRate;  // from the beginning to the last stage
};
