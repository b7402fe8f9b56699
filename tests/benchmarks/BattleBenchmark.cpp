/*
 * Times single steps of a whole battle; its setup is not timed, and 3000 steps make 50 seconds of
 * play.
 */
#include <benchmark/benchmark.h>

#include "tests/benchmarks/WholeBattle.h"

namespace {

void StepABattle(benchmark::State& state) {
    WholeBattle battle(TerrainName::HL);
    for (auto _ : state) battle.Step(1 / 60.0f);
    state.counters["planes"] = static_cast<double>(battle.Units().size());
}
BENCHMARK(StepABattle)->Iterations(3000)->Unit(benchmark::kMicrosecond);

}  // namespace
