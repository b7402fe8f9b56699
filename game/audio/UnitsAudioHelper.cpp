/*
 * Turns sound ids into clips and volumes by means of a table, and plays them. LoadAudioConfigData
 * fills the table through Add, and lookups go through Find; before that, ids are unknown.
 * Interface sounds play from a source on the listener's object, while sounds in the world go to
 * AudioManager, whose play ids are handed back to the caller. Sounds of units are in the same
 * table, under an id made of unit code and kind.
 */
#include "game/audio/UnitsAudioHelper.h"

#include "engine/assets/Template.h"
#include "engine/data/Json.h"
#include "engine/data/Numbers.h"
#include "engine/data/Texts.h"
#include "engine/reflect/TextConversion.h"
#include "engine/render/Camera.h"
#include "engine/system/Preferences.h"
#include "game/audio/AudioManager.h"
#include "game/common/assets/ABManager.h"
#include "game/player/LocalSettings.h"
#include "game/player/ProfileMgr.h"
#include "game/ui/widgets/CustomButton.h"

using namespace engine;

namespace {

/// False while the game quits: objects that end with it may still ask for sounds.
bool IsSoundOn() { return !Scenes::IsQuitting() && ProfileMgr::LocalSettings().SoundOn(); }

// For example, "b1" and SoundType::fire give "b1_fire".
Text UnitId(const Text& unitCode, SoundType kind) { return unitCode + "_" + ToText(kind); }

/// The object that hears the sounds. When there is none yet, the camera becomes it.
SceneObject* FindListener() {
    if (const AudioListener* listener = AudioListener::Current()) return listener->Object();
    Camera* camera = Camera::Main();
    if (!camera && !Camera::All().empty()) camera = Camera::All().front();
    return camera ? camera->Object()->Add<AudioListener>()->Object() : nullptr;
}

}  // namespace

void UnitsAudioHelper::LoadAudioConfigData() {
    // Emptied first, so that ids which a new file lacks don't survive. If the file is missing, the
    // table stays empty: no clip is found, and volumes are 1.
    _table->clear();
    const auto file = GameFramework::ABManager::LoadAsset<TextAsset>("audio", "AudioConfig");
    if (!file) return Log::Error("there is no table of sounds");
    const Json table = Json::ParseObject(file->text, "the table of sounds");
    for (const auto& [id, value] : table.Members()) Add(id, value);
    *CustomButton::ClickSound = [] { PlayeUIClip("BtnClip01"); };
}

void UnitsAudioHelper::Add(const std::string& id, const Json& value) {
    const auto* text = value.As<std::string>();
    if (!text) return Log::Error("the sound \"" + id + "\" names no clip");
    const std::vector<Text> parts = Split(*text, ',');
    // The text "shot,0.5" gives the clip "shot" at 0.5, and "shot" alone gives 1. A volume that is
    // no number is logged and becomes 1, so the entry is kept.
    const auto volume = parts.size() > 1 ? ReadNumber<float>(parts[1]) : 1;
    if (!volume) Log::Error("the volume of the sound \"" + id + "\" is no number: " + *text);
    (*_table)[id] = {parts[0], volume.value_or(1)};
}

// The result points into the table, so it must not be kept across LoadAudioConfigData, which
// clears it.
const UnitsAudioHelper::Entry* UnitsAudioHelper::Find(const Text& id) {
    const auto found = _table->find(id.Str());
    return found == _table->end() ? nullptr : &found->second;
}

AudioSource* UnitsAudioHelper::PlayeUIClip(const Text& id, float pitch) {
    if (!IsSoundOn()) return nullptr;
    const auto clip = GetAudioClip(id);
    const float volume = GetAudioVolume(id) * Preferences::GetFloat("Sound", 1);
    SceneObject* listener = FindListener();
    // The volume is the table's times the player's: 0.5 * 0.01 = 0.005 counts as silent, and no
    // source is used.
    if (!clip || volume <= 0.01f || !listener) return nullptr;
    AudioSource* source = listener->Get<AudioSource>();
    if (!source) source = listener->Add<AudioSource>();
    source->PlayOneShot(clip, volume, pitch);
    return source;
}

int UnitsAudioHelper::PlayClip(const Text& id, const Vector3& position) {
    return IsSoundOn() ? AudioManager::Inst()->PlayClip(GetAudioName(id), position, GetAudioVolume(id)) : -1;
}

int UnitsAudioHelper::PlayClip(const Text& id, SceneObject* target) {
    return IsSoundOn() ? AudioManager::Inst()->PlayClip(GetAudioName(id), target, GetAudioVolume(id)) : -1;
}

int UnitsAudioHelper::PlayClip(const Text& unitCode, const Vector3& position, SoundType kind) {
    const Text id = UnitId(unitCode, kind);
    // The clip name "none" marks a sound that the unit doesn't have. An unknown id has no name at
    // all, and gets its -1 further down.
    return GetAudioName(id) == "none" ? -1 : PlayClip(id, position);
}

void UnitsAudioHelper::StopClip(int playId) {
    // The check also keeps AudioManager::Inst from being called while the game quits.
    if (IsSoundOn()) AudioManager::Inst()->StopClip(playId);
}

std::vector<MyBaseAudioSource*> UnitsAudioHelper::GetAudioSourceList(const std::vector<int>& playIds) {
    return AudioManager::Inst()->GetAudioSourceList(playIds);
}

Text UnitsAudioHelper::GetAudioName(const Text& id) {
    const Entry* entry = Find(id);
    return entry ? entry->clip : nullptr;
}

Text UnitsAudioHelper::GetAudioName(const Text& unitCode, SoundType kind) {
    return GetAudioName(UnitId(unitCode, kind));
}

float UnitsAudioHelper::GetAudioVolume(const Text& id) {
    const Entry* entry = Find(id);
    return entry ? entry->volume : 1;
}

float UnitsAudioHelper::GetAudioVolume(const Text& unitCode, SoundType kind) {
    return GetAudioVolume(UnitId(unitCode, kind));
}

Ref<Sound> UnitsAudioHelper::GetAudioClip(const Text& id) {
    const Entry* entry = Find(id);
    return entry ? GameFramework::ABManager::LoadAsset<Sound>("audio", entry->clip) : nullptr;
}

Ref<Sound> UnitsAudioHelper::GetButtonAudioClip(const Text& id) {
    static PerRun<Ref<Sound>> clip;
    // Only a clip that was found is kept; after a failure the next call tries again with its own
    // id.
    if (!*clip) *clip = GetAudioClip(id);
    return *clip;
}
