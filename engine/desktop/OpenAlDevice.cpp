#include "engine/desktop/OpenAlDevice.h"

#include <AL/al.h>

#include "engine/core/Log.h"

namespace engine {
namespace {

/// The device's copy of a sound's samples.
struct Buffer {
    explicit Buffer(const Sound& sound) {
        alGenBuffers(1, &name);
        alBufferData(name, sound.channels == 2 ? AL_FORMAT_STEREO16 : AL_FORMAT_MONO16,
                     sound.samples.View().data(), static_cast<int>(sound.samples.View().size()),
                     sound.samplesPerSecond);
    }
    ~Buffer() {
        if (alcGetCurrentContext()) alDeleteBuffers(1, &name);
    }
    unsigned name = 0;
};

unsigned BufferOf(const Sound& sound) {
    if (!sound.device) sound.device = std::make_shared<Buffer>(sound);
    return static_cast<Buffer*>(sound.device.get())->name;
}

unsigned StartSource(const Voice& voice) {
    unsigned source = 0;
    alGenSources(1, &source);
    alSourcei(source, AL_BUFFER, static_cast<int>(BufferOf(*voice.sound)));
    alSourcei(source, AL_SOURCE_RELATIVE, AL_TRUE);
    alSourcef(source, AL_ROLLOFF_FACTOR, 0);  // the engine has already reckoned the volume for the distance
    alSourcePlay(source);
    return source;
}

}  // namespace

OpenAlDevice::OpenAlDevice() {
    _device = alcOpenDevice(nullptr);
    if (!_device) {
        Log::Info("there is no sound device: the game stays silent");
        return;
    }
    _context = alcCreateContext(_device, nullptr);
    alcMakeContextCurrent(_context);
}

OpenAlDevice::~OpenAlDevice() {
    if (!_device) return;
    for (const auto& [voice, source] : _sources) alDeleteSources(1, &source);
    alcMakeContextCurrent(nullptr);
    alcDestroyContext(_context);
    alcCloseDevice(_device);
}

void OpenAlDevice::Play(const Voice& voice) {
    if (!_device) return;
    const auto [entry, isNew] = _sources.try_emplace(&voice);
    if (isNew) entry->second = StartSource(voice);
    const unsigned source = entry->second;
    alSourcef(source, AL_GAIN, voice.gain);
    alSourcef(source, AL_PITCH, voice.pitch);
    alSourcei(source, AL_LOOPING, voice.loops);
    alSource3f(source, AL_POSITION, voice.position.x, voice.position.y, -voice.position.z);
    int state = 0;
    alGetSourcei(source, AL_SOURCE_STATE, &state);
    if (voice.isPaused && state == AL_PLAYING) alSourcePause(source);
    if (!voice.isPaused && state == AL_PAUSED) alSourcePlay(source);
}

void OpenAlDevice::Stop(const Voice& voice) {
    const auto found = _sources.find(&voice);
    if (found == _sources.end()) return;
    alDeleteSources(1, &found->second);
    _sources.erase(found);
}

/// Play continues the voices.
void OpenAlDevice::Pause() {
    for (const auto& [voice, source] : _sources) alSourcePause(source);
}

}  // namespace engine
