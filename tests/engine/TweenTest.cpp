/*
 * Checks what tweens write and which callbacks they run, frame by frame. The fixture steps the
 * engine in quarters of a second, while setters and callbacks append to written and calls, so a
 * test can compare the exact course. A tween writes its start value in its first step and moves
 * from the next one on, which is why a run of half a second takes three steps. Sequences,
 * animation components and the ready-made movements are checked in the same way.
 */
#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/tween/Animate.h"
#include "engine/tween/Sequence.h"
#include "engine/tween/TweenAnimation.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/Rectangle.h"

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

struct TweenTest : testing::Test {
    std::vector<float> written;
    std::vector<std::string> calls;
    float value = 2;
    // Made before owner, because members are initialised in this order and the object is created
    // while the engine exists.
    Engine engine;
    SceneObject* owner = SceneObject::Create("owner");

    // The start is read through the first function when the tween begins to move, not here, so a
    // test may still change value before that.
    Ref<Tween> ToTen(float seconds) {
        const auto tween = Tween::Value(
            owner, [this] { return value; }, [this](float v) { written.push_back(value = v); }, 10, seconds);
        tween->SetEase(Ease::Linear);
        return tween;
    }
    Tween::Call Note(const std::string& what) {
        return [=, this] { calls.push_back(what); };
    }
    void Steps(int count) {
        for (int i = 0; i < count; ++i) engine.Step(0.25f);
    }
    // Takes the list and leaves it empty, so that the next check sees new values alone.
    std::vector<float> Written() { return std::exchange(written, {}); }
};

}  // namespace

TEST_F(TweenTest, ShowsItsStartInTheFrameInWhichItWasMade) {
    ToTen(0.5f)->OnPlay(Note("play"))->OnComplete(Note("complete"))->OnKill(Note("kill"));
    Steps(4);
    // Half of the 0.5 seconds gives 2 + 8 / 2 = 6. The fourth step adds nothing, since the tween
    // is over.
    EXPECT_THAT(written, ElementsAre(2, 6, 10));
    EXPECT_THAT(calls, ElementsAre("play", "complete", "kill"));
}

TEST_F(TweenTest, AKeptOneRestartsFromItsFirstStartWithItsDelay) {
    const auto tween = ToTen(0.25f);
    tween->SetDelay(0.25f)->Keep();
    Steps(1);
    EXPECT_THAT(Written(), IsEmpty());
    value = 4;  // the start value is read after the delay
    Steps(2);
    EXPECT_THAT(Written(), ElementsAre(4, 10));
    tween->Restart();
    Steps(3);
    // The value was 10 at the restart, yet the tween sets out from 4 again: the start is read once
    // and kept. The first of the three steps is spent on the delay.
    EXPECT_THAT(Written(), ElementsAre(4, 10));
}

TEST_F(TweenTest, CompleteRunsCallbacksAndKillDoesNot) {
    ToTen(1)->OnComplete(Note("complete"))->Complete();
    EXPECT_EQ(value, 10);
    const auto killed = ToTen(1);
    killed->OnComplete(Note("never"))->Kill();
    killed->Restart();
    ToTen(1)->OnComplete(Note("never"))->Complete(false);
    ToTen(1)->OnComplete(Note("never"))->OnKill(Note("kill"));
    owner->DestroyNow();
    // Two seconds are enough to finish a tween of one second, so any that was still alive would
    // show up in calls.
    Steps(8);
    EXPECT_THAT(calls, ElementsAre("complete", "kill"));
}

TEST_F(TweenTest, LoopsAndRealTime) {
    value = 0;
    ToTen(0.5f)->SetLoops(2, LoopMode::BackAndForth);
    Steps(5);
    EXPECT_THAT(Written(), ElementsAre(0, 5, 10, 5, 0));
    Time::SetScale(0.00001f);
    const auto tween = ToTen(0.25f);
    tween->SetRealTime()->SetLoops(-1, LoopMode::Incremental);
    Steps(3);
    // Each incremental loop sets out from where the last one ended. The scale brings game time
    // almost to a halt, so this movement comes from real time.
    EXPECT_THAT(Written(), ElementsAre(0, 10, 20));
    Tweens::Kill(owner);
    EXPECT_TRUE(tween->IsOver());
}

