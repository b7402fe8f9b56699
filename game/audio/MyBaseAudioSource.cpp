#include "game/audio/MyBaseAudioSource.h"

#include "engine/core/PerRun.h"
#include "engine/scene/SceneObject.h"
#include "game/audio/AudioManager.h"

using namespace engine;

void MyBaseAudioSource::Init(Sound* clip) {
    audioSource = Object()->Add<AudioSource>();
    audioSource->clip = clip;
    audioSource->isSpatial = true;
    audioSource->minDistance = 0;
    audioSource->maxDistance = AudioManager::MAX_DIS;
    // Sounds are half as loud at 300 m, and can still be heard from the far end of the battlefield.
    audioSource->falloff.keys = {
        {0, 1, -14, -14}, {0.06f, 0.5f, -4, -4}, {0.25f, 0.16f, -0.5f, -0.5f}, {1, 0}};
    RefreshPlayID();
}

int MyBaseAudioSource::PlayClip(float volume, const Vector3& position) {
    target = nullptr;
    Object()->SetPosition(position);
    return Play(volume);
}

int MyBaseAudioSource::PlayClip(float volume, SceneObject* follow) {
    target = follow;
    Update();
    return Play(volume);
}

int MyBaseAudioSource::Play(float volume) {
    audioSource->volume = volume;
    audioSource->Play();
    RefreshPlayID();
    return _playId;
}

void MyBaseAudioSource::RefreshPlayID() {
    static PerRun<int> last;
    _playId = ++*last;
}

std::string_view MyBaseAudioSource::GetClipName(std::string_view clipPath) {
    return clipPath.substr(clipPath.rfind('/') + 1);
}

void MyBaseAudioSource::Update() {
    if (target) Object()->SetPosition(target->Position());
}
