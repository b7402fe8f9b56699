#pragma once

#include "engine/scene/Component.h"

/// Silences the audio source beside it while the battle is paused or over.
class AudioSourceExtend : public engine::Component {
public:
    void OnCreated() override;
    void OnDestroyed() override;

    /// Nothing happens while the player has sounds switched off.
    void TurnAudio(bool isOn);
};
