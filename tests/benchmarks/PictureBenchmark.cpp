// What a frame of a whole scene costs with its pictures: the work of all cores.

#include <GLES3/gl3.h>
#include <benchmark/benchmark.h>

#include <cstdlib>

#include "engine/desktop/Desktop.h"
#include "game/Startup.h"

using namespace engine;

namespace {

void DrawScene(benchmark::State& state, const char* scene) {
    setenv("SDL_VIDEODRIVER", "offscreen", false);
    Desktop desktop("Benchmark", 1280, 720);
    Engine engine;
    Startup::Open(scene);
    for (int i = 0; i < 10; ++i) engine.Step(0.1f);
    for (auto _ : state) {
        engine.Step(0);
        glFinish();
    }
}
BENCHMARK_CAPTURE(DrawScene, Battle, "Scenery")->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime();
BENCHMARK_CAPTURE(DrawScene, Hangar, "Level2_3D")->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime();

}  // namespace
