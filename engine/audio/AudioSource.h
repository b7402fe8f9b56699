#pragma once

#include "engine/audio/Sound.h"
#include "engine/maths/Curve.h"
#include "engine/maths/Vector3.h"
#include "engine/scene/Component.h"

namespace engine {

/// One sound that is being played.
struct Voice {
    Ref<Sound> sound;
    float seconds = 0;  // seconds of the sound that were played
    bool isNew = true;  // whether it has not begun yet
    float volume = 1;   // multiplied with the source's volume
    float pitch = 1;    // multiplied with the source's pitch
    bool loops = false;
    bool isPaused = false;

    // The result of all volumes and distances, for the device.
    float gain = 1;
    float speed = 1;
    Vector3 position;  // relative to the listener
};

/// The place from which spatial sources are heard. When there are several listeners, the one that was
/// switched on last counts.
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
    /// Whether its sounds run on silently.
    bool mute = false;
    bool playsAtStart = false;
    /// Whether it plays each time it is switched on, as objects from a pool need it.
    bool playsOnEnable = false;

    /// Whether it is heard from where its object is, instead of equally loud everywhere.
    bool isSpatial = false;
    float minDistance = 1;
    float maxDistance = 500;
    /// The loudness by distance, where 1 is `maxDistance`. Without keys, a sound is half as loud at twice
    /// `minDistance`, or fades evenly up to `maxDistance` when `minDistance` is 0.
    Curve falloff;

    /// Plays the clip from its beginning.
    void Play();
    /// Plays another sound besides the clip. Several may overlap.
    void PlayOneShot(Sound* sound, float volume = 1, float pitch = 1);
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

/// Plays the voices. The engine counts their time, so that sounds also end where there is no device.
class AudioDevice {
public:
    virtual ~AudioDevice() = default;
    /// Called every frame for each voice, new ones too. Returns false while the sound can't begin yet.
    virtual bool Play(const Voice& voice) = 0;
    virtual void Stop(const Voice& voice) = 0;
    /// Silences all voices until the next frame.
    virtual void Pause() = 0;
    /// Called when the device knows of all voices of a frame, with the real seconds since the last one.
    virtual void EndFrame(float) {}
};

class Audio {
public:
    /// Without a device nothing is heard. The caller keeps the device alive while it is set.
    static void SetDevice(AudioDevice* device);
    static void Step();
    /// Silences everything until the next frame. To be called when the game goes to the background, where no
    /// frames come.
    static void Pause();

private:
    friend class AudioSource;

    static void Advance(AudioSource& source, Voice& voice, float realStep);
    static void End(AudioSource& source, const Voice& voice);
    static bool Hear(const AudioSource& source, Voice& voice);
};

}  // namespace engine
