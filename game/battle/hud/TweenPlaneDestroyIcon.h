#pragma once

#include "engine/ui/Image.h"

/// One of the planes that the player has for a battle: it flies, was just lost, or was lost before.
class TweenPlaneDestroyIcon : public engine::Component {
public:
    int LifeIndex = 0;  // the last life is 1
    engine::Ref<engine::Image> SpriteLive;
    engine::Ref<engine::Image> SpriteCrash;

    /// With so many lives left, the present one among them.
    void Play(int lifeCount);

private:
    void TweenLiveIcon();
    void TweenCrashIcon();
};
