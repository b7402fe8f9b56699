/*
 * Checks the routines (coroutines) and delayed calls that a component runs on the engine's clock.
 * Tests let them append to a component's log, advance time with Step, then take the log and
 * compare it. StartRoutine already runs a routine up to its first real wait, so text can be there
 * before any step. Taking the log empties it, so an expectation covers just what came since the
 * previous take. Stopper adds routines that stop, hide or destroy their own owner, and the last
 * test counts allocations under AddressSanitizer.
 */
#include "tests/engine/SceneFixture.h"

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

struct Runner : Component {
    std::vector<std::string> log;

    // With times 2 the log reads "a0", wait, "a1", wait, "a ends"; with 0 it gets the closing line
    // without a wait. The name is taken by value because the coroutine outlives the call, and a
    // reference to a temporary would dangle after the first wait.
    Routine Count(std::string name, Wait wait, int times) {
        for (int i = 0; i < times; ++i) {
            log.push_back(name + std::to_string(i));
            co_await wait;
        }
        log.push_back(name + " ends");
    }
    Routine Outer() {
        co_await Count("inner", Seconds(0), 1);
        log.push_back("outer goes on");
    }
    Routine Fail() {
        co_await NextFrame();
        throw Error("fails on purpose");
    }
    // The second line is reached although Fail throws: the error ends Fail alone and is not
    // rethrown into the routine awaiting it.
    Routine AfterFailure() {
        co_await Fail();
        log.push_back("after the failure");
    }
    void Tick() { log.push_back("tick"); }
};

struct RoutineTest : SceneTest {
    // Members are built in this order after the base's engine, so the object has a scene to go
    // into and the runner has an object.
    SceneObject* object = SceneObject::Create("runner");
    Ref<Runner> runner = object->Add<Runner>();

    std::vector<std::string> Taken() { return std::exchange(runner->log, {}); }
};

}  // namespace

TEST_F(RoutineTest, RunsItsFirstSegmentAtOnceAndWaitsForLaterFrames) {
    engine.Step(0.1f);
    runner->StartRoutine(runner->Count("a", Seconds(0), 2));
    EXPECT_THAT(Taken(), ElementsAre("a0"));
    engine.Step(0.1f);
    EXPECT_THAT(Taken(), ElementsAre("a1"));
    // A wait of 0.25 outlasts two steps of 0.1 (0.2 in all) and ends in the third (0.3). Meanwhile
    // "a" finishes its second zero-second wait in the first of them.
    runner->StartRoutine(runner->Count("b", Seconds(0.25f), 1));
    engine.Step(0.1f);
    engine.Step(0.1f);
    EXPECT_THAT(Taken(), ElementsAre("b0", "a ends"));
    engine.Step(0.1f);
    EXPECT_THAT(Taken(), ElementsAre("b ends"));
}

// The first wait begins before the step and ends with its frame, which logs "a1". The second
// begins at that same frame end and must not be satisfied by it, so "a ends" needs another step.
TEST_F(RoutineTest, AWaitBegunAtAFramesEndTakesAWholeFrame) {
    runner->StartRoutine(runner->Count("a", EndOfFrame(), 2));
    engine.Step(0.1f);
    EXPECT_THAT(Taken(), ElementsAre("a0", "a1"));
    engine.Step(0.1f);
    EXPECT_THAT(Taken(), ElementsAre("a ends"));
}

TEST_F(RoutineTest, WaitingForOthers) {
    runner->StartRoutine(runner->Outer());
    runner->StartRoutine(runner->AfterFailure());
    engine.Step(0.1f);
    EXPECT_THAT(Taken(), ElementsAre("inner0", "inner ends", "outer goes on", "after the failure"));
    bool open = true;
    // A condition that already holds causes no suspension, so the whole routine finishes inside
    // StartRoutine, without a step.
    runner->StartRoutine(runner->Count("until", Until([&] { return open; }), 2));
    EXPECT_THAT(Taken(), ElementsAre("until0", "until1", "until ends"));
}

