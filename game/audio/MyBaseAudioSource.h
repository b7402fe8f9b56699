#pragma once

#include "engine/audio/AudioSource.h"
#include "engine/core/Text.h"

/// One of the sources that AudioManager keeps: it plays its clip again and again, each time at another place.
class MyBaseAudioSource : public engine::Component {
public:
    engine::Ref<engine::AudioSource> audioSource;
    /// The sound follows this object while it plays.
    engine::Ref<engine::SceneObject> target;

    /// Without a clip all plays are silent.
    void Init(engine::Sound* clip);

    // These play the clip from its beginning, and return an id that no other play has.
    int PlayClip(float volume, const engine::Vector3& position);
    int PlayClip(float volume, engine::SceneObject* follow);
    void Stop() { audioSource->Stop(); }
    bool IsActive() const { return audioSource->IsPlaying(); }
    int PlayID() const { return _playId; }
    void RefreshPlayID();

    /// The last part of the path: "explosion" for "units/explosion". For scripts.
    static std::string_view GetClipName(std::string_view clipPath);

    void Update() override;

private:
    int Play(float volume);

    int _playId = 0;
};
