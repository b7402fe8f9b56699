// What the engine costs beside the bare minimum; only figures of one run can be compared.

#include <benchmark/benchmark.h>

#include "engine/Engine.h"
#include "engine/maths/Random.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Lifecycle.h"

using namespace engine;

namespace {

// Does nothing, so that only the cost of reaching a component is measured.
struct Idle : Component {
    void Update() override {}
};

// The bare minimum to compare with: an object on the heap with one virtual call.
struct Plain {
    virtual ~Plain() = default;
    virtual void Update() {}
};

struct Drifting : Component {
    Vector3 way = Random::Shared().OnSphere();
    void Update() override {
        // Beyond 500 units from the centre it turns straight back: at (501, 0, 0) the way becomes
        // (-1, 0, 0). This keeps the bodies about the land, which reaches 500 units to each side.
        if (Object()->Position().Length() > 500) way = -Object()->Position().Normalized();
        Object()->Move(way, Space::World);
    }
};

// Makes as many calls as ComponentUpdates, so the two times can be set against each other.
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
    // One step goes ahead of the timing, so that work done once for new components is not counted.
    engine.Step(0.03f);
    for (auto _ : state) Lifecycle::UpdateAll();
}
BENCHMARK(ComponentUpdates)->Unit(benchmark::kMicrosecond);

void InstantiateTemplate(benchmark::State& state) {
    Engine engine;
    const auto root = SceneObject::CreateInert("root");
    // Starts at 1 because the root is the first of the 200 objects.
    for (int i = 1; i < 200; ++i)
        SceneObject::CreateInert("child", root)->Add<BoxCollider>()->SetEnabled(false);
    // Each copy is destroyed at once, so copies do not pile up; the time covers both making and
    // destroying.
    for (auto _ : state) Instantiate(root)->DestroyNow();
}
BENCHMARK(InstantiateTemplate)->Unit(benchmark::kMicrosecond);

/// A mesh of hills with so many squares on each side, 1000 units wide.
Ref<Mesh> MakeLand(int squares) {
    std::vector<MeshVertex> vertices;
    std::vector<uint32_t> indices;
    // Both loops include the last value, since a row of squares has one more corner than squares.
    for (int z = 0; z <= squares; ++z)
        for (int x = 0; x <= squares; ++x) {
            const Vector2 place =
                Vector2(static_cast<float>(x), static_cast<float>(z)) / static_cast<float>(squares);
            // The land is centred on the origin, from -500 to 500, with waves along x that are 30
            // units high and deep.
            vertices.emplace_back().position = {place.x * 1000 - 500, std::sin(place.x * 40) * 30,
                                                place.y * 1000 - 500};
            // The corner is the vertex just added, and next is the one beside it in the following
            // row. With 2 squares to a side, corner 0 has next 3 and gives the triangles 0, 3, 4
            // and 4, 1, 0.
            const auto corner = static_cast<uint32_t>(vertices.size() - 1), next = corner + squares + 1;
            // Vertices in the last row and column begin no square; without the test, indices would
            // run past the mesh or join the ends of rows.
            if (x < squares && z < squares)
                indices.insert(indices.end(), {corner, next, next + 1, next + 1, corner + 1, corner});
        }
    return Make<Mesh>(vertices, indices);
}

void MovingColliders(benchmark::State& state) {
    Engine engine;
    SceneObject* land = SceneObject::Create("land");
    // 84 squares to a side make 14,112 triangles.
    land->Add<MeshCollider>()->SetMesh(MakeLand(84));
    for (int i = 0; i < 300; ++i) {
        SceneObject* object = SceneObject::Create("body");
        object->SetPosition(Random::Shared().InSphere() * 500);
        object->Add<BoxCollider>()->isTrigger = true;
        object->Add<Drifting>();
    }
    for (auto _ : state) engine.Step(0.03f);
}
BENCHMARK(MovingColliders)->Unit(benchmark::kMicrosecond);

void RaysAmongColliders(benchmark::State& state) {
    Engine engine;
    for (int i = 0; i < 300; ++i) {
        SceneObject* object = SceneObject::Create("body");
        object->SetPosition(Random::Shared().InSphere() * 500);
        object->Add<BoxCollider>();
    }
    // The rays start at the origin and are as long as the radius in which the boxes lie.
    // DoNotOptimize keeps the compiler from dropping the unused result.
    for (auto _ : state) benchmark::DoNotOptimize(Physics::Ray({}, Random::Shared().OnSphere(), 500));
}
BENCHMARK(RaysAmongColliders)->Unit(benchmark::kMicrosecond);

/// A battlefield with land of 100,000 triangles in tiles, and planes whose pilots look for obstacles.
struct Battle {
    Battle() {
        // 56 squares to a side make 6272 triangles, or 100,352 in 16 tiles, which share this one
        // mesh.
        const Ref<Mesh> tile = MakeLand(56);
        for (int i = 0; i < 16; ++i) {
            SceneObject* land = SceneObject::Create("land");
            // The tiles form a 4 by 4 grid around the origin: tile 5 is at -500, -500. With hills
            // of 30 units, the ground lies between -90 and -30.
            land->SetPosition(
                {static_cast<float>(i % 4) * 1000 - 1500, -60, static_cast<float>(i / 4) * 1000 - 1500});
            land->Add<MeshCollider>()->SetMesh(tile);
        }
        for (int i = 0; i < 300; ++i) {
            SceneObject* object = SceneObject::Create("body");
            object->SetPosition(Random::Shared().InSphere() * 1500);
            object->Add<BoxCollider>()->SetSize({12, 4, 15});
            bodies.push_back(object);
        }
    }
    Engine engine;
    std::vector<SceneObject*> bodies;
};

void PilotsLookAround(benchmark::State& state) {
    Battle battle;
    for (auto _ : state)
        for (int plane = 0; plane < 16; ++plane) {
            SceneObject* self = battle.bodies[static_cast<size_t>(plane)];
            // The plane moves a little before it looks, so that its rays follow a change in the
            // scene, as in play. An iteration has 16 such moves and 96 rays.
            self->Move({0, 0, 0.01f});
            for (int i = 0; i < 6; ++i)
                benchmark::DoNotOptimize(Physics::Ray(self->Position(), Random::Shared().OnSphere(), 800));
        }
}
BENCHMARK(PilotsLookAround)->Unit(benchmark::kMicrosecond);

}  // namespace

// Defines main, so a program may contain this only once; benchmarks in other files linked with it
// are run too.
BENCHMARK_MAIN();
