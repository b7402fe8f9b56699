#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/tween/Tweens.h"

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

struct TweenTest : testing::Test {
    std::vector<float> written;
    std::vector<std::string> calls;
    float value = 2;
    Engine engine;
    SceneObject* owner = SceneObject::Create("owner");

    Ref<Tween> ToTen(float seconds) {
        const auto tween = Tween::Value<float>(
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
    std::vector<float> Written() { return std::exchange(written, {}); }
};

}  // namespace

TEST_F(TweenTest, ShowsItsStartInTheFrameInWhichItWasMade) {
    ToTen(0.5f)->OnPlay(Note("play"))->OnComplete(Note("complete"))->OnKill(Note("kill"));
    Steps(4);
    EXPECT_THAT(written, ElementsAre(2, 6, 10));
    EXPECT_THAT(calls, ElementsAre("play", "complete", "kill"));
}

TEST_F(TweenTest, AKeptOneRestartsFromItsFirstStartWithItsDelay) {
    const auto tween = ToTen(0.25f);
    tween->SetDelay(0.25f)->Keep();
    Steps(1);
    EXPECT_THAT(Written(), IsEmpty());
    value = 4;  // the start is read after the delay
    Steps(2);
    EXPECT_THAT(Written(), ElementsAre(4, 10));
    tween->Restart();
    Steps(3);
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
    EXPECT_THAT(Written(), ElementsAre(0, 10, 20));
    Tweens::Kill(owner);
    EXPECT_TRUE(tween->IsOver());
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
    EXPECT_THAT(Written(), ElementsAre(0, 10, 0, 1));
    EXPECT_THAT(calls, ElementsAre("middle", "end"));
    EXPECT_FALSE(sequence->IsPlaying());
}
