#include "localserver/ServerBattleRecords.h"

#include "engine/core/Error.h"

using namespace engine;

const BattleChest* ServerBattleRecords::AddChest(int league, int randomValue, std::string_view battleTag,
                                                 int) {
    _chests.LoadProfile(_player["BattleChest"].Write());
    const BattleChest* chest = _chests.SimulateGenerateBattleChest(league, randomValue, battleTag);
    _player.Set("BattleChest", _chests.WriteProfile());
    return chest;
}

void ServerBattleRecords::ClearBase(const Text& posId) {
    if (!posId.IsEmpty()) _map.Clear(posId);  // not every mission is flown from the map
}

CostType ServerBattleRecords::WinBoss(const Text& posId, int) {
    _map.Capture(posId, _drawnResource);
    return _drawnResource;
}

void ServerBattleRecords::AddBossBox(const Text& posId, int boxId, int league) {
    _map.AddBox(posId, boxId, league);
}

/// These battles are fought in rooms, which tell the server themselves.
void ServerBattleRecords::CompleteStage(GameMode) { throw Error("this battle was not fought on a device"); }
