// What whole pictures cost. The processor's time counts, on all cores: it draws them where there is no graphics card.

#include <GLES3/gl3.h>
#include <benchmark/benchmark.h>

#include <cstdlib>

#include "engine/desktop/Desktop.h"
#include "engine/maths/Random.h"
#include "engine/render/Screen.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "tests/benchmarks/WholeBattle.h"
#include "tests/game/SentRequests.h"

using namespace engine;

namespace {

constexpr float FrameTime = 1 / 30.0f;
constexpr int Frames = 60;

/// Lets a benchmark prepare its scene unseen. The window stays for the next one: meshes and pictures are in it.
class Pictures {
public:
    Pictures() {
        if (!_desktop) {
            setenv("SDL_VIDEODRIVER", "offscreen", false);
            _desktop = new Desktop("Benchmark", 1280, 720);
            _renderer = &Renderer::Active();
        }
        Screen::SetSize(1280, 720);
        Random::Shared().Seed(1);
        Renderer::SetActive(nullptr);
    }
    ~Pictures() { Renderer::SetActive(nullptr); }

    /// The first pictures take longer. PICTURES is a folder for the last ones, to see what was measured.
    void Measure(benchmark::State& state, const std::string& name, const std::function<void()>& step) const {
        Renderer::SetActive(_renderer);
        for (int i = 0; i < 5; ++i) step();
        glFinish();
        for (auto _ : state) {
            step();
            glFinish();
        }
        if (const char* folder = std::getenv("PICTURES"))
            Desktop::SaveScreen(std::string(folder) + "/" + name + ".png");
    }

private:
    static inline Desktop* _desktop = nullptr;
    static inline Renderer* _renderer = nullptr;
};

void DrawHangar(benchmark::State& state) {
    Pictures pictures;
    Engine engine;
    Startup::Open("Level2_3D");
    UserProfile::Inst()->LogIn(77);
    UserProfile::Inst()->SetLevel(5);
    PlaneRecordMgr::Inst()->LoadOwnerPlanesRecord(R"(["C01", "C02"])");
    const SentRequests requests;
    for (int i = 0; i < 100; ++i) engine.Step(FrameTime);
    pictures.Measure(state, "hangar", [&] { engine.Step(FrameTime); });
}
BENCHMARK(DrawHangar)->Iterations(Frames)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime();

void DrawFight(benchmark::State& state, const char* name, TerrainName terrain) {
    Pictures pictures;
    WholeBattle battle(terrain);
    pictures.Measure(state, name, [&] {
        battle.Fire();
        battle.Step(FrameTime);
    });
}
#define FIGHT_OVER(terrain)                                               \
    BENCHMARK_CAPTURE(DrawFight, terrain, #terrain, TerrainName::terrain) \
        ->Iterations(Frames)                                              \
        ->Unit(benchmark::kMillisecond)                                   \
        ->MeasureProcessCPUTime()
FIGHT_OVER(HL);
FIGHT_OVER(HG);
FIGHT_OVER(HM);
FIGHT_OVER(XS);
FIGHT_OVER(HY);
FIGHT_OVER(DXG);

}  // namespace
