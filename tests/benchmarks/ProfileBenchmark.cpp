#include <benchmark/benchmark.h>

#include "engine/Engine.h"
#include "engine/system/Files.h"
#include "game/Startup.h"
#include "game/config/CfgDataCollection.h"
#include "game/player/ProfileImport.h"

using namespace engine;

namespace {

/// The profile of a player who owns much, in the form in which it comes.
Json RichProfile() {
    const Json starter = *Json::Parse(*Files::Read(Files::InstalledFolder() + "/localserver/starter.json"));
    Json blueprints, positions;
    for (int i = 0; i < 40; ++i) {
        blueprints.Set("C" + std::to_string(10 + i), i);
        positions.Set("a" + std::to_string(i), Json::Object{{"bt", 2}, {"code", "1_20"}});
    }
    Json profile;
    for (const auto& [key, value] : *starter.As<Json::Object>())
        profile.Set(key, value.Is<Json::Object>() || value.Is<Json::List>() ? Json(value.Write()) : value);
    profile.Set("id", 100001);
    profile.Set("Blueprint", blueprints.Write());
    profile.Set("MapStatus", Json(Json::Object{{"pos", positions}}).Write());
    return profile;
}

void ReadAllTables(benchmark::State& state) {
    Engine engine;
    Startup::Run("Pages");
    for (auto _ : state) CfgDataCollection::ReloadAll();
}
BENCHMARK(ReadAllTables)->Unit(benchmark::kMillisecond);

void ImportFullProfile(benchmark::State& state) {
    Engine engine;
    Startup::Run("Pages");
    const Json profile = RichProfile();
    for (auto _ : state) ProfileImport::ImportData(profile);
}
BENCHMARK(ImportFullProfile)->Unit(benchmark::kMicrosecond);

}  // namespace
