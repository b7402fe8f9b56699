#pragma once

#include "engine/scene/Component.h"

/// Silences the audio source of the same object while the battle is paused or over.
class AudioSourceExtend : public engine::Component {
public:
    void OnCreated() override;

    /// Does nothing while the player has switched sounds off.
    void TurnAudio(bool isOn);
};
