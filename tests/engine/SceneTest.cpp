/*
 * Checks the engine's scene layer from end to end: the order of life-cycle callbacks, references
 * to destroyed components, lookup, poses, routines, scene loading and clocks. A witness component
 * writes its callbacks to one list for the whole file, and the fixture clears that list before
 * each test. Steps drive time by hand, and an expectation takes the list, leaving it empty for the
 * next one. Routine tests build on the same fixture but read the log of their own runner instead.
 */
#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// Outlives each test's engine, so components that die with an engine still have a list to write
// to.
std::vector<std::string> calls;

struct Witness : Component {
    void OnCreated() override { Note("created"); }
    void OnEnabled() override { Note("enabled"); }
    void Start() override { Note("start"); }
    void Update() override { Note("update"); }
    void LateUpdate() override { Note("late"); }
    void OnDisabled() override { Note("disabled"); }
    void OnDestroyed() override { Note("destroyed"); }
    // An entry is the object's name and the callback, such as "parent created", so order can be
    // checked across objects.
    void Note(const std::string& what) { calls.push_back(Object()->Name().Str() + " " + what); }

    int camp = 7;
};

struct SceneTest : testing::Test {
    // Drops whatever the previous test, including its teardown, left behind.
    SceneTest() { calls.clear(); }

    static std::vector<std::string> Taken() { return std::exchange(calls, {}); }

    Engine engine;
};

}  // namespace

// Under an inactive parent nothing is called. Activation then goes through the tree stage by
// stage, parent before child: everything is created before anything is enabled. Start waits for
// the next step and comes before the first update.
TEST_F(SceneTest, BringsATreeToLifeInOrder) {
    SceneObject* parent = SceneObject::Create("parent");
    parent->SetActive(false);
    parent->Add<Witness>();
    SceneObject::Create("child", parent)->Add<Witness>();
    EXPECT_THAT(Taken(), IsEmpty());
    parent->SetActive(true);
    EXPECT_THAT(Taken(), ElementsAre("parent created", "child created", "parent enabled", "child enabled"));
    engine.Step(0.1f);
    EXPECT_THAT(Taken(), ElementsAre("parent start", "child start", "parent update", "child update",
                                     "parent late", "child late"));
    parent->Destroy();
    // Destroy only takes effect at the end of the next step, so the tree is still active here and
    // gets one more update and late update.
    EXPECT_TRUE(parent->IsActive());
    engine.Step(0.1f);
    EXPECT_THAT(Taken(),
                ElementsAre("parent update", "child update", "parent late", "child late", "parent disabled",
                            "child disabled", "parent destroyed", "child destroyed"));
}

TEST_F(SceneTest, StartsBeforeTheFrameEndsWhatWasMadeDuringUpdates) {
    struct Maker : Component {
        // Disabling itself first keeps the maker from making another object in a later frame.
        void Update() override { SetEnabled(false), SceneObject::Create("late")->Add<Witness>(); }
    };
    SceneObject::Create("maker")->Add<Maker>();
    engine.Step(0.1f);
    // An object made during updates misses that frame's update but still gets its start and late
    // update. The last entry is the object's name, "late", followed by the callback "late".
    EXPECT_THAT(Taken(), ElementsAre("late created", "late enabled", "late start", "late late"));
}

// The reference holds until the step carries out the destruction, then tests as false. It still
// keeps the memory, so camp reads 7, while changing the dead object throws.
TEST_F(SceneTest, ADestroyedComponentReadsAsNoneButKeepsItsFields) {
    SceneObject* object = SceneObject::Create("plane");
    const Ref<SceneObject> kept = object;
    const Ref<Witness> witness = object->Add<Witness>();
    object->Destroy();
    EXPECT_TRUE(witness);
    engine.Step(0.1f);
    EXPECT_FALSE(witness);
    EXPECT_EQ(witness->camp, 7);
    EXPECT_THROW(kept->SetActive(true), Error);
}

