/*
 * Plays sounds by name through a limited number of sources for each clip. Find loads a sound when
 * its name is first asked for and keeps it in _clips with its sources. PlayClip gets a source from
 * GetInterruptibleAudioSource and returns the number that the source gives, or -1 without a
 * source. Sounds of the interface have one separate source per clip.
 */
#include "game/audio/AudioManager.h"

#include <algorithm>

#include "engine/render/Camera.h"
#include "game/common/assets/ABManager.h"

using namespace engine;

int AudioManager::PlayClip(const Text& clipName, const Vector3& position, float volume) {
    MyBaseAudioSource* source = GetInterruptibleAudioSource(clipName);
    return source ? source->PlayClip(volume, position) : -1;
}

int AudioManager::PlayClip(const Text& clipName, SceneObject* target, float volume) {
    MyBaseAudioSource* source = GetInterruptibleAudioSource(clipName);
    return source ? source->PlayClip(volume, target) : -1;
}

void AudioManager::StopClip(int playId) {
    for (MyBaseAudioSource* source : GetAudioSourceList({playId})) source->Stop();
}

// Looks only through the interruptible sources. Those from GetGUIAudioSource are not in these
// lists, so StopClip doesn't reach them.
std::vector<MyBaseAudioSource*> AudioManager::GetAudioSourceList(const std::vector<int>& playIds) const {
    std::vector<MyBaseAudioSource*> found;
    for (const auto& [name, clip] : _clips)
        for (MyBaseAudioSource* source : clip.sources)
            if (std::ranges::find(playIds, source->PlayID()) != playIds.end()) found.push_back(source);
    return found;
}

AudioManager::Clip& AudioManager::Find(const Text& clipName) {
    const auto [entry, isNew] = _clips.try_emplace(clipName);
    // Whatever the load returns stays in the entry, so a name is asked for only once.
    if (isNew) entry->second.sound = GameFramework::ABManager::LoadAsset<Sound>("audio", clipName);
    return entry->second;
}

Sound* AudioManager::GetAudioClip(const Text& clipName) { return Find(clipName).sound; }

MyBaseAudioSource* AudioManager::GetInterruptibleAudioSource(const Text& clipName) {
    if (clipName.IsNone()) return nullptr;
    Clip& clip = Find(clipName);
    const auto free =
        std::ranges::find_if(clip.sources, [](const auto& source) { return !source->IsActive(); });
    if (free != clip.sources.end()) return *free;
    // Below the limit a new source is added rather than a playing one cut off.
    if (clip.sources.size() < SameFightingClipMaxCnt)
        return clip.sources.emplace_back(AddSource(clip, clipName + "_breakable"));
    // All sources are busy, so they are cut off in turn and no single one suffers each time. With
    // three of them, 2 is followed by 0.
    clip.lastCutOff = (clip.lastCutOff + 1) % clip.sources.size();
    return clip.sources[clip.lastCutOff];
}

MyBaseAudioSource* AudioManager::GetGUIAudioSource(const Text& clipName) {
    if (clipName.IsNone()) return nullptr;
    Clip& clip = Find(clipName);
    // Made on first use and then handed out even while it plays, so all callers with this name
    // share it.
    if (!clip.guiSource) clip.guiSource = AddSource(clip, clipName);
    return clip.guiSource;
}

MyBaseAudioSource* AudioManager::AddSource(const Clip& clip, std::string_view name) {
    auto* source = SceneObject::Create(name, Object())->Add<MyBaseAudioSource>();
    source->Init(clip.sound);
    return source;
}

void AudioManager::Update() {
    // Moves along with the main camera and stays where it was while there is none.
    if (const Camera* camera = Camera::Main()) Object()->SetPosition(camera->Object()->Position());
}
