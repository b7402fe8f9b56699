/*
 * Checks the order in which components get their callbacks, and that it holds when callbacks
 * change the scene themselves. Witness components report each callback: Taken yields the list of
 * reports, and the Witness::act hook lets a test interfere at that very moment. The first tests
 * fix exact orders for single cases. The deed test then combines each deed with each callback and
 * leaves the judgement to Book, which knows only the general rules.
 */
#include "tests/engine/SceneFixture.h"

#include "engine/scene/Instantiate.h"
#include "engine/system/CrashReport.h"

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

using LifecycleTest = SceneTest;

TEST_F(LifecycleTest, BringsATreeToLifeInOrder) {
    SceneObject* parent = SceneObject::Create("parent");
    // Switched off before anything is added, so no callback may run yet, not even created.
    parent->SetActive(false);
    parent->Add<Witness>();
    SceneObject::Create("child", parent)->Add<Witness>();
    EXPECT_THAT(Taken(), IsEmpty());
    parent->SetActive(true);
    // The whole tree is created before any of it is enabled, so OnEnabled can count on children
    // that are already created.
    EXPECT_THAT(Taken(), ElementsAre("parent created", "child created", "parent enabled", "child enabled"));
    engine.Step(0.1f);
    EXPECT_THAT(Taken(), ElementsAre("parent start", "child start", "parent update", "child update",
                                     "parent late", "child late"));
    // Destroy only marks the object. It stays active through one more whole frame, then the tree
    // is disabled completely before the first component is destroyed.
    parent->Destroy();
    EXPECT_TRUE(parent->IsActive());
    engine.Step(0.1f);
    EXPECT_THAT(Taken(),
                ElementsAre("parent update", "child update", "parent late", "child late", "parent disabled",
                            "child disabled", "parent destroyed", "child destroyed"));
}

TEST_F(LifecycleTest, StartsBeforeTheFrameEndsWhatWasMadeDuringUpdates) {
    struct Maker : Component {
        // Maker turns itself off so that it makes only one object. That one misses this frame's
        // update but still gets its start and late update.
        void Update() override { SetEnabled(false), SceneObject::Create("late")->Add<Witness>(); }
    };
    SceneObject::Create("maker")->Add<Maker>();
    engine.Step(0.1f);
    EXPECT_THAT(Taken(), ElementsAre("late created", "late enabled", "late start", "late late"));
}

TEST_F(LifecycleTest, ADestroyedComponentReadsAsNoneButKeepsItsFields) {
    SceneObject* object = SceneObject::Create("plane");
    const Ref<SceneObject> kept = object;
    const Ref<Witness> witness = object->Add<Witness>();
    object->Destroy();
    // Destroy waits for the end of the frame, so the reference holds until the step is over.
    EXPECT_TRUE(witness);
    engine.Step(0.1f);
    EXPECT_FALSE(witness);
    EXPECT_EQ(witness->camp, 7);
    // Fields stay readable, but acting on a destroyed object throws.
    EXPECT_THROW(kept->SetActive(true), Error);
}

TEST_F(LifecycleTest, WhatWasMadeInALateUpdateStartsBeforeItIsDrawn) {
    Witness::act = [](Witness& witness, const std::string& what) {
        // The first turns itself off, or it would make another "second" in each frame. The new one
        // must get its start in the same frame, although the updates are already over.
        if (what == "late" && witness.Object()->Name() == "first") witness.SetEnabled(false), Add("second");
    };
    Add("first");
    engine.Step(0.1f);
    EXPECT_THAT(Taken(), testing::IsSupersetOf({"first disabled", "second created", "second start"}));
    engine.Step(0.1f);
    EXPECT_THAT(Taken(), ElementsAre("second update", "second late"));
}

TEST_F(LifecycleTest, ASwitchTurnedInsideACallbackCountsAtOnce) {
    Witness* off = Add("off");
    off->SetEnabled(false);
    // Discards the reports so far, so that the next list begins with "made".
    Taken();
    Witness::act = [&](Witness& witness, const std::string& what) {
        // Both switches are turned while "made" is being created. "off" is enabled at once, inside
        // the callback, and "made" is never enabled, since it was turned off before its turn came.
        if (what == "created") off->SetEnabled(true), witness.SetEnabled(false);
    };
    Add("made");
    EXPECT_THAT(Taken(), ElementsAre("made created", "off enabled"));
    Witness::act = [](Witness& witness, const std::string& what) {
        // Activates the object again while it is being switched off. Neither parent nor child may
        // be left half off.
        if (what == "disabled") witness.Object()->SetActive(true);
    };
    const Witness* child = Add("child", off->Object());
    off->Object()->SetActive(false);  // a callback switches it on again
    EXPECT_TRUE(off->IsRunning() && child->IsRunning());
}

