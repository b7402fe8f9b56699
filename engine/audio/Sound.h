#pragma once

#include <memory>

#include "engine/assets/Asset.h"
#include "engine/system/SharedBytes.h"

namespace engine {

/// Recorded sound. It stays packed until a device plays it.
class Sound : public Asset {
public:
    /// Reads an Ogg Vorbis file with one or two channels; anything else is an error. The bytes stay where
    /// they are.
    static Ref<Sound> ReadOgg(const SharedBytes& file);
    /// The 16-bit samples of such a file, those of all channels side by side. That takes too long for a
    /// frame.
    static std::string Unpack(const SharedBytes& file);

    bool CanBeReleased() const override { return true; }

    int channels = 1;
    int samplesPerSecond = 44100;
    float seconds = 0;
    SharedBytes file;

    /// The device's own data for this sound.
    mutable std::shared_ptr<void> device;
};

}  // namespace engine