TEST_F(TweenTest, EndlessOnesMoveEvenlyAfterWeeks) {
    // In seconds, about five weeks. Floats of this size are 0.25 apart, so a step of 0.0625 added
    // to such a sum would be lost.
    constexpr float Weeks = 3'000'000;
    value = 0;
    ToTen(1)->SetLoops(-1);
    engine.Step(0.25f, Weeks);
    engine.Step(Weeks, Weeks);
    written.clear();
    for (int i = 0; i < 3; ++i) engine.Step(0.0625f);
    EXPECT_THAT(written, ElementsAre(0.625f, 1.25f, 1.875f));
}

TEST_F(TweenTest, WhatIsBegunAfterTheStepIsSeenAtItsStart) {
    struct Late : Component {
        std::function<void()> begin;
        void LateUpdate() override {
            // The function is taken out before it runs, so that it begins one tween and not
            // another in each frame.
            if (begin) std::exchange(begin, nullptr)();
        }
    };
    owner->Add<Late>()->begin = [this] {
        Tween::Between(owner, 7.0f, 8, [this](float v) { written.push_back(v); }, 1);
    };
    Steps(1);
    EXPECT_THAT(Written(), ElementsAre(7));
}

TEST_F(TweenTest, LargeNumbersAreCountedExactly) {
    int gold = 0;
    Tween::Between(owner, 123456789, 123456791, [&](int now) { gold = now; }, 0.5f)->SetEase(Ease::Linear);
    Steps(2);
    // Floats near this number are 8 apart, so the odd unit in the middle is reached only if the
    // calculation is finer than that.
    EXPECT_EQ(gold, 123456790);
    Steps(1);
    EXPECT_EQ(gold, 123456791);
}

TEST_F(TweenTest, AnObjectsTweensAreAlsoThoseOfItsComponentsAndLetGoOfAll) {
    const auto token = std::make_shared<int>();
    const Ref<Tween> tween = Animate::Slide(owner->Add<Rectangle>(), {9, 9}, 1);
    tween->OnComplete([token] {});
    Tweens::Kill(owner);
    EXPECT_TRUE(tween->IsOver());
    Steps(1);
    // The test still holds the tween, so the count shows that the callback itself, with its copy
    // of token, was let go.
    EXPECT_EQ(token.use_count(), 1);
}

TEST_F(TweenTest, SequencesPlayInOrder) {
    value = 0;
    const auto sequence = Sequence::Create(owner);
    sequence->Append(ToTen(0.25f))
        ->AppendCall(Note("middle"))
        ->AppendPause(0.25f)
        ->Append(Tween::Progress(owner, 0.25f, [this](float p) { written.push_back(p); }));
    sequence->OnComplete(Note("end"));
    Steps(4);
    // The parts take 0.25 seconds each: the rise writes 0 and 10, the pause writes nothing, and
    // the progress begins with 0 where the pause ends.
    EXPECT_THAT(Written(), ElementsAre(0, 10, 0, 1));
    EXPECT_THAT(calls, ElementsAre("middle", "end"));
    EXPECT_FALSE(sequence->IsPlaying());
}

TEST_F(TweenTest, ARestartedSequenceTakesEverythingBack) {
    value = 1;
    const Ref<Sequence> sequence = Sequence::Create(owner);
    const Ref<Tween> rise = ToTen(0.1f);  // 0.1 + 0.2 has a rounding error
    rise->OnComplete(Note("risen"))->OnKill(Note("rise killed"));
    const auto turn = Animate::Turn(owner, {0, 90, 0}, 0.2f);
    sequence->Append(rise)->Append(turn->OnComplete(Note("turned")))->OnComplete(Note("end"))->Keep();
    Steps(3);
    EXPECT_THAT(std::exchange(calls, {}), ElementsAre("risen", "turned", "end"));
    sequence->Restart();
    Steps(1);
    // Restarting puts back the value and the rotation, although the turn is the second part and
    // has not begun again.
    EXPECT_EQ(value, 1);
    EXPECT_EQ(owner->LocalRotation(), Quaternion::Identity);
    sequence->Complete(false);
    EXPECT_EQ(value, 10);
    EXPECT_NEAR(owner->LocalAngles().y, 90, 0.01f);
    EXPECT_THAT(calls, IsEmpty());
    sequence->Kill();
    // A kept sequence holds on to its parts after completion, so their kill callbacks run here and
    // not earlier.
    EXPECT_THAT(calls, ElementsAre("rise killed"));
}

