/*
 * Plays the engine's voices through OpenAL, with one source for each voice and one buffer for each
 * sound, shared by its voices. Play can be called repeatedly: it makes the source once the samples
 * are unpacked, then passes on volume, speed and place and starts, pauses or resumes it. Stop
 * deletes the source, while the buffer stays with the sound.
 */
#include "engine/desktop/OpenAlDevice.h"

#include <AL/al.h>

#include "engine/core/Log.h"
#include "engine/threads/Prepared.h"

namespace engine {
namespace {

/// The device's copy of a sound's samples, which a worker unpacks.
class Buffer {
public:
    explicit Buffer(const Sound& sound)
        : _format(sound.channels == 2 ? AL_FORMAT_STEREO16 : AL_FORMAT_MONO16),
          _rate(sound.samplesPerSecond),
          _samples([file = sound.file] { return Sound::Unpack(file); }) {}
    ~Buffer() {
        // A sound may outlive the device; without a context there is nothing left to delete.
        if (_name && alcGetCurrentContext()) alDeleteBuffers(1, &_name);
    }
    Buffer(const Buffer&) = delete;
    Buffer& operator=(const Buffer&) = delete;

    /// 0 while the sound is still being unpacked.
    unsigned Name() {
        // The samples go to OpenAL in the first call after the worker is done. OpenAL copies them,
        // so the engine's own are dropped.
        if (!_name && _samples.IsReady()) {
            alGenBuffers(1, &_name);
            alBufferData(_name, _format, _samples->data(), static_cast<int>(_samples->size()), _rate);
            _samples = {};
        }
        return _name;
    }

private:
    int _format;
    int _rate;
    Prepared<std::string> _samples;
    unsigned _name = 0;
};

unsigned BufferOf(const Sound& sound) {
    if (!sound.device) sound.device = std::make_shared<Buffer>(sound);
    return static_cast<Buffer*>(sound.device.get())->Name();
}

unsigned MakeSource(unsigned buffer) {
    unsigned source = 0;
    alGenSources(1, &source);
    alSourcei(source, AL_BUFFER, static_cast<int>(buffer));
    alSourcei(source, AL_SOURCE_RELATIVE, AL_TRUE);
    alSourcef(source, AL_ROLLOFF_FACTOR, 0);  // the engine has already reckoned the volume for the distance
    alSourcef(source, AL_MAX_GAIN, 16);       // without this, nothing is louder than it was recorded
    return source;
}

}  // namespace

OpenAlDevice::OpenAlDevice(ALCdevice* device, const ALCint* attributes) : _device(device) {
    if (_device) _context = alcCreateContext(_device, attributes);
    if (_context)
        alcMakeContextCurrent(_context);
    else
        Log::Info("there is no sound device: the game stays silent");
}

OpenAlDevice::~OpenAlDevice() {
    if (!_device) return;
    // Sources are deleted while their context is current; the context is released before it is
    // destroyed, and the device closes last.
    for (const auto& [voice, source] : _sources) alDeleteSources(1, &source);
    alcMakeContextCurrent(nullptr);
    if (_context) alcDestroyContext(_context);
    alcCloseDevice(_device);
}

// False means that the sound is still being unpacked and Play has to be called again. Without a
// context the answer is true, since waiting would not help.
bool OpenAlDevice::Play(const Voice& voice) {
    if (!_context) return true;
    auto found = _sources.find(&voice);
    if (found == _sources.end()) {
        const unsigned buffer = BufferOf(*voice.sound);
        if (!buffer) return false;
        found = _sources.emplace(&voice, MakeSource(buffer)).first;
    }
    const unsigned source = found->second;
    alSourcef(source, AL_GAIN, voice.gain);
    alSourcef(source, AL_PITCH, voice.speed);
    alSourcei(source, AL_LOOPING, voice.loops);
    // OpenAL's z axis points the other way.
    alSource3f(source, AL_POSITION, voice.position.x, voice.position.y, -voice.position.z);
    int state = 0;
    alGetSourcei(source, AL_SOURCE_STATE, &state);
    if (voice.isPaused && state == AL_PLAYING) alSourcePause(source);
    // A sound that repeats only from now on may just have ended.
    const bool isOver = state == AL_STOPPED && !voice.loops;
    // This also resumes a paused source where it stopped; one that ended without looping stays
    // silent.
    if (!voice.isPaused && state != AL_PLAYING && !isOver) alSourcePlay(source);
    return true;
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
