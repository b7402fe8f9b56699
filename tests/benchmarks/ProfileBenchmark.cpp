/*
 * Measures two kinds of loading: reading the game's tables again, and importing the profile of a
 * player who owns much. Each benchmark starts the engine and opens a scene first, so that only the
 * repeated work is timed. The profile is derived from the local server's starter profile, to which
 * many blueprints and map positions are added.
 */
#include <benchmark/benchmark.h>

#include "engine/Engine.h"
#include "engine/system/Files.h"
#include "game/Startup.h"
#include "game/basemap/MapBuildingCfgMgr.h"
#include "game/basemap/Map_ResourceProduceMgr.h"
#include "game/battle/missions/MapLevelTables.h"
#include "game/battle/missions/Map_AirRaidUnitCoordMgr.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/EtcParam.h"
#include "game/config/ExpDataMgr.h"
#include "game/config/GameEtcCfgMgr.h"
#include "game/config/PlaneAttrMgr.h"
#include "game/config/PlaneCameraPosMgr.h"
#include "game/config/PlaneCodeMgr.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/config/UtilArgs.h"
#include "game/equipment/PartsDataMgr.h"
#include "game/hangar/PlaneUpgradeDataMgr.h"
#include "game/player/ProfileImport.h"

using namespace engine;

namespace {

/// The profile of a player who owns much, in the form that the server sends.
Json RichProfile() {
    const Json starter = *Json::Parse(*Files::Read(Files::InstalledFolder() + "/localserver/starter.json"));
    Json blueprints, positions;
    // Gives 40 entries of each kind: blueprints C10 to C49 with the values 0 to 39, and positions
    // a0 to a39.
    for (int i = 0; i < 40; ++i) {
        blueprints.Set("C" + std::to_string(10 + i), i);
        positions.Set("a" + std::to_string(i), Json::Object{{"bt", 2}, {"code", "1_20"}});
    }
    Json profile;
    // Nested objects and lists become strings that contain JSON, while plain values stay as they
    // are. A list [1,2] turns into the text "[1,2]".
    for (const auto& [key, value] : starter.Members())
        profile.Set(key, value.Is<Json::Object>() || value.Is<Json::List>() ? Json(value.Write()) : value);
    // These come after the copy, so that they replace the starter's values under the same keys.
    profile.Set("id", 100001);
    profile.Set("Blueprint", blueprints.Write());
    profile.Set("MapStatus", Json(Json::Object{{"pos", positions}}).Write());
    return profile;
}

// Calls ManualReload of each type, in the order in which they are listed.
template <class... Managers>
void Reload() {
    (Managers::ManualReload(), ...);
}

/// Measures how long it takes to read all tables again, except for data assets, which stay in memory.
void ReadAllTables(benchmark::State& state) {
    Engine engine;
    Startup::Open("Pages");
    for (auto _ : state) {
        CfgDataCollection::ReloadAll();
        // Tables are reloaded only for the managers named here, so a new one has to be added to be
        // measured.
        Reload<EtcParam, ExpDataMgr, GameEtcCfgMgr, MapBuildingCfgMgr, Map_AirRaidDataMgr,
               Map_AirRaidUnitCoordMgr, Map_BlitzDataMgr, Map_BossDataMgr, Map_DefenceDataMgr,
               Map_DuelDataMgr, Map_PilotlessDataMgr, Map_ResourceProduceMgr, Map_SpyDataMgr,
               Map_SurvivalDataMgr, Map_SweepDataMgr, PartsDataMgr, PlaneAttrMgr, PlaneCameraPosMgr,
               PlaneCodeMgr, PlaneEtcInfoMgr, PlaneUpgradeDataMgr, UtilArgs>();
    }
}
BENCHMARK(ReadAllTables)->Unit(benchmark::kMillisecond);

void ImportFullProfile(benchmark::State& state) {
    Engine engine;
    Startup::Open("Pages");
    // Built outside the loop, so that writing the JSON does not count. Each iteration imports the
    // same profile over the previous one.
    const Json profile = RichProfile();
    for (auto _ : state) ProfileImport::ImportData(profile);
}
BENCHMARK(ImportFullProfile)->Unit(benchmark::kMicrosecond);

}  // namespace
