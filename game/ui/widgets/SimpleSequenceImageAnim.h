#pragma once

#include "engine/ui/RawImage.h"

/// Shows textures one after another, once, and then nothing. It also plays while the game is paused.
/// For scripts.
class SimpleSequenceImageAnim : public engine::Component {
public:
    std::vector<engine::Ref<engine::Texture>> textureList;
    float totalTime = 1;
    engine::Ref<engine::RawImage> img;  // by default that of this object

    /// Plays the textures from the first one on.
    void PlayAnim();

    void OnCreated() override;
    void OnDisabled() override;

private:
    engine::Routine Play();
};
