/*
 * Stores what a battle brings: chests and event stages in the player's profile, captured places
 * and boxes on the map. Chests and stages are each read from the profile, changed and set again,
 * as changes to the copy alone would be lost.
 */
#include "localserver/ServerBattleRecords.h"

#include "engine/reflect/TextConversion.h"
#include "game/common/DataUtil.h"

using namespace engine;

const BattleChest* ServerBattleRecords::AddChest(int league, int randomValue, std::string_view battleTag,
                                                 int) {
    // Loaded anew each time, so that the new chest joins those which the profile has now.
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
    // Answers the same resource that the map has just been given, so that both agree.
    return _drawnResource;
}

void ServerBattleRecords::AddBossBox(const Text& posId, int boxId, int league) {
    _map.AddBox(posId, boxId, league);
}

/// Only for who has joined the event.
void ServerBattleRecords::CompleteStage(GameMode event) {
    Json record = _player["ActivityMode"][ToText(event)];
    // Without a record for this event "st" counts as 0, and nothing is stored. Otherwise a missing
    // "stg" counts as 0 and becomes 1.
    if (DataUtil::TryGetInt(record, "st", 0) != 1) return;
    record.Set("stg", DataUtil::TryGetInt(record, "stg", 0) + 1);
    _player.Set("ActivityMode", ToText(event), record);
}
