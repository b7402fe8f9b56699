#pragma once

#include <fstream>

#include "engine/desktop/OpenAlDevice.h"

namespace engine {

/// Needs no sound card: writes what would be heard to a WAV file. Like pictures of the game, the recording
/// follows the game's own clock.
class SoundRecorder : public OpenAlDevice {
public:
    explicit SoundRecorder(const std::string& file);
    ~SoundRecorder() override;

    void EndFrame(float seconds) override;

private:
    void WriteHeader();

    std::ofstream _file;
    double _seconds = 0;
    uint32_t _frames = 0;
};

}  // namespace engine
