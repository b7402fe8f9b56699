// The time for whole pictures. It is the processor's time on all cores, since it draws them where there is no
// graphics card.

#include <benchmark/benchmark.h>

#include "tests/benchmarks/Hangar.h"
#include "tests/benchmarks/Pictures.h"
#include "tests/benchmarks/WholeBattle.h"

using namespace engine;

namespace {

/// Measures a picture. When PICTURES names a folder, the last one is saved there, so that one can look at it.
void Draw(benchmark::State& state, const std::string& name, const std::function<void()>& step) {
    Pictures::Begin(step);
    for (auto _ : state) {
        step();
        Pictures::Finish();
    }
    if (const char* folder = std::getenv("PICTURES"))
        Desktop::SaveScreen(std::string(folder) + "/" + name + ".png");
}

void DrawHangar(benchmark::State& state) {
    const Pictures pictures;
    Hangar hangar;
    Draw(state, "hangar", [&] { hangar.Step(); });
}
BENCHMARK(DrawHangar)->Iterations(60)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime();

void DrawFight(benchmark::State& state, const char* name, TerrainName terrain) {
    const Pictures pictures;
    WholeBattle battle(terrain);
    Draw(state, name, [&] {
        battle.Fire();
        battle.Step(1 / 30.0f);
    });
}
#define FIGHT_OVER(terrain)                                               \
    BENCHMARK_CAPTURE(DrawFight, terrain, #terrain, TerrainName::terrain) \
        ->Iterations(60)                                                  \
        ->Unit(benchmark::kMillisecond)                                   \
        ->MeasureProcessCPUTime()
FIGHT_OVER(HL);
FIGHT_OVER(HG);
FIGHT_OVER(HM);
FIGHT_OVER(XS);
FIGHT_OVER(HY);
FIGHT_OVER(DXG);

}  // namespace
