/*
 * Follows sounds from the table of ids to the state of the AudioSource that plays them. The
 * fixture either writes a small "audio" bundle with made-up clips or loads the installed one, and
 * in both cases has UnitsAudioHelper read the table again. AudioManager, BGMController and
 * SoundManager are then put on scene objects, the engine is stepped, and clip, volume, mute and
 * position are compared. The sound and music settings are shared by all of them, so tests switch
 * these before they play.
 */
#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/assets/BundleFormat.h"
#include "engine/assets/Template.h"
#include "engine/data/Json.h"
#include "engine/render/Camera.h"
#include "engine/scene/Time.h"
#include "game/audio/AudioManager.h"
#include "game/audio/AudioSourceExtend.h"
#include "game/audio/BGMController.h"
#include "game/audio/SoundManager.h"
#include "game/audio/UnitsAudioHelper.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/common/assets/ABManager.h"
#include "game/player/LocalSettings.h"
#include "game/player/ProfileMgr.h"
#include "game/ui/widgets/CustomButton.h"

using namespace engine;
using GameFramework::ABManager;

namespace {

struct AudioTest : testing::Test {
    AudioTest() {
        // Readers are registered before a test loads its bundle, because the entries there name
        // their kind just by a text such as "sound".
        AddTemplateReaders();
        // A clip lasts one second for each letter of its text.
        Bundle::AddReader<Sound>("sound", [](const AssetSource& source) {
            auto sound = Make<Sound>();
            // "four" lasts 4 seconds and "eightlet" 8. Tests step beyond these lengths to tell a
            // repeating sound from one that ends.
            sound->seconds = static_cast<float>(source.bytes.size());
            return sound;
        });
    }

    static Ref<Bundle> LoadTable(std::string_view table) {
        // The name "audio" is used again for each table, so the previous bundle has to go before
        // the new one is loaded.
        if (Bundle* last = Bundle::Find("audio")) last->Unload();
        const auto bundle = Bundle::Load("audio", BundleFormat::Write({{"AudioConfig", "json", table},
                                                                       {"boom", "sound", "four"},
                                                                       {"tune", "sound", "eightlet"}}));
        // The helper keeps what it has read from the table. Without this call it would go on
        // answering from the previous one.
        UnitsAudioHelper::LoadAudioConfigData();
        return bundle;
    }
    static void LoadGameSounds() {
        // The installed clips are Ogg files, for which the made-up reader of the fixture is no
        // use. The reader must be there before the bundle is loaded.
        Bundle::AddReader<Sound>("ogg",
                                 [](const AssetSource& source) { return Sound::ReadOgg(source.Kept()); });
        ABManager::LoadInstalled({"audio"});
        UnitsAudioHelper::LoadAudioConfigData();
    }
    static Camera* AddCamera() {
        auto* camera = SceneObject::Create("Camera")->Add<Camera>();
        // Sounds look for the main camera, so a camera without this mark would not serve the
        // tests.
        camera->isMain = true;
        return camera;
    }
    static void SetSoundOn(bool isOn) { ProfileMgr::LocalSettings().SetSoundOn(isOn); }

