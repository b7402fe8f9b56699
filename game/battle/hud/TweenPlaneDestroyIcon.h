#pragma once

#include "engine/ui/Image.h"

/// An icon for one of the planes that the player has for a battle: it flies, was just lost, or was lost
/// before.
class TweenPlaneDestroyIcon : public engine::Component {
public:
    int LifeIndex = 0;  // 1 for the last life
    engine::Ref<engine::Image> SpriteLive;
    engine::Ref<engine::Image> SpriteCrash;

    /// Shows the icon for so many lives, the present one included.
    void Play(int lifeCount);

private:
    void TweenLiveIcon();
    void TweenCrashIcon();
};
