#pragma once

#include "engine/core/PerRun.h"
#include "engine/scene/Component.h"
#include "game/ui/gestures/PresentSwipeGesture.h"

/// Tells everyone what the recognizers beside it see.
class ExtGestures : public engine::Component {
public:
    inline static engine::PerRun<engine::Event<PresentSwipeGesture*>> OnPresentSwipeEvt;

    void OnPresentSwipe(PresentSwipeGesture* gesture) { OnPresentSwipeEvt->InvokeContained(gesture); }
};
