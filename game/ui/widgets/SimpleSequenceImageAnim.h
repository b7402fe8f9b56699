#pragma once

#include "engine/ui/RawImage.h"

/// Shows textures one after another, once, and then nothing. It plays while the game is paused, too.
class SimpleSequenceImageAnim : public engine::Component {
public:
    std::vector<engine::Ref<engine::Texture>> textureList;
    float totalTime = 1;
    engine::Ref<engine::RawImage> img;  // by default the one beside it

    /// From the beginning.
    void PlayAnim();

    void OnCreated() override;
    void OnDisabled() override;

private:
    engine::Routine Play();
};
