#pragma once

#include "engine/audio/AudioSource.h"
#include "engine/core/Text.h"

/// Plays the sounds of a battle for which the scene has a source each. A new sound of a kind ends the last
/// one, and each kind has its own volume. For scripts; the game has UnitsAudioHelper.
class SoundManager : public engine::Component {
public:
    engine::Ref<engine::AudioSource> missileFireSource;
    engine::Ref<engine::AudioSource> missileExplosionSource;
    engine::Ref<engine::AudioSource> cannonFireSource;
    engine::Ref<engine::AudioSource> cannonHitSource;
    engine::Ref<engine::AudioSource> incomingSource;
    engine::Ref<engine::AudioSource> planeExplosionSource;
    engine::Ref<engine::AudioSource> flySoundSource;
    engine::Ref<engine::AudioSource> specialMoveSource;
    engine::Ref<engine::AudioSource> DFMSoundSource;
    engine::Ref<engine::AudioSource> clickSource;
    engine::Ref<engine::AudioSource> clockSoundSource;

    float missileFireSourceModule = 2;
    float missileExplosionSourceModule = 1;
    float cannonFireSourceModule = 0.8f;
    float cannonHitSourceModule = 1;
    float incomingSourceModule = 1;
    float planeExplosionSourceModule = 1;
    float flySoundSourceModule = 0.5f;
    float specialMoveSourceModule = 1;
    float DFMSoundSourceModule = 1;
    float clickSourceModule = 0.5f;
    float clockSoundSourceModule = 1.5f;

    /// The instance in the loaded scenes.
    static SoundManager* inst();
    static bool Exists();

    using Clip = engine::Text;
    void PlayMissileFireSound(const Clip& name) { PlaySound(missileFireSource, name); }
    void PlayMissileExplosionSound(const Clip& name) { PlaySound(missileExplosionSource, name); }
    void PlayCannonFireSound(const Clip& name) { PlaySound(cannonFireSource, name); }
    void PlayCannonHitSound(const Clip& name) { PlaySound(cannonHitSource, name); }
    void PlayIncomingSound(const Clip& name) { PlaySound(incomingSource, name); }
    void PlayPlaneExplosionSound(const Clip& name) { PlaySound(planeExplosionSource, name); }
    void PlaySpecialMoveSound(const Clip& name) { PlaySound(specialMoveSource, name); }
    void PlayDFMSound(const Clip& name) { PlaySound(DFMSoundSource, name); }
    void PlayClockSound(const Clip& name) { PlaySound(clockSoundSource, name); }
    /// Plays a sound from its beginning, unless the player has switched sounds off.
    void PlaySound(const engine::Ref<engine::AudioSource>& source, const Clip& name);

    // The engine's sound, which repeats until it is stopped.
    void PlayFlySound(const Clip& name);
    void StopFlySound();
    void PauseFlySound() { flySoundSource->Pause(); }
    void ResumeFlySound() { flySoundSource->Resume(); }
    void PlaySpeedUpSound() { flySoundSource->pitch = 1.5f; }
    void PlaySpeedDownSound() { flySoundSource->pitch = 0.8f; }
    void PlayNormalSpeedSound() { flySoundSource->pitch = 1; }

    void ChangeSoundVolume(float volume);
    void TurnOnSound(bool isOn);
    static engine::Ref<engine::Sound> LoadAudioClip(const Clip& name);

    void OnCreated() override;

private:
    static void Restart(engine::AudioSource& source, const Clip& name);
};