TEST_F(LifecycleTest, ListeningEndsWithWhatItBeganIn) {
    // Static, because a local struct cannot use the ordinary variables of its function.
    static Event<> called;
    struct Pilot : Component {
        int heardAwake = 0, heardInAll = 0;
        // What is begun in OnCreated lasts until the component is destroyed; what is begun in
        // OnEnabled ends when it is disabled and must begin anew each time.
        void OnCreated() override { Listen(called, &Pilot::Count); }
        void OnEnabled() override { Listen(called, &Pilot::CountAwake); }
        void Count() { ++heardInAll; }
        void CountAwake() { ++heardAwake; }
    };
    auto* pilot = SceneObject::Create("pilot")->Add<Pilot>();
    // The first round enables what is already on, which must not add the listener twice. The
    // second call finds the pilot off, so it counts 2 awake and 3 in all.
    for (const bool isAwake : {true, false, true}) {
        pilot->SetEnabled(isAwake);
        called.Invoke();
    }
    EXPECT_EQ(pilot->heardAwake, 2);
    EXPECT_EQ(pilot->heardInAll, 3);
    pilot->Object()->DestroyNow();
    EXPECT_TRUE(called.IsEmpty());
}

TEST_F(LifecycleTest, ChildrenCanBeSavedFromADyingParentAndLateOnesGoWithIt) {
    SceneObject* parent = Add("parent")->Object();
    const Ref<Witness> trail = Add("trail", parent);
    Ref<Witness> late;
    Witness::act = [&](Witness& witness, const std::string& what) {
        // Acts only when the parent itself is destroyed: one child is moved out in time, and a new
        // one is made under a parent that is already dying.
        if (what != "destroyed" || witness.Object() != parent) return;
        trail->Object()->SetParent(nullptr);
        late = Add("late", parent);
    };
    parent->DestroyNow();
    EXPECT_TRUE(trail && trail->IsRunning());
    // Last still gives the object when the reference reads as none, which tells "made and
    // destroyed" from "never made".
    EXPECT_TRUE(late.Last() && !late);
    EXPECT_EQ(late->Object()->Parent(), nullptr);
    engine.Step(0.1f);
    EXPECT_EQ(Scenes::FindObject("trail"), trail->Object());
}

namespace {

struct Deed {
    const char* name;
    std::function<void(Witness&)> act;
};

// Each deed changes the tree, or breaks off the callback, while the engine is in the middle of
// walking through it. Root is the common parent here, so two of them also strike the actor's
// neighbours.
const Deed Deeds[] = {
    {"destroys at once", [](Witness& witness) { witness.Object()->DestroyNow(); }},
    {"destroys the parent at once", [](Witness& witness) { witness.Object()->Root()->DestroyNow(); }},
    {"destroys", [](Witness& witness) { witness.Object()->Destroy(); }},
    {"removes itself", [](Witness& witness) { witness.Object()->Remove(&witness); }},
    {"deactivates", [](Witness& witness) { witness.Object()->SetActive(false); }},
    {"activates", [](Witness& witness) { witness.Object()->SetActive(true); }},
    {"turns off and on",
     [](Witness& witness) {
         // Nests a full round of disabling and enabling within whatever callback is running.
         witness.Object()->Root()->SetActive(false);
         witness.Object()->Root()->SetActive(true);
     }},
    {"disables", [](Witness& witness) { witness.SetEnabled(false); }},
    {"enables", [](Witness& witness) { witness.SetEnabled(true); }},
    {"detaches", [](Witness& witness) { witness.Object()->SetParent(nullptr); }},
    {"moves below another", [](Witness& witness) { witness.Object()->SetParent(SceneObject::Create("x")); }},
    {"makes a child", [](Witness& witness) { SceneObject::Create("new", witness.Object())->Add<Witness>(); }},
    {"adds a component", [](Witness& witness) { witness.Object()->Add<Witness>(); }},
    {"copies its child", [](Witness& witness) { Instantiate(witness.Object()->Child(0)); }},
    {"loads a scene", [](Witness&) { Scenes::Load("Next"); }},
    {"throws an error", [](Witness&) { throw Error("on purpose"); }},
    {"throws a number", [](Witness&) { throw 42; }},
};

// These must match the names Witness reports, since the test compares them as text; a name that
// never came would let its cases pass without a deed.
const char* Callbacks[] = {"created", "enabled", "start", "update", "late", "disabled", "destroyed", "quit"};

/// Checks what must always hold: each component's callbacks come in order, and each beginning has its end.
struct Book {
    // enabled goes up and down between 0 and 1; the others may reach 1 once and never fall.
    struct Page {
        int created = 0, enabled = 0, started = 0, destroyed = 0;
    };

