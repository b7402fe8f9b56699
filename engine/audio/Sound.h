#pragma once

#include <cstdint>
#include <memory>

#include "engine/assets/Asset.h"
#include "engine/system/SharedBytes.h"

namespace engine {

/// Recorded sound: 16-bit samples, those of all channels side by side.
class Sound : public Asset {
public:
    /// Anything but a 16-bit WAV file is an error. The samples stay where they are in it.
    static Ref<Sound> ReadWav(const SharedBytes& file);

    /// In seconds.
    float Length() const;
    bool CanBeReleased() const override { return true; }

    int channels = 1;
    int samplesPerSecond = 44100;
    SharedBytes samples;

    /// The device's own data for this sound.
    mutable std::shared_ptr<void> device;
};

}  // namespace engine
