/*
 * Checks small widgets one at a time on a single element. Each test adds components to object,
 * sets their fields, and reads back scale, angles, opacity or picture, mostly after moving time
 * with engine.Step. Two tests set the time scale to 0 first, which shows that their widgets run on
 * unscaled time.
 */
#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/reflect/TextConversion.h"
#include "engine/scene/Time.h"
#include "game/ui/binding/RootModelView.h"
#include "game/ui/widgets/DestroyRelative.h"
#include "game/ui/widgets/FollowRotation.h"
#include "game/ui/widgets/InitialValues.h"
#include "game/ui/widgets/SimpleSequenceImageAnim.h"
#include "game/ui/widgets/SimpleSpin.h"
#include "game/ui/widgets/TemplateLoader.h"
#include "game/ui/widgets/TwinkleCanvasGroup.h"
#include "game/ui/widgets/UGUIActiveGrayBinding.h"
#include "game/ui/widgets/UGUIAnimationBinding.h"
#include "tests/game/ui/BindingModels.h"

using namespace engine;

namespace {

struct SmallBehaviours : testing::Test {
    // Must stay above object, whose initialiser already creates something in the scene.
    Engine engine;
    SceneObject* object = Rectangle::Create("Element")->Object();

    static void ExpectNear(const Vector3& actual, const Vector3& expected) {
        EXPECT_LT((actual - expected).Length(), 0.01f) << ToText(actual);
    }
};

}  // namespace

TEST_F(SmallBehaviours, ATemplateIsPlacedOnce) {
    const auto pattern = Make<Template>();
    pattern->root = SceneObject::CreateInert("Badge");
    pattern->root->Add<Rectangle>()->SetSizeDelta({10, 10});
    // A child that was there before: a count of 2 then means that two loads made one copy, and
    // Child(0) that the copy goes in front.
    SceneObject::Create("other", object);
    auto* loader = object->Add<TemplateLoader>();
    EXPECT_FALSE(loader->Go);
    loader->Template = pattern;
    loader->Position = {1, 2, 3};
    loader->LoadTemplate();
    loader->LoadTemplate();
    ASSERT_EQ(object->ChildCount(), 2);
    EXPECT_EQ(object->Child(0), loader->Go);
    EXPECT_EQ(loader->Go->Name(), "Badge");
    ExpectNear(loader->Go->LocalPosition(), {1, 2, 3});
    EXPECT_EQ(loader->Go->Get<Rectangle>()->SizeDelta(), Vector2(10, 10));
}

TEST_F(SmallBehaviours, AnimatedElementsBeginWhereTheyShould) {
    object->Add<SetInitScale>()->initScale = {0.5f, 0.5f, 0.5f};
    // The group is added after this, so the alpha has to be applied later than at the adding.
    object->Add<SetInitAlpha>()->alpha = 0.25f;
    auto* group = object->Add<GroupOpacity>();
    engine.Step(0.1f);
    // Nothing switches the object on again between the rounds, so the second one passes only if
    // hiding puts the initial values back.
    for (int show = 0; show < 2; ++show) {
        ExpectNear(object->LocalScale(), {0.5f, 0.5f, 0.5f});
        EXPECT_EQ(group->Opacity(), 0.25f);
        object->SetLocalScale(Vector3::One);
        group->SetOpacity(1);
        object->SetActive(false);
    }
}

TEST_F(SmallBehaviours, ObjectsTurnAndHideWithOthers) {
    Time::SetScale(0);
    auto* spin = object->Add<SimpleSpin>();
    spin->SpinAxis = {0, 0, 1};
    spin->Speed = 90;
    SceneObject* follower = SceneObject::Create("follower");
    follower->SetAngles({30, 0, 0});
    auto* follow = follower->Add<FollowRotation>();
    follow->target = object;
    follow->follower = follower;
    // The follower keeps its own x of 30 and takes z from the target, which turns 90 * 1 = 90
    // degrees in the one step.
    follow->ignoreAngleX = true;
    object->Add<DestroyRelative>()->relativeObjs = {follower, nullptr};
    engine.Step(1);
    ExpectNear(object->Angles(), {0, 0, 90});
    ExpectNear(follower->Angles(), {30, 0, 90});
    // Destroying the object switches the follower off; the null entry in the list has to be passed
    // over.
    object->DestroyNow();
    EXPECT_FALSE(follower->IsActive());
}

