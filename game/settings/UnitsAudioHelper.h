#pragma once

#include "engine/audio/AudioSource.h"
#include "engine/core/Text.h"

/// Plays sounds by their id in the sound table, if the player wants to hear any.
class UnitsAudioHelper {
public:
    /// What plays it now; none for an id that is not in the table, which is still empty.
    static engine::AudioSource* PlayeUIClip(const engine::Text& clipId) { return nullptr; }
};
