/*
 * Gives the player a plane set by the mission and sends all enemies in one wave, with no
 * replacements. The goal counts them as they fall, while IsAccomplished asks whether any enemy is
 * still on the field.
 */
#include "game/battle/missions/MapCtl_Spy.h"

#include "game/battle/flight/ExecuteOrder.h"
#include "game/battle/hud/UnitIcon.h"
#include "game/battle/units/BattlefieldUnitsMgr.h"
#include "game/battle/units/PlayerPlaneAction.h"
#include "game/battle/units/PropertyCfg.h"

const Map_BasicLevelData* MapCtl_Spy::InitLevelData() {
    return _spyData = Map_SpyDataMgr::Inst()->GetSpyData(MissionID());
}

void MapCtl_Spy::Begin() {
    AddGoal(UnitIcon(SpecificType::Planes), static_cast<int>(_spyData->aiPlaneList.size()));
    CallLater({this, &MapCtl_Spy::FirstWave}, FirstWaveDelay());
}

/// The player's plane is as good as those of its real pilots, whatever the player's own are like.
void MapCtl_Spy::CreatePlayer() {
    MapModeBasicCtl::CreatePlayer(_spyData->playerPlane, 1);
    // The base has to create the plane first, since the properties are changed on the one already
    // on the field.
    auto* player = BattlefieldUnitsMgr::Inst()->Player()->Get<PlayerPlaneAction>();
    PropertyCfg::ConfigSpyPlane(_spyData->playerPlaneLev, *player->PlaneProperty);
    // Comes after ConfigSpyPlane, so that the hit points are taken from the configured properties.
    player->UpdateHp(player->PlaneProperty->OriginalHP);
    player->Object()->Get<ExecuteOrder>()->StartOfExecuteOrder();
}

void MapCtl_Spy::FirstWave() {
    // Places count from 1: three entries bring pilots at places 1, 2 and 3.
    for (size_t place = 1; place <= _spyData->aiPlaneList.size(); ++place)
        CreateAttacker(_spyData->aiPlaneLev, static_cast<int>(place));
}

bool MapCtl_Spy::IsAccomplished() const { return !BattlefieldUnitsMgr::Inst()->IsPlayerEnemyExist(); }
