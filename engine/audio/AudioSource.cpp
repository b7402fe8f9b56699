/*
 * Keeps the voices of enabled sources and hands them to the audio device. Play and PlayOneShot
 * just add a voice; Audio::Step later moves its time on, and Hear works out gain, speed and
 * position for the device. Voices leave through Audio::End, whether they are stopped, replaced or
 * finished. Sources and listeners register in shared lists while they are enabled.
 */
#include "engine/audio/AudioSource.h"

#include <algorithm>

#include "engine/core/PerRun.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"

namespace engine {
namespace {

std::vector<AudioSource*> sources;
std::vector<AudioListener*> listeners;
AudioDevice* device = nullptr;
PerRun<double> lastStep;

}  // namespace

// The listener enabled last counts; when it is disabled, the one before it takes over again.
AudioListener* AudioListener::Current() { return listeners.empty() ? nullptr : listeners.back(); }
void AudioListener::OnEnabled() { listeners.push_back(this); }
void AudioListener::OnDisabled() { std::erase(listeners, this); }

void AudioSource::OnEnabled() {
    sources.push_back(this);
    if (playsOnEnable) Play();
}
void AudioSource::OnDisabled() {
    Stop();
    std::erase(sources, this);
}
void AudioSource::Start() {
    // A clip that OnEnabled has already started is not started again.
    if (playsAtStart && !_clipVoice) Play();
}

void AudioSource::Play() {
    // Ends the running clip even if no new one can start. One-shots go on.
    if (_clipVoice) Audio::End(*this, *_clipVoice);
    if (!clip || !IsRunning()) return;
    // The voice is held by pointer, so _clipVoice stays valid when _voices grows.
    _clipVoice = _voices.emplace_back(std::make_unique<Voice>()).get();
    _voices.back()->sound = clip;
}

void AudioSource::PlayOneShot(Sound* sound, float loudness, float height) {
    if (!sound || !IsRunning()) return;
    Voice& voice = *_voices.emplace_back(std::make_unique<Voice>());
    voice.sound = sound;
    voice.volume = loudness;
    voice.pitch = height;
}

void AudioSource::Pause() {
    for (const auto& voice : _voices) voice->isPaused = true;
}
void AudioSource::Resume() {
    for (const auto& voice : _voices) voice->isPaused = false;
}
void AudioSource::Stop() {
    while (!_voices.empty()) Audio::End(*this, *_voices.back());
}
bool AudioSource::IsPlaying() const {
    return std::ranges::any_of(_voices, [](const auto& voice) { return !voice->isPaused; });
}

float AudioSource::Loudness(const Vector3& fromListener) const {
    const float distance = fromListener.Length();
    const float part = InverseLerp(0, maxDistance, distance);
    if (!falloff.IsEmpty()) return falloff.Evaluate(part);
    // Without a curve or a near distance the fall is linear: at 5 of 20 it gives 0.75. Otherwise,
    // with distances 2 and 10, it gives 1 at 1, 0.5 at 4, and stays at 0.2 beyond 10.
    if (minDistance <= 0) return 1 - part;
    return minDistance / Clamp(distance, minDistance, std::max(minDistance, maxDistance));
}

void Audio::SetDevice(AudioDevice* next) { device = next; }

void Audio::Pause() {
    if (device) device->Pause();
}

void Audio::Step() {
    const double now = Time::SinceStart();
    const auto realStep = static_cast<float>(now - std::exchange(*lastStep, now));
    // Goes backwards, as Advance may erase the voice at i.
    for (AudioSource* source : sources)
        for (size_t i = source->_voices.size(); i-- > 0;) Advance(*source, *source->_voices[i], realStep);
    if (device) device->EndFrame(realStep);
}

/// A new voice starts at 0 in the frame in which it is first heard. So the click of a button is complete,
/// even if the button opens a page that takes long.
void Audio::Advance(AudioSource& source, Voice& voice, float realStep) {
    const float length = voice.sound->seconds;
    // Only the clip loops, not one-shots. A sound of length 0 cannot repeat and ends below.
    voice.loops = source.loop && &voice == source._clipVoice && length > 0;
    // isNew holds the time at 0 until Hear reports that the sound has begun.
    if (!voice.isNew && !voice.isPaused) voice.seconds += realStep * source.pitch * voice.pitch;
    if (voice.loops) voice.seconds = Repeat(voice.seconds, length);
    if (!voice.loops && voice.seconds >= length)
        End(source, voice);
    else
        voice.isNew = !Hear(source, voice);
}

/// Whether the sound has begun.
bool Audio::Hear(const AudioSource& source, Voice& voice) {
    // Without a device the time still runs, so voices end as usual.
    if (!device) return true;
    voice.gain = source.mute ? 0 : source.volume * voice.volume;
    voice.speed = source.pitch * voice.pitch;
    const AudioListener* listener = AudioListener::Current();
    voice.position = {};
    if (source.isSpatial && listener) {
        voice.position = listener->Object()->PointToLocal(source.Object()->Position());
        voice.gain *= source.Loudness(voice.position);
    }
    return device->Play(voice);
}

void Audio::End(AudioSource& source, const Voice& voice) {
    // The device must let go first: the erase below destroys voice, and callers may not use it
    // afterwards.
    if (device) device->Stop(voice);
    if (source._clipVoice == &voice) source._clipVoice = nullptr;
    std::erase_if(source._voices, [&](const auto& each) { return each.get() == &voice; });
}

}  // namespace engine
