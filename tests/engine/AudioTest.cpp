/*
 * Checks how long sources play and what gain and position reach the audio device. Sources run
 * inside an Engine whose steps carry the sound's time, and Ear notes what it is told. The device
 * is set for all of Audio, so a test that installs its local Ear must put null back before the Ear
 * goes out of scope.
 */
#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/audio/AudioSource.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"

using namespace engine;

namespace {

Ref<Sound> MakeSound(float seconds) {
    auto sound = Make<Sound>();
    sound->seconds = seconds;
    return sound;
}

struct Ear : AudioDevice {
    // The result tells whether the voice was taken; with isReady false it is refused and offered
    // again in a later frame.
    bool Play(const Voice& voice) override {
        gain = voice.gain, position = voice.position;
        return isReady;
    }
    void Stop(const Voice&) override { ++stopped; }
    void Pause() override {}
    bool isReady = true;
    // Begins at an impossible gain, so that a muted 0 differs from never having been asked.
    float gain = -1;
    Vector3 position;
    int stopped = 0;
};

}  // namespace

TEST(AudioSource, PlaysForTheLengthOfItsSoundAlsoWhilePaused) {
    Engine engine;
    auto* source = SceneObject::Create("source")->Add<AudioSource>();
    source->clip = MakeSound(1);
    source->Play();
    // Game time almost stands still here, yet the sound must go on by the real length of the
    // steps.
    Time::SetScale(0.00001f);
    engine.Step(3);  // the sound begins at the end of this frame
    engine.Step(0.6f);
    EXPECT_TRUE(source->IsPlaying());
    engine.Step(0.6f);
    EXPECT_FALSE(source->IsPlaying());
    source->loop = true;
    source->Play();
    engine.Step(0);
    // 1.5 s is the middle of the second round. 1.9 s is still inside it and 2.3 s is past its end
    // at 2 s.
    engine.Step(1.5f);
    source->loop = false;  // the clip ends after this round
    engine.Step(0.4f);
    EXPECT_TRUE(source->IsPlaying());
    engine.Step(0.4f);
    EXPECT_FALSE(source->IsPlaying());
    source->loop = true;  // only the clip repeats, and not the other sound
    source->PlayOneShot(MakeSound(1));
    engine.Step(0);
    engine.Step(1.2f);
    EXPECT_FALSE(source->IsPlaying());
}

TEST(AudioSource, PausesRunsOnMutedAndEndsWithItsObject) {
    Engine engine;
    Ear ear;
    Audio::SetDevice(&ear);
    auto* source = SceneObject::Create("source")->Add<AudioSource>();
    source->clip = MakeSound(1);
    source->mute = true;
    source->Play();
    engine.Step(0.3f);
    EXPECT_EQ(ear.gain, 0);
    source->Pause();
    // These 1.5 s are longer than the clip, so still playing after Resume shows that paused time
    // does not count.
    for (int i = 0; i < 5; ++i) engine.Step(0.3f);
    EXPECT_FALSE(source->IsPlaying());
    source->Resume();
    engine.Step(0.3f);
    EXPECT_TRUE(source->IsPlaying());
    // Destroying the object must stop its voice at the device at once, and the step after it must
    // do without the source.
    source->Object()->DestroyNow();
    EXPECT_EQ(ear.stopped, 1);
    engine.Step(0.3f);
    Audio::SetDevice(nullptr);
}

TEST(AudioSource, ASoundIsCompleteEvenIfItBeginsLate) {
    Engine engine;
    Ear ear;
    Audio::SetDevice(&ear);
    auto* source = SceneObject::Create("source")->Add<AudioSource>();
    source->PlayOneShot(MakeSound(0.1f));
    ear.isReady = false;
    // The device refuses for 0.5 s, five times the length of the sound. None of that may be used
    // up: it plays for its 0.1 s only once it is taken.
    for (int i = 0; i < 5; ++i) engine.Step(0.1f);
    ear.isReady = true;
    engine.Step(0.1f);
    EXPECT_TRUE(source->IsPlaying());
    engine.Step(0.1f);
    EXPECT_FALSE(source->IsPlaying());
    Audio::SetDevice(nullptr);
}

TEST(AudioSource, EachSoundKeepsItsOwnPitch) {
    Engine engine;
    auto* source = SceneObject::Create("source")->Add<AudioSource>();
    // Pitch 0.5 stretches one second to two. After two steps of 0.9 s the later sound at normal
    // pitch is over, but this one needs the third.
    source->PlayOneShot(MakeSound(1), 1, 0.5f);
    engine.Step(0.1f);
    source->PlayOneShot(MakeSound(1));
    for (int i = 0; i < 2; ++i) engine.Step(0.9f);
    EXPECT_TRUE(source->IsPlaying()) << "the low one takes twice as long";
    engine.Step(0.9f);
    EXPECT_FALSE(source->IsPlaying());
}

TEST(AudioSource, FallsOffWithTheDistance) {
    Engine engine;
    Ear ear;
    Audio::SetDevice(&ear);
    SceneObject::Create("listener")->Add<AudioListener>();
    auto* source = SceneObject::Create("source")->Add<AudioSource>();
    source->isSpatial = source->loop = true;
    source->clip = MakeSound(1);
    source->minDistance = 0;
    source->maxDistance = 100;
    source->Play();
    engine.Step(0.1f);
    EXPECT_EQ(ear.gain, 1);
    source->Object()->SetPosition({75, 0, 0});
    engine.Step(0.1f);
    // 75 of 100 units away leaves 1 - 0.75 = 0.25.
    EXPECT_FLOAT_EQ(ear.gain, 0.25f);
    // The curve runs over the share of maxDistance and reaches 0 at 0.5, so 0.75 is silent.
    source->falloff = Curve::Linear(0, 1, 0.5f, 0);
    engine.Step(0.1f);
    EXPECT_EQ(ear.gain, 0);
    Audio::SetDevice(nullptr);
}

TEST(AudioSource, IsHeardFromTheListener) {
    Engine engine;
    Ear ear;
    Audio::SetDevice(&ear);
    SceneObject* listener = SceneObject::Create("listener");
    listener->Add<AudioListener>();
    listener->SetAngles({0, 90, 0});
    auto* source = SceneObject::Create("source")->Add<AudioSource>();
    source->Object()->SetPosition({10, 0, 0});
    source->isSpatial = true;
    source->minDistance = 5;
    source->PlayOneShot(MakeSound(1), 0.5f);
    engine.Step(0.1f);
    EXPECT_FLOAT_EQ(ear.gain, 0.25f);
    // The listener is turned by 90 degrees to look along x, so a source 10 units along x is heard
    // straight ahead, on its z axis.
    EXPECT_EQ(ear.position, Vector3(0, 0, 10));
    source->Object()->SetActive(false);
    EXPECT_EQ(ear.stopped, 1);
    Audio::SetDevice(nullptr);
}
