/*
 * Declares the OpenAL sound device; through the protected constructor, subclasses can hand in
 * another device or attributes for the context.
 */
#pragma once

#include <AL/alc.h>

#include <unordered_map>

#include "engine/audio/AudioSource.h"

namespace engine {

/// Sound through OpenAL. Without a sound card it stays silent.
class OpenAlDevice : public AudioDevice {
public:
    OpenAlDevice() : OpenAlDevice(alcOpenDevice(nullptr), nullptr) {}
    ~OpenAlDevice() override;

    bool Play(const Voice& voice) override;
    void Stop(const Voice& voice) override;
    void Pause() override;

protected:
    OpenAlDevice(ALCdevice* device, const ALCint* attributes);

    ALCdevice* _device = nullptr;

private:
    ALCcontext* _context = nullptr;
    // The voice's address is the key, so a voice must not move before Stop.
    std::unordered_map<const Voice*, unsigned> _sources;
};

}  // namespace engine