    Engine engine;
};

TEST_F(AudioTest, EveryIdOfTheGameHasItsClip) {
    LoadGameSounds();
    const auto table = Json::Parse(ABManager::LoadAsset<TextAsset>("audio", "AudioConfig")->text);
    // An empty table would let the loop below pass without having checked a thing.
    EXPECT_GT(table->Size(), 0u);
    for (const auto& [id, clip] : table->Members()) EXPECT_TRUE(UnitsAudioHelper::GetAudioClip(id)) << id;
}

TEST_F(AudioTest, ClipsAreUnpackedAndDamagedOnesRefused) {
    LoadGameSounds();
    const auto music = UnitsAudioHelper::GetAudioClip("MainMenuMusic");
    const auto engine = UnitsAudioHelper::GetAudioClip("PlaneFlySound");
    EXPECT_EQ(music->channels, 2);
    EXPECT_EQ(engine->channels, 1) << "only such sounds come from a place";
    // The unpacked size is twice the number of samples, at 44100 samples a second for the single
    // channel. A clip of one second would give 88200.
    EXPECT_EQ(Sound::Unpack(engine->file).size(), 2 * std::lround(engine->seconds * 44100));
    const auto read = [](std::string_view file) { return Sound::ReadOgg(SharedBytes(std::string(file))); };
    EXPECT_ANY_THROW(read("RIFF"));
    // A file cut off after 2000 bytes must be refused as a whole and not come back as a shorter
    // clip.
    EXPECT_ANY_THROW(read(engine->file.View().substr(0, 2000)));
}

TEST_F(AudioTest, TheTableNamesClipsAndVolumes) {
    // Loaded just to be replaced: "Old" must be unknown once the second table is in.
    LoadTable(R"({"Old": "boom"})");
    // A value reads "clip,volume" and further parts are ignored, so "Hit" has volume 0.4. A volume
    // that is no number counts as 1, and a value that is no text, such as 3, is treated like an
    // unknown id.
    LoadTable(
        R"({"Hit": "boom,0.4,more", "NoClip": 3, "Loud": "boom,loud", "AAGun_fire": "boom", "AAGun_die": "none"})");
    EXPECT_EQ(UnitsAudioHelper::GetAudioName("Hit"), "boom");
    EXPECT_EQ(UnitsAudioHelper::GetAudioVolume("Hit"), 0.4f);
    EXPECT_EQ(UnitsAudioHelper::GetAudioName("Loud"), "boom");
    EXPECT_EQ(UnitsAudioHelper::GetAudioVolume("Loud"), 1);
    // The id and the kind of sound are joined to "AAGun_fire" before the lookup.
    EXPECT_EQ(UnitsAudioHelper::GetAudioVolume("AAGun", SoundType::fire), 1);
    for (const char* id : {"Old", "NoClip"}) {
        EXPECT_TRUE(UnitsAudioHelper::GetAudioName(id).IsNone()) << id;
        EXPECT_EQ(UnitsAudioHelper::GetAudioVolume(id), 1) << id;
    }
    Bundle::Find("audio")->Unload();
    // Reading without a bundle has to empty the table rather than fail or keep the old entries.
    UnitsAudioHelper::LoadAudioConfigData();
    EXPECT_TRUE(UnitsAudioHelper::GetAudioName("Hit").IsNone());
}

TEST_F(AudioTest, ButtonsAreHeardWhileSoundsAreOn) {
    LoadTable(R"({"BtnClip01": "boom"})");
    const Camera* camera = AddCamera();
    auto* button = SceneObject::Create("Button")->Add<CustomButton>();
    SetSoundOn(false);
    button->OnPointerClick({});
    // The source is added to the camera with the first sound that is really played, so a click
    // with sounds off leaves no component behind.
    EXPECT_FALSE(camera->Object()->Get<AudioSource>());
    SetSoundOn(true);
    button->OnPointerClick({});
    EXPECT_TRUE(camera->Object()->Need<AudioSource>()->IsPlaying());
    EXPECT_EQ(AudioListener::Current()->Object(), camera->Object());
}

TEST_F(AudioTest, AClipIsHeardThreeTimesAtOnce) {
    LoadTable(R"({"Hit": "boom", "AAGun_fire": "boom", "AAGun_die": "none"})");
    SceneObject* manager = SceneObject::Create("Sounds");
    manager->Add<AudioManager>();
    const auto play = [] { return UnitsAudioHelper::PlayClip("Hit", Vector3::One); };
    // Gives null once a play is over, because its id no longer leads to a source even if another
    // play is using that source.
    const auto sourceOf = [](int id) {
        const auto found = UnitsAudioHelper::GetAudioSourceList({id});
        return found.empty() ? nullptr : found[0]->Object();
    };

    // The three sources are noted before the fourth play, which takes one of them away from its
    // id.
    const int first = play(), second = play(), third = play();
    SceneObject *firstSource = sourceOf(first), *secondSource = sourceOf(second),
                *thirdSource = sourceOf(third);
    const int fourth = play();
    // With three plays running, the fourth takes over the second source and the fifth the third.
    // The first play keeps its own.
    EXPECT_EQ(sourceOf(fourth), secondSource);
    EXPECT_EQ(sourceOf(second), nullptr);
    EXPECT_EQ(sourceOf(play()), thirdSource);
    UnitsAudioHelper::StopClip(second);  // this play is over, so the next one on the same source continues
    EXPECT_TRUE(secondSource->Need<MyBaseAudioSource>()->IsActive());
    UnitsAudioHelper::StopClip(first);
    // The stopped play has freed its source, so the next one uses it. No further source was
    // needed, which is why the manager still has three children.
    EXPECT_EQ(sourceOf(play()), firstSource);
    EXPECT_EQ(manager->ChildCount(), 3);

    EXPECT_NE(UnitsAudioHelper::PlayClip("AAGun", Vector3::Zero, SoundType::fire), -1);
    // "none" in the table, an unknown id and switched-off sounds all give -1, the id for nothing
    // played.
    EXPECT_EQ(UnitsAudioHelper::PlayClip("AAGun", Vector3::Zero, SoundType::die), -1);
    EXPECT_EQ(UnitsAudioHelper::PlayClip("Unknown", Vector3::Zero), -1);
    SetSoundOn(false);
    EXPECT_EQ(play(), -1);
    SetSoundOn(true);
    Scenes::TellQuit();
    // Nothing is compared here: once the end has been announced, playing and stopping just have to
    // get through without an error.
    UnitsAudioHelper::StopClip(play());
}

TEST_F(AudioTest, SoundsStayWithTheCameraOrTheirTarget) {
    LoadTable(R"({"Hit": "boom"})");
    SceneObject::Create("Sounds")->Add<AudioManager>();
    SceneObject* camera = AddCamera()->Object();
    SceneObject* plane = SceneObject::Create("Plane");
    // A sound played at a point keeps its distance from the camera. When the camera moves by 100
    // along x, the source goes from (0, 0, 50) to (100, 0, 50).
    const int there = UnitsAudioHelper::PlayClip("Hit", Vector3(0, 0, 50));
    plane->SetPosition({0, 3, 0});
    // Given an object instead of a point, the sound follows that object and ignores the camera.
    const int flying = UnitsAudioHelper::PlayClip("Hit", plane);
    EXPECT_EQ(UnitsAudioHelper::GetAudioSourceList({flying})[0]->Object()->Position(), Vector3(0, 3, 0));
    camera->SetPosition({100, 0, 0});
    plane->SetPosition({0, 7, 0});
    // Sources are moved during a step, not when the camera or the plane is. The step is far
    // shorter than the clip of 4 seconds, so both are still playing.
    engine.Step(0.1f);
    EXPECT_EQ(UnitsAudioHelper::GetAudioSourceList({there})[0]->Object()->Position(), Vector3(100, 0, 50));
    EXPECT_EQ(UnitsAudioHelper::GetAudioSourceList({flying})[0]->Object()->Position(), Vector3(0, 7, 0));
}

TEST_F(AudioTest, ThePausedBattleIsSilent) {
    SceneObject* plane = SceneObject::Create("Plane");
    const auto* source = plane->Add<AudioSource>();
    plane->Add<AudioSourceExtend>();
    SetSoundOn(false);
    // With sounds off, the message leaves the source as it is. The same message mutes it once they
    // are on.
    Messenger::Broadcast(MessengerName::MSG_TurnInGameAudio, false);
    EXPECT_FALSE(source->mute);
    SetSoundOn(true);
    Messenger::Broadcast(MessengerName::MSG_TurnInGameAudio, false);
    EXPECT_TRUE(source->mute);
    Messenger::Broadcast(MessengerName::MSG_TurnInGameAudio, true);
    EXPECT_FALSE(source->mute);
}

TEST_F(AudioTest, MusicRepeatsAndFadesInRealTime) {
    LoadTable(R"({"MainMenuMusic": "tune,0.5", "InGameMusic": "tune,0.8"})");
    // The choice of the battle music asks the room for its mode, so there has to be one.
    SceneObject::Create("Room")->Add<Photon::GameRoomMgr>();
    auto* music = SceneObject::Create("Music")->Add<BGMController>();
    const auto* source = music->Object()->Get<AudioSource>();
    ProfileMgr::LocalSettings().SetMusicOn(false);
    music->PlayMainMenuMusic();
    // Switching the music off mutes the source, and switching it on is heard at once without
    // another call to play.
    EXPECT_TRUE(source->mute);
    ProfileMgr::LocalSettings().SetMusicOn(true);
    EXPECT_FALSE(source->mute);
    // 18 seconds pass for a clip of 8, so it would have ended if it did not repeat.
    for (int i = 0; i < 2; ++i) engine.Step(9);
    EXPECT_TRUE(source->IsPlaying());
    music->DecreaseMainMenuVolume();
    EXPECT_FLOAT_EQ(source->volume, 0.3f);
    music->RecoverMainMenuVolume();

    // Stops the game's time as in a pause. The fade must go on all the same.
    Time::SetScale(0);
    music->FadeOut();
    engine.Step(0.75f);
    // The fade is linear over 1.5 seconds: from 0.5 it is at 0.25 after half that time. This also
    // shows that the recovery above brought back the full 0.5.
    EXPECT_FLOAT_EQ(source->volume, 0.25f);
    engine.Step(0.75f);
    EXPECT_EQ(source->volume, 0);
    // Starts another fade to show that new music ends it. If it kept running, the volume would be
    // below 0.8 half a second later.
    music->FadeOut();
    music->PlayInGameMusic();
    engine.Step(0.5f);
    EXPECT_EQ(source->volume, 0.8f);
}

TEST_F(AudioTest, EachKindOfBattleHasItsMusic) {
    LoadGameSounds();
    auto* room = SceneObject::Create("Room")->Add<Photon::GameRoomMgr>();
    auto* music = SceneObject::Create("Music")->Add<BGMController>();
    const std::pair<GameMode, const char*> tracks[] = {
        {GameMode::PHOTON_VER_1V1, "music-duel"}, {GameMode::PHOTON_VER_4V4, "music-wingmen"},
        {GameMode::Map_Boss, "music-boss"},       {GameMode::Dare, "music-dare"},
        {GameMode::Endless, "music-endless"},     {GameMode::Map_Defence, "music-battle"}};
    for (const auto& [mode, track] : tracks) {
        // The mode is read when the music starts, so it has to be set before the call. The same
        // room and player serve all tracks.
        room->GameMode = mode;
        music->PlayInGameMusic();
        EXPECT_EQ(music->Object()->Get<AudioSource>()->clip->name, track);
    }
}

TEST_F(AudioTest, BattleSoundsHaveASourceEach) {
    // SoundManager takes clips by their name from this bundle, so no table of ids is loaded here.
    // The reference is held until the test ends.
    const auto clips = Bundle::Load(
        "resources/sounds", BundleFormat::Write({{"whoosh", "sound", "one"}, {"bang", "sound", "two"}}));
    EXPECT_FALSE(SoundManager::Exists());
    SceneObject* battle = SceneObject::Create("Battle");
    auto* sounds = battle->Add<SoundManager>();
    sounds->missileFireSource = battle->Add<AudioSource>();
    sounds->flySoundSource = battle->Add<AudioSource>();
    EXPECT_EQ(SoundManager::inst(), sounds);

    sounds->PlayMissileFireSound("whoosh");
    EXPECT_EQ(sounds->missileFireSource->clip->name, "whoosh");
    // Missile sounds share one source, so a new one replaces the clip of the last.
    sounds->PlayMissileFireSound("bang");
    EXPECT_EQ(sounds->missileFireSource->clip->name, "bang");
    SetSoundOn(false);
    sounds->PlayMissileFireSound("whoosh");
    EXPECT_EQ(sounds->missileFireSource->clip->name, "bang");
    // Unlike the missile sound, this one is started even while sounds are off. Both clips last 3
    // seconds: after 10 the fly sound is still repeating and the missile sound is over.
    sounds->PlayFlySound("whoosh");
    for (int i = 0; i < 2; ++i) engine.Step(5);
    EXPECT_TRUE(sounds->flySoundSource->IsPlaying());
    EXPECT_FALSE(sounds->missileFireSource->IsPlaying());

    // The message changes the fly sound, which goes to 0.25 for a value of 0.5, and leaves the
    // missile sound at 1.
    Messenger::Broadcast(MessengerName::MSG_ChangeSoundVolume, 0.5f);
    EXPECT_EQ(sounds->missileFireSource->volume, 1);
    EXPECT_EQ(sounds->flySoundSource->volume, 0.25f);
    Messenger::Broadcast(MessengerName::MSG_TurnOnSound, false);
    EXPECT_TRUE(sounds->flySoundSource->mute);
}

}  // namespace
