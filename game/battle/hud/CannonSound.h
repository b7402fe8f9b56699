#pragma once

#include "engine/audio/AudioSource.h"

/// The player's own cannon, equally loud wherever the camera is. The source beside it plays it.
class CannonSound : public engine::Component {
public:
    void Update() override;

private:
    engine::Ref<engine::AudioSource> _source;
    engine::Text _weapon;  // whose clip is loaded
};