    void Write(const Witness& witness, const std::string& what) {
        Page& page = pages[&witness];
        if (what == "created") EXPECT_EQ(++page.created, 1);
        // Stands after the line for "created", which has just raised the count, so the rule holds
        // for that callback too. The check of destroyed likewise comes before its own count is
        // raised, and so catches a second destruction.
        EXPECT_EQ(page.created, 1) << what << " before created";
        EXPECT_EQ(page.destroyed, 0) << what << " after destroyed";
        if (what == "enabled") EXPECT_EQ(++page.enabled, 1);
        if (what == "disabled") EXPECT_EQ(--page.enabled, 0);
        if (what == "start") EXPECT_EQ(++page.started, 1);
        // An update needs both: a component that was started and has since been disabled must get
        // none.
        if (what == "update" || what == "late") EXPECT_TRUE(page.started && page.enabled);
        if (what == "destroyed") EXPECT_EQ(++page.destroyed, 1);
        held.push_back(const_cast<Witness*>(&witness));  // kept, so that no other one gets its address
    }

    std::map<const Witness*, Page> pages;
    std::vector<Ref<Witness>> held;
};

}  // namespace

TEST(LifecycleDeedTest, AnythingMayHappenInAnyCallback) {
    for (const char* callback : Callbacks)
        for (const Deed& deed : Deeds) {
            SCOPED_TRACE(std::string(callback) + " " + deed.name);
            Book book;
            {
                // The engine ends with this block, so the callbacks of its shutdown, quit among
                // them, are in the book before it is checked.
                Engine engine;
                // Any scene name yields one fresh object, which lets the deed that loads "Next"
                // succeed.
                Scenes::SetSource(
                    [](std::string_view) { return std::vector{SceneObject::CreateInert("r")}; });
                Witness::act = [&, done = 0](Witness& witness, const std::string& what) mutable {
                    // Written before the deed runs, because the deed can cause further callbacks,
                    // which must come later in the book.
                    book.Write(witness, what);
                    const bool isActor = witness.Object()->Name() == "actor" && what == callback;
                    // At most two deeds for each case: enabling inside "disabled", for example,
                    // would otherwise call itself without end. The counter lives in the lambda, so
                    // each case starts from 0.
                    if (isActor && ++done <= 2) deed.act(witness);
                };
                // Inert objects get no callbacks until BringToLife, so the whole tree is ready
                // before the first deed. The siblings before and after the actor show whether the
                // walk over the children survives a change in its middle.
                const Ref<SceneObject> root = SceneObject::CreateInert("root");
                SceneObject::CreateInert("before", root)->Add<Witness>();
                const Ref<SceneObject> actor = SceneObject::CreateInert("actor", root);
                actor->Add<Witness>();
                SceneObject::CreateInert("child", actor)->Add<Witness>();
                SceneObject::CreateInert("after", root)->Add<Witness>();
                root->BringToLife();
                engine.Step(0.1f);
                engine.Step(0.1f);
                // A deed may have destroyed the root, which then reads as none; the same goes for
                // the actor below.
                if (root) root->SetActive(false);
                if (root) root->SetActive(true);
                engine.Step(0.1f);
                // For "quit" the actor has to live until the engine ends, or the callback under
                // test would not reach it.
                if (std::string_view(callback) != "quit" && actor) actor->Destroy();
                engine.Step(0.1f);
            }
            // The hook refers to the book and the callback of this round, so it must go before
            // they do.
            Witness::act = nullptr;
            // This includes the witnesses that deeds made, copied or added: whatever was created
            // must be destroyed by the time the engine is gone.
            for (const auto& [witness, page] : book.pages) EXPECT_EQ(page.destroyed, 1);
        }
}

TEST_F(LifecycleTest, ACrashTellsWhoseCallbackRan) {
    struct Faulty : Component {
        void Update() override { *target = 1; }
        // The pointer itself is volatile, so it is read at run time and the compiler cannot draw
        // conclusions from the null.
        int* volatile target = nullptr;
    };
    SceneObject::Create("plane")->Add<Faulty>();
    // A death test runs this in a process of its own, so neither the crash nor what Enable sets up
    // touches the other tests.
    const auto crash = [this] {
        CrashReport::Enable();
        engine.Step(0.1f);
    };
    // The report must name the running method, the object and the type of the component.
    EXPECT_DEATH(crash(), "crash: .* in Update \\(plane, .*Faulty\\)");
}
