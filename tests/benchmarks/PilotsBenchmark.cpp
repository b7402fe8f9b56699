#include <benchmark/benchmark.h>

#include "tests/pilots/Battlefield.h"

namespace {

/// Computer pilots who fight over real land.
void StepPilots(benchmark::State& state) {
    Battlefield field("HL");
    field.AddMany(static_cast<int>(state.range(0)));
    for (int frame = 0; frame < 600; ++frame) field.Step();
    for (auto _ : state) field.Step();
}
BENCHMARK(StepPilots)->Arg(0)->Arg(4)->Arg(8)->Arg(16)->Iterations(3000)->Unit(benchmark::kMicrosecond);

}  // namespace