TEST_F(SceneTest, FindsActiveObjectsAndComponents) {
    SceneObject* page = SceneObject::Create("Page");
    SceneObject* button = SceneObject::Create("Ok", SceneObject::Create("Buttons", page));
    Witness* witness = button->Add<Witness>();
    // Being disabled does not hide a component from Find, but an inactive ancestor does, as the
    // page shows below.
    witness->SetEnabled(false);
    EXPECT_EQ(Scenes::Find<Witness>(), witness);
    EXPECT_EQ(Scenes::FindObject("Page/Buttons/Ok"), button);
    EXPECT_EQ(page->Find("Buttons/Ok"), button);
    page->SetActive(false);
    EXPECT_EQ(Scenes::Find<Witness>(), nullptr);
    // A bare name is looked up at any depth, here two levels down, yet skips inactive objects
    // unless the second argument is true.
    EXPECT_EQ(Scenes::FindObject("Ok"), nullptr);
    EXPECT_EQ(Scenes::FindObject("Ok", true), button);
    EXPECT_EQ(button->GetInParents<Witness>(), witness);
}

TEST_F(SceneTest, PosesFollowTheTree) {
    SceneObject* parent = SceneObject::Create("parent");
    SceneObject* child = SceneObject::Create("child", parent);
    parent->SetPosition({10, 0, 0});
    parent->SetAngles({0, 90, 0});
    child->SetLocalPosition({0, 0, 5});
    // With the parent turned by 90 about y, the child's local (0, 0, 5) becomes (5, 0, 0) in the
    // world, added to the parent's 10.
    EXPECT_EQ(child->Position(), Vector3(15, 0, 0));
    // Clears the mark left by the set-up, so that HasMoved can only report the parent's move,
    // which must reach its children.
    child->ClearMoved();
    parent->Move({0, 0, 1});
    EXPECT_TRUE(child->HasMoved());
    // Detaching keeps position and angles in the world, not the local values.
    child->SetParent(nullptr);
    EXPECT_EQ(child->Position(), Vector3(16, 0, 0));
    EXPECT_NEAR(child->Angles().y, 90, 0.01f);
}

TEST_F(SceneTest, TurningInEveryFrameKeepsSizes) {
    SceneObject* parent = SceneObject::Create("parent");
    SceneObject* child = SceneObject::Create("child", parent);
    for (int frame = 0; frame < 20000; ++frame) {
        parent->Rotate({0.7f, 0.3f, 1.1f});
        // Turning about a world axis under a turning parent needs the parent's rotation each time,
        // so rounding errors of both could build up over the 20000 rounds.
        child->Rotate({0, 1, 0}, Space::World);
    }
    EXPECT_NEAR(child->Forward().Length(), 1, 0.0001f);
}

namespace {

struct Runner : Component {
    std::vector<std::string> log;

    // The string is copied into the coroutine, which goes on after the caller's temporary is gone.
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
    // Resumes after Fail has thrown; the error stays with Fail.
    Routine AfterFailure() {
        co_await Fail();
        log.push_back("after the failure");
    }
    void Tick() { log.push_back("tick"); }
};

struct RoutineTest : SceneTest {
    SceneObject* object = SceneObject::Create("runner");
    Ref<Runner> runner = object->Add<Runner>();

    // Hides the base's Taken, so routine tests see the runner's log and not the callback list.
    std::vector<std::string> Taken() { return std::exchange(runner->log, {}); }
};

}  // namespace

TEST_F(RoutineTest, RunsItsFirstSegmentAtOnceAndWaitsForLaterFrames) {
    engine.Step(0.1f);
    runner->StartRoutine(runner->Count("a", Seconds(0), 2));
    EXPECT_THAT(Taken(), ElementsAre("a0"));
    engine.Step(0.1f);
    EXPECT_THAT(Taken(), ElementsAre("a1"));
    // Due after 0.25: not yet at 0.2 after two steps, but at 0.3 after the third.
    runner->StartRoutine(runner->Count("b", Seconds(0.25f), 1));
    engine.Step(0.1f);
    engine.Step(0.1f);
    EXPECT_THAT(Taken(), ElementsAre("b0", "a ends"));
    engine.Step(0.1f);
    EXPECT_THAT(Taken(), ElementsAre("b ends"));
}

