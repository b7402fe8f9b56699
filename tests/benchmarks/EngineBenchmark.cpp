// What the engine costs beside the bare minimum; only figures of one run can be compared.

#include <benchmark/benchmark.h>

#include "engine/Engine.h"
#include "engine/maths/Random.h"
#include "engine/physics/Collider.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Lifecycle.h"

using namespace engine;

namespace {

struct Idle : Component {
    void Update() override {}
};

struct Plain {
    virtual ~Plain() = default;
    virtual void Update() {}
};

struct Drifting : Component {
    Vector3 way = Random::Shared().OnSphere();
    void Update() override { Object()->Move(way, Space::World); }
};

void PlainCalls(benchmark::State& state) {
    std::vector<std::unique_ptr<Plain>> all;
    for (int i = 0; i < 10000; ++i) all.push_back(std::make_unique<Plain>());
    for (auto _ : state)
        for (const auto& each : all) each->Update();
}
BENCHMARK(PlainCalls)->Unit(benchmark::kMicrosecond);

void ComponentUpdates(benchmark::State& state) {
    Engine engine;
    for (int i = 0; i < 10000; ++i) SceneObject::Create("idle")->Add<Idle>();
    engine.Step(0.03f);
    for (auto _ : state) Lifecycle::UpdateAll();
}
BENCHMARK(ComponentUpdates)->Unit(benchmark::kMicrosecond);

void InstantiateTemplate(benchmark::State& state) {
    Engine engine;
    const auto root = SceneObject::CreateInert("root");
    for (int i = 1; i < 200; ++i)
        SceneObject::CreateInert("child", root)->Add<BoxCollider>()->SetEnabled(false);
    for (auto _ : state) Instantiate(root)->DestroyNow();
}
BENCHMARK(InstantiateTemplate)->Unit(benchmark::kMicrosecond);

void MovingColliders(benchmark::State& state) {
    Engine engine;
    for (int i = 0; i < 300; ++i) {
        SceneObject* object = SceneObject::Create("body");
        object->SetPosition(Random::Shared().InSphere() * 500);
        object->Add<BoxCollider>()->isTrigger = true;
        object->Add<Drifting>();
    }
    for (auto _ : state) engine.Step(0.03f);
}
BENCHMARK(MovingColliders)->Unit(benchmark::kMicrosecond);

}  // namespace

BENCHMARK_MAIN();
