/*
 * Does the pilot's errands on the map by tapping its objects: he collects packages and harvests,
 * and fights. Attack takes the enemy from ChooseEnemy and either has the battle flown through
 * Fight or lets Reckon draw its outcome and report it to the server. Both ways end in Note, which
 * reads the result from FightStatusDataMgr, so that must be settled first. A lost boss fight sets
 * _noBossUntil, which steers the next choices.
 */
#include "tests/pilots/MapErrands.h"

#include "engine/maths/Random.h"
#include "engine/scene/Scenes.h"
#include "game/activities/GM_DrGhostProfile.h"
#include "game/basemap/MapBuildingRecordMgr.h"
#include "game/basemap/buildings/UGUIMapBuildingMgr.h"
#include "game/basemap/buildings/UGUIMapBuilding_Resource.h"
#include "game/basemap/buildings/UGUIRndBonusPkg.h"
#include "game/battle/matching/MatchFactorCalc.h"
#include "game/battle/missions/BattleEventsCollector.h"
#include "game/battle/missions/BattleManager.h"
#include "game/battle/missions/BattleResultCalcSimulator.h"
#include "game/battle/missions/FightStatusDataMgr.h"
#include "game/battle/missions/MissionBriefing.h"
#include "game/boot/Level2.h"
#include "game/chests/RndBonusPkgCfgMgr.h"
#include "game/config/GameFuncMgr.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/player/ProfileMgr.h"
#include "game/player/net/Client.h"
#include "game/ui/pages/PageMgr.h"
#include "game/weapons/CannonRecordMgr.h"
#include "game/weapons/MissileRecordMgr.h"
#include "tests/game/battle/WonBattle.h"

using namespace engine;

namespace {

/// The object at a position of the map; none when the map shows nothing there.
const SceneObject* PlaceAt(const Text& position) {
    return PageMgr::MapCanvas()->Find("UIMapBuildingMgr/" + position.Str());
}
const SceneObject* PlaceOf(const MapBuilding& building) { return PlaceAt(building.posId); }

Text NameOf(const MapBuilding_Common& enemy) {
    return Format("{0}, level {1}", MissionBriefing::GetName(enemy.GameMode, enemy.matchLevel),
                  enemy.matchLevel);
}

// While the battle is still loading there is no manager, and that counts as not over, so Fly can
// start to wait right after the attack.
bool IsOver() { return BattleManager::Exist() && BattleManager::IsGameOver(); }

}  // namespace

void MapErrands::Gather() {
    _player.ReadNews();
    _diary.Earn("packages", [this] { PickUpPackages(); });
    _diary.Earn("bases", [this] { Harvest(); });
}

void MapErrands::PickUpPackages() {
    int taken = 0;
    // The limit also ends the loop if a tapped package stays on the map, where the search would
    // find it again.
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
    // Walks over a copy, because a tap may change the building list, and that could break a loop
    // over the list itself.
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
        // An ordinary enemy qualifies at once; a boss must be uncaptured, and the pause after a
        // lost boss fight must be over. The first boss that qualifies wins whatever its level, and
        // among equally strong enemies the first one is kept.
        if (!enemy || (boss && (boss->IsCaptured() || _diary.Fights() < _noBossUntil))) continue;
        if (boss) return enemy;
        if (!best || enemy->matchLevel > best->matchLevel) best = enemy;
    }
    if (!best) throw Error("the map has no enemy that the pilot could fight");
    return best;
}

void MapErrands::Attack(bool isFlown) {
    const Ref<MapBuilding_Common> enemy = ChooseEnemy();  // the map may change meanwhile
    if (!isFlown) return Reckon(*enemy);
    // The first tap may only close what the map has opened by itself.
    const auto attacks = [&] {
        _player.PressOnMap(*PlaceOf(*enemy));
        return _player.Press("MapDialog_Common", "Attack");
    };
    _player.WaitFor("an attack on " + enemy->posId.Str(), attacks);
    Fight(*enemy);
}

void MapErrands::Fight(const MapBuilding_Common& enemy) {
    const Text name = NameOf(enemy);
    Fly(name);
    Note(enemy, name);
    ReturnToMap();
}