// A wait begun at a frame's end does not end with that same frame, or both rounds would finish in
// a single step.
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
    // One step carries a whole chain: the inner routine ends and its outer one goes on in the same
    // frame. The failed routine likewise releases the one waiting for it.
    engine.Step(0.1f);
    EXPECT_THAT(Taken(), ElementsAre("inner0", "inner ends", "outer goes on", "after the failure"));
    bool open = true;
    // The condition is true from the start, so both rounds pass without suspending and no step is
    // needed.
    runner->StartRoutine(runner->Count("until", Until([&] { return open; }), 2));
    EXPECT_THAT(Taken(), ElementsAre("until0", "until1", "until ends"));
}

TEST_F(RoutineTest, DeactivationEndsRoutinesForGoodButNotDelayedCalls) {
    runner->StartRoutine(runner->Count("a", NextFrame(), 9));
    runner->CallLater({runner.Get(), &Runner::Tick}, 0.1f, 0.1f);
    // Disabling the component leaves its routine and its delayed call running; deactivating the
    // object below ends the routine, and reactivating does not bring it back.
    runner->SetEnabled(false);
    engine.Step(0.15f);
    EXPECT_THAT(Taken(), ElementsAre("a0", "a1", "tick"));
    object->SetActive(false);
    object->SetActive(true);
    // The clock goes from 0.15 to 0.35, past the ticks due at 0.2 and 0.3, so a long step makes up
    // for both.
    engine.Step(0.2f);
    EXPECT_THAT(Taken(), ElementsAre("tick", "tick"));
    object->SetActive(false);
    // Refused with null while the object is inactive, before anything is logged.
    EXPECT_EQ(runner->StartRoutine(runner->Count("refused", NextFrame(), 1)), nullptr);
    engine.Step(0.1f);
    EXPECT_THAT(Taken(), ElementsAre("tick"));
    runner->CancelCall({runner.Get(), &Runner::Tick});
    engine.Step(0.1f);
    EXPECT_THAT(Taken(), IsEmpty());
}

TEST_F(SceneTest, TheNewestAdditiveSceneIsActiveAndSingleLoadsKeepOnlyTheMarked) {
    Scenes::SetSource([](std::string_view name) {
        // Created inert, so the witness is not called until the load brings the root to life.
        const auto root = SceneObject::CreateInert("root of " + std::string(name));
        root->Add<Witness>();
        return std::vector{root};
    });
    SceneObject* kept = SceneObject::Create("kept");
    kept->KeepAcrossScenes();
    const auto load = Scenes::Load("Level1");
    // Load only makes a request; the work is done in the next step.
    EXPECT_FALSE(load->IsDone());
    engine.Step(0.1f);
    EXPECT_TRUE(load->IsDone());
    Scenes::Load("Terrain", LoadMode::Additive);
    engine.Step(0.1f);
    EXPECT_EQ(Scenes::Active().Name(), "Terrain");
    // New objects go into the active scene, here "Terrain", and so disappear when it is unloaded.
    // The scene loaded before it becomes active again.
    const Ref<SceneObject> extra = SceneObject::Create("made here");
    Scenes::Unload("Terrain");
    engine.Step(0.1f);
    EXPECT_FALSE(extra);
    EXPECT_EQ(Scenes::Active().Name(), "Level1");
    Taken();
    // Loading the same name singly replaces the old scene with a new one. Only the object marked
    // with KeepAcrossScenes survives.
    Scenes::Load("Level1");
    engine.Step(0.1f);
    EXPECT_THAT(Taken(), testing::IsSupersetOf({std::string("root of Level1 destroyed"),
                                                std::string("root of Level1 created")}));
    EXPECT_TRUE(kept->IsActive());
}

TEST_F(SceneTest, ClocksFollowTheStepAndTheScale) {
    engine.Step(0.1f);
    Time::SetScale(0.5f);
    engine.Step(0.2f);
    EXPECT_FLOAT_EQ(Time::Delta(), 0.1f);
    EXPECT_FLOAT_EQ(Time::UnscaledDelta(), 0.2f);
    EXPECT_FLOAT_EQ(Time::SmoothDelta(), 0.06f);
    // Of the 2 seconds passed, the unscaled delta shows 0.5, the second argument.
    engine.Step(2, 0.5f);
    EXPECT_FLOAT_EQ(Time::UnscaledDelta(), 0.5f);
}
