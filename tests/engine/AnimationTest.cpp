#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "engine/animation/Animation.h"
#include "engine/animation/SpriteAnimation.h"

using namespace engine;

TEST(Animation, PosesNodesInGameTimeAndEnds) {
    Engine engine;
    SceneObject* plane = SceneObject::Create("plane");
    SceneObject* gear = SceneObject::Create("gear", SceneObject::Create("body", plane));
    auto clip = Make<AnimationClip>();
    clip->name = "entrance";
    clip->tracks = {{"body/gear", PoseValue::Position, {{0, {}}, {1, {0, 4, 0}}}},
                    {"", PoseValue::Angles, {{0, {}}, {1, {0, 90, 0}}}},
                    {"missing", PoseValue::Scale, {{0, {}}}}};
    auto* animation = plane->Add<Animation>();
    animation->clips = {clip};
    engine.Step(0.5f);
    EXPECT_EQ(gear->LocalPosition(), Vector3(0, 2, 0));
    EXPECT_TRUE(animation->IsPlaying("entrance"));
    engine.Step(0.6f);
    EXPECT_NEAR(plane->Angles().y, 90, 0.01f);
    EXPECT_FALSE(animation->IsPlaying());
    animation->Play("nothing");
    EXPECT_FALSE(animation->IsPlaying());
    animation->Play();
    animation->SetNormalizedTime(0.5f);
    animation->Sample();
    EXPECT_EQ(gear->LocalPosition(), Vector3(0, 2, 0));
    animation->SetEnabled(false);
    EXPECT_FALSE(animation->IsPlaying());
    animation->Pose(1);
    EXPECT_EQ(gear->LocalPosition(), Vector3(0, 4, 0));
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
    engine.Step(0.6f);
    EXPECT_EQ(renderer->sprite, animation->sprites[1]);
    engine.Step(0.6f);
    EXPECT_FALSE(renderer->sprite);
    EXPECT_FALSE(animation->IsOn());
}
