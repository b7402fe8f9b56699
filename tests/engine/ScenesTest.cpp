/*
 * Checks how scenes are loaded, replaced and unloaded, and what the objects in them are told. The
 * fixture supplies a source that builds each scene as one inert root with a witness, so its
 * callbacks show when the scene comes to life. Load only files a request and Step carries it out,
 * so tests check the state before and after a step.
 */
#include "engine/threads/MainThread.h"
#include "tests/engine/SceneFixture.h"

using namespace engine;
using testing::ElementsAre;

namespace {

struct ScenesTest : SceneTest {
    ScenesTest() {
        Scenes::SetSource([](std::string_view name) {
            // One name fails on purpose, so that a failed load can be tested.
            if (name == "Missing") throw Error("there is no such scene");
            const auto root = SceneObject::CreateInert("root of " + std::string(name));
            root->Add<Witness>();
            return std::vector{root};
        });
    }
};

}  // namespace

TEST_F(ScenesTest, TheNewestAdditiveSceneIsActiveAndSingleLoadsKeepOnlyTheMarked) {
    SceneObject* kept = SceneObject::Create("kept");
    kept->KeepAcrossScenes();
    const auto load = Scenes::Load("Level1");
    EXPECT_FALSE(load->IsDone());
    engine.Step(0.1f);
    EXPECT_TRUE(load->IsDone());
    Scenes::Load("Terrain", LoadMode::Additive);
    engine.Step(0.1f);
    EXPECT_EQ(Scenes::Active().Name(), "Terrain");
    const Ref<SceneObject> extra = SceneObject::Create("made here");
    // Takes along "made here", which was created while "Terrain" was active, and hands activity
    // back to "Level1".
    Scenes::Unload("Terrain");
    engine.Step(0.1f);
    EXPECT_FALSE(extra);
    EXPECT_EQ(Scenes::Active().Name(), "Level1");
    Taken();
    Scenes::Load("Level1");
    engine.Step(0.1f);
    EXPECT_THAT(Taken(), testing::IsSupersetOf({std::string("root of Level1 destroyed"),
                                                std::string("root of Level1 created")}));
    EXPECT_TRUE(kept->IsActive());
}

TEST_F(ScenesTest, TheGameGoesOnWhileASceneIsPrepared) {
    bool isPrepared = false;
    // While the gate returns false, requested loads stay pending and the current scene keeps
    // running.
    Scenes::SetGate([&](const auto&) { return isPrepared; });
    const auto battle = Scenes::Load("Battle");
    engine.Step(0.1f);
    Scenes::Load("Hangar");  // the player leaves before he has arrived
    engine.Step(0.1f);
    EXPECT_FALSE(battle->IsDone());
    EXPECT_THAT(Taken(), testing::IsEmpty());
    isPrepared = true;
    // Both waiting loads go through in this one step, in the order of their requests, so the later
    // one, "Hangar", ends up active.
    engine.Step(0.1f);
    EXPECT_TRUE(battle->IsDone());
    EXPECT_EQ(Scenes::Active().Name(), "Hangar");
    isPrepared = false;
    Scenes::Load("Battle");  // and now the game ends
    engine.Step(0.1f);
}

TEST_F(ScenesTest, ALoadTellsItsStepsInOrder) {
    // Events and callbacks go into the same list, so their order relative to each other can be
    // checked.
    Scenes::Loaded.Add([](const Text& name, LoadMode) { Witness::calls.push_back("loaded " + name.Str()); });
    Scenes::Unloaded.Add([](const Text& name) { Witness::calls.push_back("unloaded " + name.Str()); });
    Scenes::FirstLoaded.Add([] { Witness::calls.push_back("first"); });
    Witness::act = [](Witness&, const std::string& what) {
        if (what != "created") return;
        // A scene is already active and counts as loaded when its objects are created, before
        // Loaded is raised.
        EXPECT_TRUE(Scenes::IsLoaded(Scenes::Active().Name()));
        Witness::calls.push_back("active " + Scenes::Active().Name().Str());
    };
    Scenes::Load("A");
    EXPECT_FALSE(Scenes::IsLoaded("A"));
    engine.Step(0.1f);
    EXPECT_THAT(Taken(), ElementsAre("root of A created", "active A", "root of A enabled", "loaded A",
                                     "first", "root of A start", "root of A update", "root of A late"));
    Scenes::Load("B");
    engine.Step(0.1f);
    // The old scene is fully gone, with Unloaded raised, before the new root is created.
    // FirstLoaded does not come a second time.
    EXPECT_THAT(Taken(), ElementsAre("root of A disabled", "root of A destroyed", "unloaded A",
                                     "root of B created", "active B", "root of B enabled", "loaded B",
                                     "root of B start", "root of B update", "root of B late"));
}