void MapErrands::Note(const MapBuilding_Common& enemy, const Text& name) {
    const bool isWon = FightStatusDataMgr::Inst()->GameResult == GameResult::Win;
    _diary.NoteFight(name, isWon);
    // If Fights() is 7 here, bosses are passed over while it is 7 or 8 and may be chosen again
    // from 9 on.
    if (enemy.GameMode == GameMode::Map_Boss && !isWon) _noBossUntil = _diary.Fights() + 2;
}

/// Ends the battle as it mostly would with his plane, and tells the server so. The game reckons what it has
/// earned.
void MapErrands::Reckon(const MapBuilding_Common& enemy) {
    constexpr double WayThere = 20;             // seconds
    constexpr int Missiles = 27, Shells = 120;  // that an average player fires
    const Text plane = PlaneRecordMgr::Inst()->CurrentPlane(), name = NameOf(enemy);
    const Chances::Outlook outlook =
        _chances.Of(enemy.GameMode, enemy.matchLevel, MatchFactorCalc::CombatPower(plane, enemy.GameMode));
    // The outlook gives a percentage: 65 becomes a chance of 0.65.
    const bool wins = Random::Shared().Chance(static_cast<float>(outlook.wins / 100));
    BattleEventsCollector& battle = *BattleEventsCollector::Inst();
    battle.StartBattle(enemy.GameMode, TerrainName::HL, enemy.matchLevel, plane, enemy.posId);
    // Rest takes minutes: a fight of 100 seconds and the way there make 2. It has to come between
    // StartBattle and CollectEvents, so that the time passes within the battle.
    _player.Rest((outlook.seconds + WayThere) / 60);
    battle.ConsumeWeapon(MissileRecordMgr::Inst()->GetActiveWeapon(), Missiles);
    battle.ConsumeWeapon(CannonRecordMgr::Inst()->GetActiveWeapon(), Shells);
    auto fought = ReadRecord<BattleStatus>(battle.CollectEvents());
    // Nothing was really shot down, so the events are borrowed from a won battle. A lost one keeps
    // only the first half of them: of 9 events, 4 remain.
    fought.Events = WonBattle(enemy.GameMode, enemy.matchLevel).Events;
    if (!wins) fought.Events.resize(fought.Events.size() / 2);
    Json status = WriteRecord(fought);
    // Must come before Note, which takes the result from here. The diary therefore records what
    // the game reckons from the events, not what was drawn in wins.
    FightStatusDataMgr::Inst()->AnalyseGameResult(BattleResultCalcSimulator::CalcResult(status));
    Client::RequestWithoutMask("CalcBattleResult", {status});
    Note(enemy, name);
    _player.Wait(1);
}

void MapErrands::AttackDrGhost() {
    if (!GameFuncMgr::IsUnlockDrGhost() || ProfileMgr::GM_DrGhostProfile().GetRestAttackTimes() == 0) return;
    // Tells whether the fight was really started; without it, Fly would wait for the end of a
    // battle that never began.
    bool isFighting = false;
    _player.Visit("PopPage_DrGhost", [&] {
        _player.PressOnMap(*PlaceAt(UGUIMapBuildingMgr::BUILDING_POS_DrGhost));
        isFighting = _player.Press("PopPage_DrGhost", "Fight");
    });
    if (!isFighting) return;  // a chest came first
    Fly("Doctor Ghost");
    // This fight bypasses Note: it is measured in waves instead of a win, and it leaves the pause
    // for bosses as it is.
    _diary.Note("Doctor Ghost's waves", FightStatusDataMgr::Inst()->MaxWave);
    ReturnToMap();
}

void MapErrands::ReturnToMap() {
    // The old battle manager has to be gone too, or IsOver would take the finished battle for the
    // next one and end that wait at once.
    _player.WaitFor("the way back", [] { return Level2::IsOpen() && !BattleManager::Exist(); });
    _player.Wait(3);
}

// The battle must have been started before; the name only labels the wait.
void MapErrands::Fly(const Text& enemy) { _player.WaitFor("the end of " + enemy.Str(), &IsOver, 20); }
