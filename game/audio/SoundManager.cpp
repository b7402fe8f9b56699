/*
 * Restarts the clip of one AudioSource per kind of sound, and loads a clip only when its name
 * differs from that of the one the source holds. Most sounds go through PlaySound, which checks
 * the player's setting; the fly sound goes straight to Restart. The messages for volume and mute
 * run over the table of kinds.
 */
#include "game/audio/SoundManager.h"

#include "engine/assets/Bundle.h"
#include "engine/core/PerRun.h"
#include "engine/scene/Scenes.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/player/LocalSettings.h"
#include "game/player/ProfileMgr.h"

using namespace engine;

namespace {

using Manager = SoundManager;

// Pairs a source with its loudness by pointers to members, so that one loop serves them all. A new
// kind needs a row in the table below, or the volume and mute messages pass it by.
struct Kind {
    Ref<AudioSource> Manager::* source;
    float Manager::* loudness;
};
constexpr Kind kinds[] = {
    {&Manager::missileFireSource, &Manager::missileFireSourceModule},
    {&Manager::missileExplosionSource, &Manager::missileExplosionSourceModule},
    {&Manager::cannonFireSource, &Manager::cannonFireSourceModule},
    {&Manager::cannonHitSource, &Manager::cannonHitSourceModule},
    {&Manager::incomingSource, &Manager::incomingSourceModule},
    {&Manager::planeExplosionSource, &Manager::planeExplosionSourceModule},
    {&Manager::flySoundSource, &Manager::flySoundSourceModule},
    {&Manager::specialMoveSource, &Manager::specialMoveSourceModule},
    {&Manager::DFMSoundSource, &Manager::DFMSoundSourceModule},
    {&Manager::clickSource, &Manager::clickSourceModule},
    {&Manager::clockSoundSource, &Manager::clockSoundSourceModule},
};

PerRun<Ref<SoundManager>> instance;

}  // namespace

SoundManager* SoundManager::inst() {
    // Exists also fills the instance, so it has to run before the return. When nothing is found,
    // the error is logged and null is returned.
    if (!Exists())
        Log::Error(
            "Could not locate a SoundManager object. You have to have exactly one SoundManager in the "
            "scene.");
    return *instance;
}

bool SoundManager::Exists() {
    if (!*instance) *instance = Scenes::Find<SoundManager>();
    return *instance;
}

void SoundManager::OnCreated() {
    Listen(MessengerName::MSG_ChangeSoundVolume, &SoundManager::ChangeSoundVolume);
    Listen(MessengerName::MSG_TurnOnSound, &SoundManager::TurnOnSound);
}

void SoundManager::PlaySound(const Ref<AudioSource>& source, const Clip& name) {
    if (ProfileMgr::LocalSettings().SoundOn()) Restart(*source, name);
}

void SoundManager::PlayFlySound(const Clip& name) {
    flySoundSource->loop = true;
    Restart(*flySoundSource, name);
}

void SoundManager::Restart(AudioSource& source, const Clip& name) {
    if (!source.clip || source.clip->name != name) source.clip = LoadAudioClip(name);
    source.Play();
}

void SoundManager::StopFlySound() {
    if (!flySoundSource) return;
    flySoundSource->Stop();
    flySoundSource->loop = false;
    // Without a clip, the next PlayFlySound has to look its clip up again.
    flySoundSource->clip = nullptr;
}

void SoundManager::ChangeSoundVolume(float volume) {
    // Computed from the kind's own loudness, so repeated changes don't add up: at a volume of 0.5,
    // missile fire gets 2 * 0.5 = 1. Sources that the scene leaves unset are skipped.
    for (const auto& [source, loudness] : kinds)
        if (this->*source) (this->*source)->volume = this->*loudness * volume;
}

void SoundManager::TurnOnSound(bool isOn) {
    for (const auto& [source, loudness] : kinds)
        if (this->*source) (this->*source)->mute = !isOn;
}

Ref<Sound> SoundManager::LoadAudioClip(const Clip& name) {
    return Assets::Find<Sound>("resources/sounds:" + name);
}
