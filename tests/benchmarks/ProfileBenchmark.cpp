#include <benchmark/benchmark.h>

#include "engine/Engine.h"
#include "engine/system/Files.h"
#include "game/Startup.h"
#include "game/config/CfgDataCollection.h"
#include "game/player/net/RPCModelServer.h"

using namespace engine;

namespace {

/// All design tables at once, more than any start needs.
void ReadAllTables(benchmark::State& state) {
    Engine engine;
    Startup::Run("Pages");
    for (auto _ : state) CfgDataCollection::ReloadAll();
}
BENCHMARK(ReadAllTables)->Unit(benchmark::kMillisecond);

}  // namespace
