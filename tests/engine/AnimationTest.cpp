/*
 * Runs clips and sprite sequences through whole engine frames and checks what they leave on scene
 * objects. Each test owns its Engine and moves time only with Step, so expected poses follow from
 * the sum of the steps. Clips reach nodes by path and call methods by name, while the sprite
 * animation writes to a renderer on the same object.
 */
#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "engine/animation/Animation.h"
#include "engine/animation/SpriteAnimation.h"
#include "tests/engine/TableFixture.h"

using namespace engine;

TEST(Animation, PosesNodesInGameTimeAndEnds) {
    Engine engine;
    SceneObject* plane = SceneObject::Create("plane");
    SceneObject* gear = SceneObject::Create("gear", SceneObject::Create("body", plane));
    auto clip = Make<AnimationClip>();
    clip->name = "entrance";
    // Paths start at the object that bears the Animation: "body/gear" is its grandchild and the
    // empty path the object itself. "missing" finds no node and must not disturb the other tracks.
    clip->tracks = {{"body/gear", PoseValue::Position, {{0, {}}, {1, {0, 4, 0}}}},
                    {"", PoseValue::Angles, {{0, {}}, {1, {0, 90, 0}}}},
                    {"missing", PoseValue::Scale, {{0, {}}}}};
    auto* animation = plane->Add<Animation>();
    animation->clips = {clip};
    engine.Step(0.5f);
    EXPECT_EQ(gear->LocalPosition(), Vector3(0, 2, 0));
    EXPECT_TRUE(animation->IsPlaying("entrance"));
    // 0.5 + 0.6 = 1.1 s passes the end at 1 s, so the last pose of 90 degrees stays while playing
    // ends.
    engine.Step(0.6f);
    EXPECT_NEAR(plane->Angles().y, 90, 0.01f);
    EXPECT_FALSE(animation->IsPlaying());
    animation->Play("nothing");
    EXPECT_FALSE(animation->IsPlaying());
    animation->Play();
    animation->SetNormalizedTime(0.5f);
    // Sample poses at the time just set, without a step: half of one second gives half of 4.
    animation->Sample();
    EXPECT_EQ(gear->LocalPosition(), Vector3(0, 2, 0));
    animation->SetEnabled(false);
    EXPECT_FALSE(animation->IsPlaying());
    animation->Pose(1);
    EXPECT_EQ(gear->LocalPosition(), Vector3(0, 4, 0));
}

TEST(Animation, WhatComesFromAPoolBeginsAnewAndCallsItsMethods) {
    Engine engine;
    auto clip = Make<AnimationClip>();
    clip->tracks = {{"", PoseValue::Position, {{0, {}}, {1, {0, 4, 0}}}}};
    clip->moments = {{0, "Flash"}, {1, "Vanish"}};
    SceneObject* effect = SceneObject::Create("effect");
    auto* animation = effect->Add<Animation>();
    animation->clips = {clip};
    animation->playsOnEnable = true;
    const auto* blast = effect->Add<Blast>();
    // Switching off and on is how a pooled object returns. "Vanish" at 1 s switches it off again,
    // and one more flash for each shot shows that the moment at 0 is called once in each run.
    for (int shot = 1; shot <= 2; ++shot) {
        effect->SetActive(false);
        effect->SetActive(true);
        engine.Step(0.5f);
        EXPECT_EQ(effect->Position(), Vector3(0, 2, 0));
        EXPECT_EQ(blast->flashes, shot);
        engine.Step(0.6f);
        EXPECT_FALSE(effect->IsActive()) << "it has vanished";
    }
    clip->loop = ClipLoop::Loop;
    clip->moments = {{0.5f, "Flash"}};
    effect->SetActive(true);
    // 30 steps of 0.1 s are three rounds of the one-second clip, each passing 0.5 s once: 2
    // earlier flashes + 3 = 5.
    for (int i = 0; i < 30; ++i) engine.Step(0.1f);
    EXPECT_EQ(blast->flashes, 5);
}

TEST(Animation, OneThatAnotherSwitchedOffStandsStill) {
    Engine engine;
    const auto add = [](SceneObject* object, std::vector<ClipMoment> moments) {
        auto clip = Make<AnimationClip>();
        clip->tracks = {{"", PoseValue::Position, {{0, {}}, {1, {0, 4, 0}}}}};
        clip->moments = std::move(moments);
        object->Add<Animation>()->clips = {clip};
    };
    SceneObject* plane = SceneObject::Create("plane");
    SceneObject* smoke = SceneObject::Create("smoke", plane);
    plane->Add<Blast>();
    // The moment at 0.5 s falls into the second step, from 0.4 to 0.8 s. The plane then switches
    // off its child too, which must keep its pose of 0.4 s.
    add(plane, {{0.5f, "Vanish"}});
    add(smoke, {});
    engine.Step(0.4f);
    const Vector3 place = smoke->LocalPosition();
    engine.Step(0.4f);
    EXPECT_FALSE(smoke->IsActive());
    EXPECT_EQ(smoke->LocalPosition(), place);
}

TEST(SpriteAnimation, ShowsSpritesWhileItIsOn) {
    Engine engine;
    SceneObject* object = SceneObject::Create("explosion");
    const auto* renderer = object->Add<SpriteRenderer>();
    auto* animation = object->Add<SpriteAnimation>();
    animation->sprites = {Make<Sprite>(), Make<Sprite>()};
    animation->spritesPerSecond = 2;
    animation->loop = false;
    animation->SetOn(true);
    EXPECT_EQ(renderer->sprite, animation->sprites[0]);
    // Two sprites a second last 0.5 s each: 0.6 s shows the second, and 1.2 s is past both, which
    // empties the renderer and turns the animation off.
    engine.Step(0.6f);
    EXPECT_EQ(renderer->sprite, animation->sprites[1]);
    engine.Step(0.6f);
    EXPECT_FALSE(renderer->sprite);
    EXPECT_FALSE(animation->IsOn());
}
