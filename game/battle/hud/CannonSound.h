#pragma once

#include "engine/audio/AudioSource.h"

/// The sound of the player's own cannon, equally loud wherever the camera is. The audio source beside this
/// component plays it.
class CannonSound : public engine::Component {
public:
    void Update() override;

private:
    engine::Ref<engine::AudioSource> _source;
    engine::Text _weapon;  // the weapon whose clip is loaded
};
