#pragma once

#include <unordered_map>
#include <vector>

#include "engine/audio/AudioSource.h"
#include "engine/core/PerRun.h"
#include "engine/core/Text.h"
#include "engine/data/Json.h"

class MyBaseAudioSource;

/// The kinds of sounds that a unit can make.
enum class SoundType { fire, die, expl, bomb, come, build };

/// Plays sounds by their id: assets/audio/AudioConfig.json says which clip an id plays, and how loud. Nothing
/// new starts while the player has sounds switched off.
class UnitsAudioHelper {
public:
    /// Reads the table. It is called again whenever there are new bundles.
    static void LoadAudioConfigData();

    /// Plays a sound of the interface, which is equally loud everywhere. Returns its source; none when
    /// nothing is played.
    static engine::AudioSource* PlayeUIClip(const engine::Text& id, float pitch = 1);

    // These play a sound in the world. They return an id with which it can be stopped, or -1 when nothing is
    // played.
    static int PlayClip(const engine::Text& id, const engine::Vector3& position);
    static int PlayClip(const engine::Text& id, engine::SceneObject* target);
    static int PlayClip(const engine::Text& unitCode, const engine::Vector3& position, SoundType kind);
    static void StopClip(int playId);
    static std::vector<MyBaseAudioSource*> GetAudioSourceList(const std::vector<int>& playIds);

    /// The name of the id's clip; absent for an unknown id.
    static engine::Text GetAudioName(const engine::Text& id);
    static engine::Text GetAudioName(const engine::Text& unitCode, SoundType kind);
    /// The path in the bundle, which is also the clip's name. For scripts.
    static engine::Text GetAudioPath(const engine::Text& id) { return GetAudioName(id); }
    static engine::Text GetAudioPath(const engine::Text& unitCode, SoundType kind) {
        return GetAudioName(unitCode, kind);
    }
    /// 1 for an unknown id.
    static float GetAudioVolume(const engine::Text& id);
    static float GetAudioVolume(const engine::Text& unitCode, SoundType kind);
    static engine::Ref<engine::Sound> GetAudioClip(const engine::Text& id);
    /// The clip for all buttons: the first id that is asked for decides. For scripts.
    static engine::Ref<engine::Sound> GetButtonAudioClip(const engine::Text& id);

private:
    struct Entry {
        engine::Text clip;
        float volume = 1;
    };
    using Table = std::unordered_map<std::string, Entry, engine::TextHash, std::equal_to<>>;

    static void Add(const std::string& id, const engine::Json& value);
    static const Entry* Find(const engine::Text& id);

    inline static engine::PerRun<Table> _table;
};
