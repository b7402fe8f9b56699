#pragma once

#include <vector>

#include "engine/audio/AudioSource.h"
#include "engine/core/PerRun.h"
#include "engine/core/Text.h"
#include "engine/data/Json.h"

class MyBaseAudioSource;

/// What a unit can be heard doing.
enum class SoundType { fire, die, expl, bomb, come, build };

/// Sounds by their id: assets/audio/AudioConfig.json says which clip an id plays, and how loud. Nothing new
/// starts while the player has sounds switched off.
class UnitsAudioHelper {
public:
    /// Reads the table; again whenever there are new bundles.
    static void LoadAudioConfigData();

    /// Of the interface: as loud everywhere. Answers what plays it, none when nothing does.
    static engine::AudioSource* PlayeUIClip(const engine::Text& id);

    // In the world. They answer an id to stop the sound with, or -1 when there is none to be heard.
    static int PlayClip(const engine::Text& id, const engine::Vector3& position);
    static int PlayClip(const engine::Text& id, engine::SceneObject* target);
    static int PlayClip(const engine::Text& unitCode, const engine::Vector3& position, SoundType kind);
    static void StopClip(int playId);
    static std::vector<MyBaseAudioSource*> GetAudioSourceList(const std::vector<int>& playIds);

    /// Absent for an unknown id.
    static engine::Text GetAudioName(const engine::Text& id);
    static engine::Text GetAudioName(const engine::Text& unitCode, SoundType kind);
    /// Within the bundle, where a clip's name is its path.
    static engine::Text GetAudioPath(const engine::Text& id) { return GetAudioName(id); }
    static engine::Text GetAudioPath(const engine::Text& unitCode, SoundType kind) {
        return GetAudioName(unitCode, kind);
    }
    /// 1 for an unknown id.
    static float GetAudioVolume(const engine::Text& id);
    static float GetAudioVolume(const engine::Text& unitCode, SoundType kind);
    static engine::Ref<engine::Sound> GetAudioClip(const engine::Text& id);
    /// All buttons sound alike: the first id that is asked for decides.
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
