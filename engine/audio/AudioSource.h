#pragma once

#include "engine/audio/Sound.h"
#include "engine/maths/Curve.h"
#include "engine/maths/Vector3.h"
#include "engine/scene/Component.h"

namespace engine {

/// One sound that is being played.
struct Voice {
    Ref<Sound> sound;
    float seconds = 0;  // played so far
    bool isNew = true;  // nobody has heard it yet
    float volume = 1;   // of this voice alone
    bool loops = false;
    bool isPaused = false;

    // As it is heard now.
    float gain = 1;
    float pitch = 1;
    Vector3 position;  // as seen from the listener
};

/// Hears all sources, from where its object is. One at a time.
class AudioListener : public Component {
public:
    static AudioListener* Current();
    void OnEnabled() override;
    void OnDisabled() override;
};

/// Plays sounds, in real time: also while the game is paused. `Scenes::FindAll<AudioSource>()` lists them.
class AudioSource : public Component {
public:
    Ref<Sound> clip;
    float volume = 1;
    float pitch = 1;
    bool loop = false;
    /// Runs on silently.
    bool mute = false;
    bool playsAtStart = false;
    /// Whenever it is switched on: for what comes from a pool.
    bool playsOnEnable = false;

    /// Heard from where the object is; otherwise equally loud everywhere.
    bool isSpatial = false;
    float minDistance = 1;
    float maxDistance = 500;
    /// Loudness by distance, as a part of the greatest. Empty: half as loud at twice the least distance, or
    /// evenly less when that is 0.
    Curve falloff;

    /// The clip from its beginning.
    void Play();
    /// Beside the clip, and whatever it does.
    void PlayOneShot(Sound* sound, float volume = 1);
    void Pause();
    void Resume();
    void Stop();
    bool IsPlaying() const;

    void Start() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    friend class Audio;

    float Loudness(const Vector3& fromListener) const;

    std::vector<std::unique_ptr<Voice>> _voices;
    const Voice* _clipVoice = nullptr;
};

/// What makes the voices heard. The engine counts their time, so that it goes on without a device.
class AudioDevice {
public:
    virtual ~AudioDevice() = default;
    /// Called every frame for each voice, new ones too.
    virtual void Play(const Voice& voice) = 0;
    virtual void Stop(const Voice& voice) = 0;
    /// Silent until the next frame.
    virtual void Pause() = 0;
};

class Audio {
public:
    /// None is silent. The caller keeps it alive while it is set.
    static void SetDevice(AudioDevice* device);
    static void Step();
    /// While no frames come: the game is not to be seen.
    static void Pause();

private:
    friend class AudioSource;

    static void Advance(AudioSource& source, Voice& voice, float realStep);
    static void End(AudioSource& source, const Voice& voice);
    static void Hear(const AudioSource& source, Voice& voice);
};

}  // namespace engine
