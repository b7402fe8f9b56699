/*
 * Wraps one spatial AudioSource for AudioManager. Init has to come first, as it creates the source
 * that the plays use. Each play sets the place, starts the clip and takes a new id, so the id of
 * an earlier play no longer matches.
 */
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
    // What cannons hit, up to 1,000 m away, is loud. The far end of the battlefield can still be heard.
    audioSource->falloff.keys = {{0, 1, -4.2f, -4.2f},
                                 {0.06f, 0.75f, -3.2f, -3.2f},
                                 {0.2f, 0.4f, -1.7f, -1.7f},
                                 {0.4f, 0.2f, -0.6f, -0.6f},
                                 {1, 0}};
    RefreshPlayID();
}

int MyBaseAudioSource::PlayClip(float volume, const Vector3& position) {
    // Otherwise Update would pull the source back to the object of an earlier play.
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
    // One counter serves all sources. It is raised before use, so ids start at 1.
    static PerRun<int> last;
    _playId = ++*last;
}

std::string_view MyBaseAudioSource::GetClipName(std::string_view clipPath) {
    // Without a slash rfind gives npos, and npos + 1 wraps to 0: the whole text is returned.
    return clipPath.substr(clipPath.rfind('/') + 1);
}

void MyBaseAudioSource::Update() {
    if (target) Object()->SetPosition(target->Position());
}