TEST_F(RoutineTest, DeactivationEndsRoutinesForGoodButNotDelayedCalls) {
    runner->StartRoutine(runner->Count("a", NextFrame(), 9));
    // The call is due at 0.1 and then every 0.1. The steps reach 0.15, 0.35, 0.45 and 0.55, which
    // gives one tick, two (0.2 and 0.3), one (0.4), and none after the cancel. Disabling the
    // component stops neither the call nor the routine.
    runner->CallLater({runner.Get(), &Runner::Tick}, 0.1f, 0.1f);
    runner->SetEnabled(false);
    engine.Step(0.15f);
    EXPECT_THAT(Taken(), ElementsAre("a0", "a1", "tick"));
    object->SetActive(false);
    object->SetActive(true);
    engine.Step(0.2f);
    EXPECT_THAT(Taken(), ElementsAre("tick", "tick"));
    object->SetActive(false);
    // On an inactive object the result is null and not even the first segment runs, so "refused0"
    // is missing from the next log.
    EXPECT_EQ(runner->StartRoutine(runner->Count("refused", NextFrame(), 1)), nullptr);
    engine.Step(0.1f);
    EXPECT_THAT(Taken(), ElementsAre("tick"));
    // A callable built anew from the same object and method matches the scheduled one.
    runner->CancelCall({runner.Get(), &Runner::Tick});
    engine.Step(0.1f);
    EXPECT_THAT(Taken(), IsEmpty());
}

// Each case begins a wait inside a given callback and gives how many frames later it must end.
// Zero means the same frame: a FixedStep wait begun in an update still ends in that frame, while
// one begun in a late update needs the next. Waits begun in "destroyed" miss their own frame's
// end.
TEST_F(RoutineTest, WaitsEndWhereTheyShouldWhereverTheyBegan) {
    struct {
        const char* place;
        Wait wait;
        int frames;
    } const cases[] = {
        {"start", NextFrame(), 1},   {"start", EndOfFrame(), 0},     {"start", FixedStep(), 0},
        {"update", NextFrame(), 1},  {"update", Seconds(0), 1},      {"update", RealSeconds(0), 1},
        {"update", EndOfFrame(), 0}, {"update", FixedStep(), 0},     {"late", NextFrame(), 1},
        {"late", EndOfFrame(), 0},   {"late", FixedStep(), 1},       {"late", Seconds(0.1f), 1},
        {"late", Seconds(0.25f), 3}, {"destroyed", EndOfFrame(), 1}, {"destroyed", NextFrame(), 1},
    };
    struct Waiter : Component {
        // Stays -1 if the wait does not end, which matches no case.
        int frames = -1;
        Routine Measure(Wait wait) {
            const int began = Time::Frame();
            co_await wait;
            frames = Time::Frame() - began;
        }
    };
    engine.Step(0.1f);
    for (const auto& [place, wait, frames] : cases) {
        SCOPED_TRACE(std::string(place) + " " + std::to_string(static_cast<int>(wait.kind)));
        auto* waiter = SceneObject::Create("waiter")->Add<Waiter>();
        // The flag lets just the first matching callback begin a wait; an update comes again in
        // the step that destroys the witness.
        Witness::act = [&, begun = false](Witness&, const std::string& what) mutable {
            if (what == place && !std::exchange(begun, true)) waiter->StartRoutine(waiter->Measure(wait));
        };
        SceneObject* witness = Add("witness")->Object();
        engine.Step(0.1f);
        witness->Destroy();
        // Five steps cover the longest case, three frames, and remove the witness before the loop
        // variables captured by act go out of scope.
        for (int i = 0; i < 5; ++i) engine.Step(0.1f);
        EXPECT_EQ(waiter->frames, frames);
    }
}

namespace {

struct Stopper : Runner {
    Ref<RoutineRun> run;

    // Stopping takes effect at the next co_await, not at the call. Count's first segment does not
    // run either, so "inner0" is not logged.
    Routine StopItself() {
        StopRoutines("itself");
        log.push_back("goes on to its next wait");
        co_await Count("inner", NextFrame(), 1);
        log.push_back("never");
    }
    // The condition deactivates its own object and returns true at once; the deactivation wins and
    // the routine does not go on.
    Routine HideWhileAsked() {
        co_await Until([this] {
            if (Time::Frame() > 1) Object()->SetActive(false);
            return Time::Frame() > 1;
        });
        log.push_back("never");
    }
    Routine MeetError() {
        try {
            // What the condition throws comes out of the co_await, so the waiting routine can
            // catch it. The throw takes the type of the other operand, which makes the lambda
            // return bool.
            co_await Until([] { return Time::Frame() > 1 ? throw 42 : false; });
        } catch (int) {
            log.push_back("met");
        }
    }
    Routine WaitFor(Ref<RoutineRun> other) {
        co_await other;
        log.push_back("never");
    }
    // The code after DestroyNow still runs up to the next wait, where the routine ends for good.
    Routine DestroyOwner() {
        co_await NextFrame();
        Object()->DestroyNow();
        log.push_back("destroyed");
        co_await NextFrame();
        log.push_back("never");
    }
};

}  // namespace