TEST_F(SmallBehaviours, AWarningBlinksAndHides) {
    auto* group = object->Add<GroupOpacity>();
    auto* warning = object->Add<TwinkleCanvasGroup>();
    const auto blink = [&] {
        float darkest = 1;
        // 70 steps of 0.01 are 0.7 seconds, enough for a whole blink.
        for (int i = 0; i < 70; ++i) {
            engine.Step(0.01f);
            darkest = std::min(darkest, group->Opacity());
        }
        return darkest;
    };
    EXPECT_EQ(group->Opacity(), 0);
    warning->Twinkle(1);
    blink();
    EXPECT_EQ(group->Opacity(), 1);
    // From full opacity the warning dips to 0.6 and returns, while the first call had to rise from
    // 0.
    warning->Twinkle(1);
    EXPECT_FLOAT_EQ(blink(), 0.6f);
    EXPECT_EQ(group->Opacity(), 1);
    warning->Twinkle(1);
    engine.Step(0.1f);
    // Hiding in the middle of a blink fades out from there instead of jumping to 0.
    warning->AudoHide();
    EXPECT_GT(group->Opacity(), 0.5f);
    blink();
    EXPECT_EQ(group->Opacity(), 0);
}

TEST_F(SmallBehaviours, FramesPlayOnceWhileTheGameIsPaused) {
    Time::SetScale(0);
    auto* image = object->Add<RawImage>();
    auto* frames = object->Add<SimpleSequenceImageAnim>();
    for (int i = 0; i < 4; ++i) frames->textureList.push_back(Make<Texture>(1, 1));
    frames->PlayAnim();
    engine.Step(0.3f);
    EXPECT_EQ(image->Texture(), frames->textureList[1]);
    frames->PlayAnim();
    EXPECT_EQ(image->Texture(), frames->textureList[0]);
    // The image is still on after 3 * 0.26 = 0.78 seconds and off after 1.04, so the four frames
    // run once and do not start over.
    for (int i = 0; i < 4; ++i) {
        EXPECT_TRUE(image->Enabled());
        engine.Step(0.26f);
    }
    EXPECT_FALSE(image->Enabled());
}

TEST_F(SmallBehaviours, ModelsTurnPicturesGreyAndPlayAnimations) {
    const auto model = Make<SquadronModel>();
    model->IsReady = true;
    object->Add<UIBinding::RootModelView>()->SetContext(model, false);
    auto* image = object->Add<RawImage>();
    object->Add<UGUIActiveGrayBinding>()->Path = "IsReady";
    auto* animation = object->Add<Animation>();
    const auto clip = Make<AnimationClip>();
    clip->tracks = {{"", PoseValue::Scale, {{0, Vector3::One}, {1, {3, 3, 3}}}}};
    animation->clips = {clip};
    object->Add<UGUIAnimationBinding>()->Path = "IsReady";

    engine.Step(0.5f);
    EXPECT_EQ(image->Material()->Float("_GrayEnable"), 1);
    EXPECT_TRUE(animation->IsPlaying());
    EXPECT_LT(object->LocalScale().x, 3);
    // The change takes effect without a step. The clip is cut off half way, yet the scale jumps to
    // its last key, 3, instead of keeping the pose of 0.5 seconds.
    model->IsReady = false;
    EXPECT_EQ(image->Material()->Float("_GrayEnable"), 0);
    EXPECT_FALSE(animation->IsPlaying());
    ExpectNear(object->LocalScale(), {3, 3, 3});
}
