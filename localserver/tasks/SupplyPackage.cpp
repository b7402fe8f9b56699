/*
 * Counts battles towards the supply package and hands it over when it is full. Both methods change
 * a local copy of its record, which lasts only once it is set on the player again.
 */
#include "localserver/tasks/SupplyPackage.h"

#include "engine/core/Error.h"
#include "game/config/CfgDataCollection.h"
#include "game/tasks/PvpBonusPkgCfgData.h"
#include "game/tasks/PvpBonusPkgRecordMgr.h"
#include "localserver/chests/ChestContent.h"

void SupplyPackage::CountBattle(double seconds) {
    auto package = _player.Get<PvpBonusPkgRecordMgr>();
    package.CountBattle(seconds);
    _player.Set(package);
}

int SupplyPackage::Receive(double seconds) {
    auto package = _player.Get<PvpBonusPkgRecordMgr>();
    if (!package.IsFull()) throw engine::Error("the supply package is not full");
    package.CountReceived(seconds);
    _player.Set(package);
    _player.Count("PvpBonusPkgCnt", 1);
    const PvpBonusPkgCfgData& rules = CfgDataCollection::GetPvpBonusPkgCfgData();
    // The content goes by his league at the time of receiving, not at the time of the battles.
    ChestContent(_player, rules.BoxId(), _player.League(), "pvp").Give();
    return rules.Score();
}
