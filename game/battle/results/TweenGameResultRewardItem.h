#pragma once

#include "engine/scene/Routine.h"
#include "engine/tween/Tween.h"
#include "engine/ui/GroupOpacity.h"

/// Lets a reward come close, out of nothing. It cannot be seen before.
class TweenGameResultRewardItem : public engine::Component {
public:
    void OnCreated() override { Hide(); }

    void Hide();
    /// Ends when it is there.
    engine::Routine PlayEntrance();
    /// At once.
    void Complete();

private:
    float _duration = 0.4f;
    float _initScale = 2;
    engine::Ref<engine::Tween> _scaleTween;
    engine::Ref<engine::Tween> _alphaTween;
};
