#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "engine/assets/Asset.h"

namespace engine {

/// Recorded sound: 16-bit samples, those of all channels side by side.
class Sound : public Asset {
public:
    /// Anything but a 16-bit WAV file is an error.
    static Ref<Sound> ReadWav(std::string_view bytes);

    /// In seconds.
    float Length() const;
    bool CanBeReleased() const override { return true; }

    int channels = 1;
    int samplesPerSecond = 44100;
    std::vector<int16_t> samples;

    /// What the device keeps for this sound.
    mutable std::shared_ptr<void> device;
};

}  // namespace engine
