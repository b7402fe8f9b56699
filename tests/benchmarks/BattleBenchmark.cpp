#include <benchmark/benchmark.h>

#include <limits>

#include "engine/Engine.h"
#include "engine/scene/Scenes.h"
#include "game/Startup.h"
#include "game/battle/net/CloudContainer.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/net/PhotonHelper.h"
#include "game/battle/net/PhotonPlugin.h"
#include "game/battle/net/RoomPropertyKey.h"
#include "game/battle/units/BattlefieldUnitsMgr.h"
#include "game/player/UserProfile.h"
#include "tests/game/StepUntil.h"

using namespace engine;

namespace {

/// The player and seven others over real land, after the player's entrance.
void StepABattle(benchmark::State& state) {
    Engine engine;
    UserProfile::Inst()->id = 1;
    Startup::Open("Pages");
    Photon::PhotonPlugin::Create();
    Photon::PhotonHelper::CreatSinglePlayerRoomForGameMode(GameMode::Map_Sweep, TerrainName::HL,
                                                           {{Photon::RoomPropertyKey::MissionID, 1}});
    StepUntil(engine, [] { return BattlefieldUnitsMgr::Exist() && BattlefieldUnitsMgr::Inst()->Player(); });
    for (int grade = 1; grade <= 7; ++grade) {
        UnitPos unit(SpecificType::Planes, grade);
        unit.position = {500.0f * static_cast<float>(grade), 1500, 0};
        Game::CloudContainer().CreateUnit(unit);
    }
    for (const auto& unit : BattlefieldUnitsMgr::Inst()->GetAllUnits())
        unit->Action->UpdateHp(std::numeric_limits<float>::infinity());  // nobody is lost
    for (int i = 0; i < 400; ++i) engine.Step(1 / 60.0f);
    for (auto _ : state) engine.Step(1 / 60.0f);
    state.counters["planes"] = static_cast<double>(BattlefieldUnitsMgr::Inst()->GetAllUnits().size());
}
BENCHMARK(StepABattle)->Iterations(3000)->Unit(benchmark::kMicrosecond);

}  // namespace
