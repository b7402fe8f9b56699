#include <benchmark/benchmark.h>

#include <cstdlib>

#include "engine/desktop/Desktop.h"
#include "engine/scene/Scenes.h"
#include "engine/system/System.h"
#include "game/Startup.h"
#include "game/boot/Level2.h"
#include "game/hangar/pages/AutoPopPageManager.h"
#include "game/player/net/ServerConfig.h"
#include "game/tutorial/TutorialMgr.h"
#include "localserver/GameServer.h"
#include "tests/benchmarks/Worked.h"
#include "tests/game/StepUntil.h"
#include "tests/game/TestFolders.h"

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

/// The whole way of a player who has played before, at 30 frames a second and without drawing. The frames
/// wait for everybody else, so that their number is the same on a busy machine.
void StartToHangar(benchmark::State& state) {
    const TestFolders folders;
    const GameServer game{folders.root + "/players"};
    HttpServer server{0, [&](const HttpServer::Request& request) { return game.Handle(request); }};
    const std::string address = "http://127.0.0.1:" + std::to_string(server.Port()) + "/ZN4/index.php";
    int frames = 0;
    const auto start = [&] {
        Engine engine;
        Startup::Run();
        ServerConfig::SetUrl(address);
        TutorialMgr::LeaveOut();
        AutoPopPageManager::LeaveOut();
        for (frames = 0; !Level2::IsOpen(); ++frames) {
            AwaitOthers([&] { server.Serve(0.001f); });
            engine.Step(1 / 30.0f);
        }
    };
    start();  // copies the assets and makes the player
    const double before = Worked();
    for (auto _ : state) start();
    state.counters["frames"] = frames;
    state.counters["worked_ms"] = (Worked() - before) / static_cast<double>(state.iterations());
}
BENCHMARK(StartToHangar)->Unit(benchmark::kMillisecond);

}  // namespace
