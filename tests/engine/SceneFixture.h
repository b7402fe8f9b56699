/*
 * Gives the scene tests an engine of their own and components to observe it with. Witness writes
 * its callbacks to a static list and passes them to a static hook, which tests set to act in the
 * middle of a frame. SceneTest clears the list at the start and the hook at the end, because both
 * outlive a single test.
 */
#pragma once

#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"

/// Notes each of its callbacks, and does in it what a test wants.
class Witness : public engine::Component {
public:
    void OnCreated() override { Meet("created"); }
    void OnEnabled() override { Meet("enabled"); }
    void Start() override { Meet("start"); }
    void Update() override { Meet("update"); }
    void LateUpdate() override { Meet("late"); }
    void OnDisabled() override { Meet("disabled"); }
    void OnDestroyed() override { Meet("destroyed"); }
    void OnApplicationPause(bool paused) override { Meet(paused ? "pause" : "resume"); }
    void OnApplicationQuit() override { Meet("quit"); }
    void Meet(const std::string& what) {
        // Noted before acting, so the entry is there even when act throws.
        calls.push_back(Object()->Name().Str() + " " + what);
        if (act) act(*this, what);
    }

    static std::vector<std::string> Taken() { return std::exchange(calls, {}); }

    inline static std::vector<std::string> calls;
    inline static std::function<void(Witness& witness, const std::string& what)> act;

    int camp = 7;
};

/// Has references of every possible kind.
class Holder : public engine::Component {
public:
    // Counts objects in memory, not live components: a destroyed holder counts until its last
    // reference lets go.
    Holder() { ++alive; }
    ~Holder() override { --alive; }

    engine::Event<> Closed;
    engine::Callable<void()> onEnd;
    engine::Ref<Holder> other;
    std::vector<engine::Ref<engine::SceneObject>> objects;
    engine::Ref<engine::RoutineRun> run;

    void Close() {}
    engine::Routine Wait() { co_await engine::NextFrame(); }

    inline static int alive = 0;
};

struct SceneTest : testing::Test {
    SceneTest() { Witness::Taken(); }
    // This body runs before the engine member is destroyed, so callbacks during its teardown no
    // longer reach a hook whose captured test locals are gone.
    ~SceneTest() override { Witness::act = nullptr; }

    static Witness* Add(std::string_view name, engine::SceneObject* parent = nullptr) {
        return engine::SceneObject::Create(name, parent)->Add<Witness>();
    }
    static std::vector<std::string> Taken() { return Witness::Taken(); }

    engine::Engine engine;
};
