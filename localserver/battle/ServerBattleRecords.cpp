/*
 * Carries the outcome of a battle into the player's record and his map. The overrides do so while
 * BattleResultCalcSimulator reckons the result; Pay and TakeWeapons follow when it is known.
 * Profiles are read, changed and set again, since a change to the copy alone would be lost.
 */
#include "localserver/battle/ServerBattleRecords.h"

#include <algorithm>

#include "engine/reflect/ClassInfo.h"
#include "engine/reflect/TextConversion.h"
#include "game/activities/ActivityModeProfile.h"
#include "game/common/DataUtil.h"

using namespace engine;

const BattleChest* ServerBattleRecords::AddChest(int league, int randomValue, std::string_view battleTag,
                                                 int) {
    // A member holds the profile because the returned chest may lie within it and has to outlive
    // this call.
    _chests = _player.Get<BattleChestProfile>();
    const BattleChest* chest = _chests.SimulateGenerateBattleChest(league, randomValue, battleTag);
    _player.Set(_chests);
    return chest;
}

void ServerBattleRecords::ClearBase(const Text& posId) {
    if (!posId.IsEmpty()) _map.Clear(posId);  // not every mission belongs to a position on the map
}

CostType ServerBattleRecords::WinBoss(const Text& posId, int) {
    _map.Capture(posId, _drawnResource);
    return _drawnResource;
}

void ServerBattleRecords::AddBossBox(const Text& posId, int boxId, int league) {
    _map.AddBox(posId, boxId, league);
}

void ServerBattleRecords::Pay(const BattleResult& result) {
    for (const auto& [type, amount] : result.Earned) _player.Give({type, amount});
    _player.SetExp(_player.Exp() + result.Exp.value_or(0));
}

void ServerBattleRecords::TakeWeapons(const StringIntDictionary& fired) {
    // With 5 owned, 8 fired shots take 5 and a negative count takes none. Testing owned first
    // keeps the bounds of clamp in order.
    for (const auto& [weapon, count] : fired)
        if (const int owned = _player.Weapons(weapon); owned > 0)
            _player.AddWeapons(weapon, -std::clamp(count, 0, owned));
}

/// Does nothing when the player has not joined the event.
void ServerBattleRecords::CompleteStage(GameMode event) {
    auto events = _player.Get<ActivityModeProfile>();
    OfficerProfile* officer = FindOfficer(events, event);
    if (!officer || !officer->IsJoined()) return;
    officer->Temporary_RecordCompleteStage();
    _player.Set(events);
}
