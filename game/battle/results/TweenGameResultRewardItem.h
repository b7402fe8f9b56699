#pragma once

#include "engine/scene/Routine.h"
#include "engine/tween/Tween.h"
#include "engine/ui/GroupOpacity.h"

/// Lets a reward appear and grow to its size. Before that, it is invisible.
class TweenGameResultRewardItem : public engine::Component {
public:
    void OnCreated() override { Hide(); }

    void Hide();
    /// Ends when the reward has appeared.
    engine::Routine PlayEntrance();
    /// Shows the reward immediately.
    void Complete();

private:
    float _duration = 0.4f;
    float _initScale = 2;
    engine::Ref<engine::Tween> _scaleTween;
    engine::Ref<engine::Tween> _alphaTween;
};