TEST_F(TweenTest, AnAnimationThatWaitsIsFoundByItsId) {
    auto* animation = owner->Add<TweenAnimation>();
    owner->SetLocalPosition({1, 0, 0});
    animation->to = {2, 0, 0};
    animation->isRelative = true;
    animation->seconds = 0.25f;
    animation->playsAtStart = false;
    animation->id = "hop";
    Steps(3);
    EXPECT_EQ(owner->LocalPosition().x, 1);
    Tweens::Restart("hop");
    Steps(2);
    EXPECT_EQ(owner->LocalPosition().x, 3);
}

TEST_F(TweenTest, TurnsTheShortWayAndOvershoots) {
    owner->SetLocalAngles({0, 350, 0});
    Animate::Rotate(owner, {0, 30, 0}, 0.5f)->SetCurve({{{0, 0}, {0.25f, 0.25f}, {0.5f, 1.5f}, {1, 1}}});
    Steps(2);
    // The short way from 350 to 30 is 40 degrees forward. At half time the curve gives 1.5, so 350
    // + 60 = 410, which is 50.
    EXPECT_NEAR(owner->LocalAngles().y, 50, 0.01f);
    Steps(1);
    EXPECT_NEAR(owner->LocalAngles().y, 30, 0.01f);
}

TEST_F(TweenTest, AnAnimationOfATemplateComesFromItsEndAndRestarts) {
    auto* animation = owner->Add<TweenAnimation>();
    owner->SetLocalScale({3, 3, 3});
    animation->change = TweenAnimation::Change::Scale;
    animation->comesFromEnd = true;
    animation->seconds = 0.5f;
    animation->ease = Ease::Linear;
    animation->id = "pop";
    const auto scales = [&](int steps) {
        std::vector<float> seen;
        while (steps-- > 0) Steps(1), seen.push_back(owner->LocalScale().x);
        return seen;
    };
    EXPECT_THAT(scales(4), ElementsAre(0, 1.5f, 3, 3));
    EXPECT_FALSE(animation->IsPlaying());
    Tweens::Restart("pop");
    EXPECT_THAT(scales(2), ElementsAre(0, 1.5f));
    animation->Rewind();
    EXPECT_THAT(scales(2), ElementsAre(0, 0));
    owner->DestroyNow();
    // No animation with this id is left; the call must simply find nothing.
    Tweens::Restart("pop");
    Steps(1);
}

TEST_F(TweenTest, ShakesAndSwingsEndAtRest) {
    owner->SetLocalPosition({1, 2, 3});
    Animate::Shake(owner, {5, 5, 5}, 0.5f);
    Animate::Swing(owner, {0, 0, 15}, 0.5f);
    Steps(2);
    EXPECT_NE(owner->LocalPosition(), Vector3(1, 2, 3));
    EXPECT_NE(owner->LocalRotation(), Quaternion::Identity);
    Steps(1);
    EXPECT_EQ(owner->LocalPosition(), Vector3(1, 2, 3));
    EXPECT_EQ(owner->LocalRotation(), Quaternion::Identity);
}

TEST_F(TweenTest, JumpsOnWholeUnitsAndTypesWholeCharacters) {
    auto* rectangle = owner->Add<Rectangle>();
    Animate::Jump(rectangle, {11, 0}, 20, 0.5f)->SetEase(Ease::Linear);
    std::string typed;
    Animate::Type(owner, "añb", [&](std::string_view part) { typed = part; }, 0.5f);
    Steps(2);
    // Halfway to 11 is 5.5, which is shown as 6. The letter ñ takes two bytes in UTF-8, so cutting
    // the text by bytes could split it.
    EXPECT_EQ(rectangle->AnchoredPosition(), Vector2(6, 20));
    EXPECT_EQ(typed, "añ");
    Steps(1);
    EXPECT_EQ(rectangle->AnchoredPosition(), Vector2(11, 0));
    EXPECT_EQ(typed, "añb");
}
