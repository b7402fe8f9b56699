#include <benchmark/benchmark.h>

#include "game/battle/ground/FakeBullet.h"
#include "tests/pilots/Battlefield.h"

using namespace engine;

namespace {

/// Adds ground units. They hang in the air below the planes, so that all of them can shoot at somebody.
void AddGroundUnits(const Battlefield& field) {
    constexpr int Count = 10;
    constexpr SpecificType Kinds[] = {SpecificType::AAGun, SpecificType::AAMissile, SpecificType::RadarUnit};
    for (int i = 0; i < Count; ++i) {
        UnitPos unit(Kinds[i % std::size(Kinds)], 10);
        unit.camp = i % 2 ? Camp::Red : Camp::Blue;
        unit.position =
            Quaternion::Euler(0, 360.0f * static_cast<float>(i) / Count, 0) * Vector3(0, 900, 1200);
        Game::CloudContainer().CreateUnit(unit);
        field.Units().back()->Action->UpdateHp(std::numeric_limits<float>::infinity());
    }
}

/// Measures the heaviest battle: all planes fire without a pause, and a dozen missiles are always in the air.
void StepAFight(benchmark::State& state) {
    constexpr int Planes = 8, Missiles = 12, FramesPerShot = 3;
    Battlefield field("HL");
    const std::vector<AIPlaneAction*> planes = field.AddMany(Planes);
    SceneObject::Create("Tracers")->Add<FakeBulletPool>();
    AddGroundUnits(field);
    int frame = 0;
    double missiles = 0, bullets = 0;
    const auto step = [&] {
        if (++frame % FramesPerShot == 0)
            for (AIPlaneAction* plane : planes) plane->CannonFire();
        for (int i = MissilePool::ActiveCount(); i < Missiles; ++i) planes[i % Planes]->MissileFire();
        missiles += MissilePool::ActiveCount();
        bullets += BulletPool::ActiveCount();
        field.Step();
    };
    while (frame < 600) step();
    missiles = bullets = 0;
    for (auto _ : state) step();
    state.counters["missiles"] = benchmark::Counter(missiles, benchmark::Counter::kAvgIterations);
    state.counters["bullets"] = benchmark::Counter(bullets, benchmark::Counter::kAvgIterations);
}
BENCHMARK(StepAFight)->Iterations(3000)->Unit(benchmark::kMicrosecond);

}  // namespace
