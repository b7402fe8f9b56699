#include <benchmark/benchmark.h>

#include <cstdlib>

#include "engine/desktop/Desktop.h"
#include "engine/scene/Scenes.h"
#include "engine/system/System.h"
#include "game/Startup.h"

using namespace engine;

namespace {

void StartToFirstFrame(benchmark::State& state) {
    setenv("SDL_VIDEODRIVER", "offscreen", false);
    for (auto _ : state) {
        Desktop desktop("Benchmark", 1280, 720);
        Engine engine;
        Startup::Open("Scenery");
        Scenes::FirstLoaded.Add({&System::Quit});
        desktop.Run(engine);
    }
}
BENCHMARK(StartToFirstFrame)->Unit(benchmark::kMillisecond);

}  // namespace
