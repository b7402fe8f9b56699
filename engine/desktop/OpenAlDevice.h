#pragma once

#include <AL/alc.h>

#include <unordered_map>

#include "engine/audio/AudioSource.h"

namespace engine {

/// Sound through OpenAL. Without a sound card it stays silent.
class OpenAlDevice : public AudioDevice {
public:
    OpenAlDevice();
    ~OpenAlDevice() override;

    void Play(const Voice& voice) override;
    void Stop(const Voice& voice) override;
    void Pause() override;

private:
    ALCdevice* _device = nullptr;
    ALCcontext* _context = nullptr;
    std::unordered_map<const Voice*, unsigned> _sources;
};

}  // namespace engine