TEST_F(ScenesTest, ARequestFromACallbackWaitsForALaterFrame) {
    Witness::act = [](Witness& witness, const std::string& what) {
        const bool isFirst = witness.Object()->Name() == "root of A" && what == "created";
        if (isFirst) Scenes::Load("B");
    };
    // The posted function runs inside the first step, so its load of "A" waits for the second. The
    // request for "B", made while "A" is being created, waits for the third and then replaces "A".
    MainThread::Post([] { Scenes::Load("A"); });
    engine.Step(0.1f);
    EXPECT_FALSE(Scenes::IsLoaded("A"));
    engine.Step(0.1f);
    EXPECT_TRUE(Scenes::IsLoaded("A"));
    engine.Step(0.1f);
    EXPECT_TRUE(Scenes::IsLoaded("B") && !Scenes::IsLoaded("A"));
}

TEST_F(ScenesTest, AMissingSceneLeavesEverythingAsItIs) {
    const Ref<SceneObject> here = SceneObject::Create("here");
    const auto load = Scenes::Load("Missing");
    engine.Step(0.1f);
    // Done means the request is over, not that it succeeded; a failed load ends too and removes
    // nothing.
    EXPECT_TRUE(load->IsDone());
    EXPECT_TRUE(here);
}

// Each destroyed witness makes another, so clearing the old scene until nothing is left would not
// end. The load must still finish in one step.
TEST_F(ScenesTest, DyingObjectsThatKeepMakingOthersCannotHoldALoadUp) {
    Witness::act = [](Witness&, const std::string& what) {
        if (what == "destroyed") Add("another");
    };
    Add("first");
    Scenes::Load("A");
    engine.Step(0.1f);
    EXPECT_EQ(Scenes::Active().Name(), "A");
}

// Each way makes a tie that reference counts alone may not release, such as a and b holding each
// other, or a function stored in a that keeps a. Loading a scene destroys the holders, and what is
// reachable only from the dead themselves must then be freed.
TEST_F(ScenesTest, TheDeadThatOnlyHoldEachOtherGoWithTheNextScene) {
    const auto make = [] { return SceneObject::Create("holder")->Add<Holder>(); };
    const std::pair<const char*, std::function<void(Holder*, Holder*)>> ways[] = {
        {"references", [](Holder* a, Holder* b) { a->other = b, b->objects = {a->Object()}; }},
        {"a method", [](Holder* a, Holder* b) { a->Closed.Add({b, &Holder::Close}), b->other = a; }},
        {"a function", [](Holder* a, Holder*) { a->Closed.Add([keep = Ref(a)] { keep->Close(); }); }},
        {"one function", [](Holder* a, Holder*) { a->onEnd = [keep = Ref(a)] { keep->Close(); }; }},
        {"a routine", [](Holder* a, Holder*) { a->run = a->StartRoutine(a->Wait()); }},
    };
    for (const auto& [name, tie] : ways) {
        SCOPED_TRACE(name);
        Holder* a = make();
        Holder* b = make();
        const Ref<Holder> kept = make();
        // An outside reference leads to a through kept, so the first load must leave a in memory
        // even though it is destroyed.
        kept->other = a;
        tie(a, b);
        Scenes::Load("A");
        engine.Step(0.1f);
        EXPECT_EQ(kept->other.Last(), a);  // its fields can still be read
        kept->other = nullptr;
        Scenes::Load("A");
        engine.Step(0.1f);
        // Of the three holders made, only kept remains, held by the local reference. The same
        // count in each round also shows that earlier rounds left nothing behind.
        EXPECT_EQ(Holder::alive, 1);
    }
}

TEST_F(ScenesTest, PauseReachesActiveObjectsAndQuitAll) {
    // Pause depends on the object being active, not on the component being enabled. Quit reaches
    // the inactive object as well, even after the first witness has thrown.
    Add("disabled")->SetEnabled(false);
    Add("inactive")->Object()->SetActive(false);
    Taken();
    Scenes::TellPause(true);
    EXPECT_THAT(Taken(), ElementsAre("disabled pause"));
    Witness::act = [](Witness&, const std::string& what) {
        if (what == "quit") throw Error("on purpose");
    };
    Scenes::TellQuit();
    EXPECT_THAT(Taken(), ElementsAre("disabled quit", "inactive quit"));
}
