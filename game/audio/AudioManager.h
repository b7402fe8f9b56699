#pragma once

#include <unordered_map>
#include <vector>

#include "game/audio/MyBaseAudioSource.h"
#include "game/common/MonoSingleton.h"

/// Plays sounds at places in the world, for UnitsAudioHelper. A few plays of one clip can be heard
/// together; one more ends the oldest. The component's object follows the camera.
class AudioManager : public MonoSingleton<AudioManager> {
public:
    /// Sounds that are farther away are not played.
    static constexpr float MAX_DIS = 5000;
    static constexpr size_t SameFightingClipMaxCnt = 3;

    // These return an id with which the sound can be stopped; -1 without a clip's name.
    int PlayClip(const engine::Text& clipName, const engine::Vector3& position, float volume);
    int PlayClip(const engine::Text& clipName, engine::SceneObject* target, float volume);
    /// Plays a clip where the camera is. For scripts; the game has UnitsAudioHelper::PlayeUIClip.
    void PlayeGUIClip(const engine::Text& clipName) { PlayClip(clipName, Object()->Position(), 1); }
    /// Stops a sound, unless its source plays another one by now.
    void StopClip(int playId);
    std::vector<MyBaseAudioSource*> GetAudioSourceList(const std::vector<int>& playIds) const;

    /// Each clip is looked up only once, whether it exists or not.
    engine::Sound* GetAudioClip(const engine::Text& clipName);
    /// A source for the clip: a free one, a new one, or one that is busy.
    MyBaseAudioSource* GetInterruptibleAudioSource(const engine::Text& clipName);
    /// The clip's own source, which no other play interrupts. For scripts.
    MyBaseAudioSource* GetGUIAudioSource(const engine::Text& clipName);

    void BindCamera(engine::SceneObject* camera) { Object()->SetParent(camera); }  // for scripts
    void Update() override;

protected:
    void Construct() override { Object()->SetName("AudioManager"); }
    void Release() override { _clips.clear(); }

private:
    struct Clip {
        engine::Ref<engine::Sound> sound;
        std::vector<engine::Ref<MyBaseAudioSource>> sources;
        size_t lastCutOff = 0;
        engine::Ref<MyBaseAudioSource> guiSource;
    };

    Clip& Find(const engine::Text& clipName);
    MyBaseAudioSource* AddSource(const Clip& clip, std::string_view name);

    std::unordered_map<std::string, Clip> _clips;
};
