#include "tests/pilots/MapErrands.h"

#include "engine/maths/Random.h"
#include "engine/scene/Scenes.h"
#include "game/activities/GM_DrGhostProfile.h"
#include "game/basemap/MapBuildingRecordMgr.h"
#include "game/basemap/buildings/UGUIMapBuildingMgr.h"
#include "game/basemap/buildings/UGUIMapBuilding_Resource.h"
#include "game/basemap/buildings/UGUIRndBonusPkg.h"
#include "game/battle/missions/BattleManager.h"
#include "game/battle/missions/FightStatusDataMgr.h"
#include "game/battle/missions/MissionBriefing.h"
#include "game/boot/Level2.h"
#include "game/chests/RndBonusPkgCfgMgr.h"
#include "game/config/GameFuncMgr.h"
#include "game/player/ProfileMgr.h"
#include "game/ui/pages/PageMgr.h"
#include "tests/game/SwiftBattle.h"

using namespace engine;

namespace {

/// The object at a position of the map; none when the map shows nothing there.
const SceneObject* PlaceAt(const Text& position) {
    return PageMgr::MapCanvas()->Find("UIMapBuildingMgr/" + position.Str());
}
const SceneObject* PlaceOf(const MapBuilding& building) { return PlaceAt(building.posId); }

bool IsOver() { return BattleManager::Exist() && BattleManager::IsGameOver(); }

}  // namespace

void MapErrands::HearNews() { _player.Leave("PopPage_DrGhost", "Close"); }

void MapErrands::Gather() {
    HearNews();
    _diary.Earn("packages", [this] { PickUpPackages(); });
    _diary.Earn("bases", [this] { Harvest(); });
}

void MapErrands::PickUpPackages() {
    int taken = 0;
    for (; taken < RndBonusPkgCfgMgr::Inst()->LimitCnt(); ++taken) {
        const auto* package = Scenes::Find<UGUIRndBonusPkg>();
        if (!package) break;
        _player.PressOnMap(*package->Object());
    }
    if (taken > 0) _diary.Note("packages", taken);
}

/// Collects from the bases that ask for it.
void MapErrands::Harvest() {
    int bases = 0;
    for (const auto& building : std::vector(MapBuildingRecordMgr::Inst()->BuildingList())) {
        const SceneObject* place = PlaceOf(*building);
        const auto* base = place ? place->Get<UGUIMapBuilding_Resource>() : nullptr;
        if (!base || !base->IsShowPrompt) continue;
        _player.PressOnMap(*place);
        ++bases;
    }
    if (bases > 0) _diary.Note("harvests", bases);
}

/// Chooses the boss, or otherwise an enemy of the highest level.
MapBuilding_Common* MapErrands::ChooseEnemy() const {
    MapBuilding_Common* best = nullptr;
    for (const auto& building : MapBuildingRecordMgr::Inst()->BuildingList()) {
        auto* enemy = dynamic_cast<MapBuilding_Common*>(building.Get());
        const auto* boss = dynamic_cast<const MapBuilding_Boss*>(enemy);
        if (!enemy || (boss && (boss->IsCaptured() || _diary.Fights() < _noBossUntil))) continue;
        if (boss) return enemy;
        if (!best || enemy->matchLevel > best->matchLevel) best = enemy;
    }
    if (!best) throw Error("the map has no enemy that the pilot could fight");
    return best;
}

void MapErrands::Attack(bool isFlown) {
    const Ref<MapBuilding_Common> enemy = ChooseEnemy();  // the map may change meanwhile
    _player.PressOnMap(*PlaceOf(*enemy));
    if (!_player.Press("MapDialog_Common", "Attack"))
        throw Error("the pilot cannot attack " + enemy->posId.Str());
    Fight(*enemy, isFlown);
}

void MapErrands::Fight(const MapBuilding_Common& enemy, bool isFlown) {
    const bool isBoss = enemy.GameMode == GameMode::Map_Boss;
    const Text name = Format("{0}, level {1}", MissionBriefing::GetName(enemy.GameMode, enemy.matchLevel),
                             enemy.matchLevel);
    isFlown ? Fly(name) : Decide(name);
    const bool isWon = FightStatusDataMgr::Inst()->GameResult == GameResult::Win;
    _diary.NoteFight(name, isWon);
    if (isBoss && !isWon) _noBossUntil = _diary.Fights() + 2;
    ReturnToMap();
}

void MapErrands::AttackDrGhost() {
    if (!GameFuncMgr::IsUnlockDrGhost() || ProfileMgr::GM_DrGhostProfile().GetRestAttackTimes() == 0) return;
    _player.PressOnMap(*PlaceAt(UGUIMapBuildingMgr::BUILDING_POS_DrGhost));
    if (!_player.Press("PopPage_DrGhost", "Fight")) throw Error("the pilot cannot attack Doctor Ghost");
    Fly("Doctor Ghost");
    _diary.Note("Doctor Ghost's waves", FightStatusDataMgr::Inst()->MaxWave);
    ReturnToMap();
}

void MapErrands::ReturnToMap() {
    _player.WaitFor("the way back", [] { return Level2::IsOpen() && !BattleManager::Exist(); });
    _player.Wait(3);
}

void MapErrands::Fly(const Text& enemy) { _player.WaitFor("the end of " + enemy.Str(), &IsOver, 10); }

void MapErrands::Decide(const Text& enemy) {
    constexpr double Minutes = 1.5;
    const auto hasBegun = [] {
        return BattlefieldUnitsMgr::Exist() && BattlefieldUnitsMgr::Inst()->Player();
    };
    _player.WaitFor("the beginning of " + enemy.Str(), hasBegun);
    _player.Rest(Minutes);
    const bool wins = Random::Shared().Chance(0.9f);
    _player.WaitFor("the end of " + enemy.Str(), [=] {
        if (hasBegun()) StrikeDownAll(wins);
        return IsOver();
    });
}