TEST_F(RoutineTest, StoppedFromWithinTheyEndAtTheirNextWait) {
    const Ref<Stopper> stopper = SceneObject::Create("stopper")->Add<Stopper>();
    const auto step = [&] {
        engine.Step(0.1f);
        return std::exchange(stopper->log, {});
    };
    stopper->StartRoutine(stopper->StopItself(), "itself");
    EXPECT_THAT(step(), ElementsAre("goes on to its next wait"));

    stopper->run = stopper->StartRoutine(stopper->Count("other", NextFrame(), 9));
    const auto waiting = stopper->StartRoutine(stopper->WaitFor(stopper->run));
    // Stopping a run also finishes the routine that awaits it, at once and without resuming it.
    stopper->run->Stop();
    EXPECT_TRUE(waiting->IsFinished());
    stopper->StartRoutine(stopper->MeetError());
    EXPECT_THAT(step(), ElementsAre("other0", "met"));

    stopper->StartRoutine(stopper->HideWhileAsked());
    EXPECT_THAT(step(), IsEmpty());
    stopper->Object()->SetActive(true);
    stopper->run = stopper->StartRoutine(stopper->DestroyOwner());
    EXPECT_THAT(step(), ElementsAre("destroyed"));
    EXPECT_THAT(step(), IsEmpty());
}

// The first call cancels the second, adds a new one, destroys the owner of the third and target of
// the fourth, then throws. The first step therefore logs "first" alone. The added call, even with
// delay 0, waits for the next step.
TEST_F(RoutineTest, DelayedCallsMayChangeTheirListWhileItRuns) {
    SceneObject* other = SceneObject::Create("other");
    auto* otherRunner = other->Add<Runner>();
    const Callable<void()> tick(runner.Get(), &Runner::Tick);
    runner->CallLater(
        [&] {
            runner->log.push_back("first");
            runner->CancelCall(tick);
            runner->CallLater([this] { runner->log.push_back("added"); }, 0);
            other->DestroyNow();
            throw Error("on purpose");
        },
        0);
    runner->CallLater(tick, 0);
    otherRunner->CallLater(tick, 0);
    runner->CallLater({otherRunner, &Runner::Tick}, 0);
    engine.Step(0.1f);
    EXPECT_THAT(Taken(), ElementsAre("first"));
    engine.Step(0.1f);
    EXPECT_THAT(Taken(), ElementsAre("added"));
}

#if __has_feature(address_sanitizer)

#include <sanitizer/allocator_interface.h>

TEST_F(RoutineTest, AFrameInWhichNothingNewHappensAllocatesNothing) {
    struct Busy : Component {
        int ticks = 0;
        void Update() override { Object()->Move({0, 0, Time::Delta()}); }
        void Tick() { ++ticks; }
        Routine Run(Wait wait) {
            for (;;) co_await wait;
        }
        Routine Ask() {
            co_await Until([this] { return ticks < 0; });
        }
    };
    auto* busy = SceneObject::Create("busy")->Add<Busy>();
    for (const Wait& wait : {NextFrame(), Seconds(0.1f), EndOfFrame(), FixedStep()})
        busy->StartRoutine(busy->Run(wait));
    busy->StartRoutine(busy->Ask());
    busy->CallLater({busy, &Busy::Tick}, 0, 0.1f);
    // Lets lists and buffers grow to their working size before counting begins.
    for (int i = 0; i < 3; ++i) engine.Step(0.1f);

    // Static, because the hooks are plain function pointers and their lambdas can capture nothing.
    // The bool adds 0 or 1, so allocations outside the measured steps do not count.
    static size_t allocations = 0;
    static bool counts = false;
    __sanitizer_install_malloc_and_free_hooks([](const volatile void*, size_t) { allocations += counts; },
                                              [](const volatile void*) {});
    counts = true;
    for (int i = 0; i < 10; ++i) engine.Step(0.1f);
    counts = false;
    EXPECT_EQ(allocations, 0);
    // Shows that the delayed call kept running, so the zero was not measured on an idle scene.
    EXPECT_GT(busy->ticks, 10);
}

#endif
