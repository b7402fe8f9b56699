// When nothing changes, no element may be built again, and no memory allocated.

#include <benchmark/benchmark.h>

#include "engine/scene/Scenes.h"
#include "engine/ui/Graphic.h"
#include "game/ui/pages/PageMgr.h"
#include "tests/benchmarks/Allocations.h"
#include "tests/benchmarks/Hangar.h"
#include "tests/benchmarks/Pictures.h"
#include "tests/benchmarks/WholeBattle.h"

using namespace engine;

namespace {

/// How often elements were built, on all pages.
int Rebuilds() {
    int count = 0;
    Scenes::Visit(true, [&](SceneObject& object) {
        if (const auto* graphic = object.Get<Graphic>()) count += graphic->Mesh().version;
        return false;
    });
    return count;
}

void Rest(benchmark::State& state, const std::function<void()>& step) {
    // The size of the picture does not matter here.
    Screen::SetSize(Pictures::Width / 4, Pictures::Height / 4);
    Pictures::Begin(step);
    const int built = Rebuilds();
    size_t before = Allocations(), taken = 0, frames = 0;
    for (auto _ : state) {
        step();
        Pictures::Finish();
        const size_t now = Allocations();
        taken += now - before;
        frames += now > before;
        before = now;
    }
    state.counters["allocations"] = static_cast<double>(taken);
    state.counters["frames_with_any"] = static_cast<double>(frames);
    state.counters["rebuilds"] = Rebuilds() - built;
}

void RestingHangar(benchmark::State& state) {
    const Pictures pictures;
    Hangar hangar;
    Rest(state, [&] { hangar.Step(); });
}
BENCHMARK(RestingHangar)->Iterations(60)->Unit(benchmark::kMillisecond);

void RestingMap(benchmark::State& state) {
    const Pictures pictures;
    Hangar hangar;
    PageMgr::ShowBasePage("MapUIPage");
    for (int i = 0; i < 100; ++i) hangar.Step();
    Rest(state, [&] { hangar.Step(); });
}
BENCHMARK(RestingMap)->Iterations(60)->Unit(benchmark::kMillisecond);

/// Measures a battle in which only the HUD's numbers change.
void QuietBattle(benchmark::State& state) {
    const Pictures pictures;
    WholeBattle battle(TerrainName::HL);
    Rest(state, [&] { battle.Step(1 / 30.0f); });
}
BENCHMARK(QuietBattle)->Iterations(60)->Unit(benchmark::kMillisecond);

}  // namespace
