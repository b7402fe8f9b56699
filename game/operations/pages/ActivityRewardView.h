#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/PointerEvent.h"

/// Stands on the picture of an ActivityRewardModel and tells it where that is, when a finger comes.
class ActivityRewardView : public engine::Component, public engine::IPointerDown {
public:
    void OnPointerDown(const engine::PointerEvent& event) override;
};
