#include "tests/pilots/FirstHour.h"

#include <iostream>

#include "engine/data/Format.h"
#include "game/basemap/MapBuildingRecordMgr.h"
#include "game/battle/missions/BattleManager.h"
#include "game/battle/missions/FightStatusDataMgr.h"
#include "game/battle/missions/MissionBriefing.h"
#include "game/boot/Level2.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/hangar/Han.h"
#include "game/hangar/PlaneLevelRecordMgr.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/player/UserProfile.h"
#include "game/settings/LocalizeUtils.h"
#include "game/store/CostHelper.h"
#include "game/ui/pages/PageMgr.h"
#include "game/weapons/MissileRecordMgr.h"

using namespace engine;

void FirstHour::Live() {
    std::cout << "| minute | what he did | level | gold | diamonds | plane | won |\n|---|---|---|---|---|---|---|\n";
    Tell("logged in");
    while (!IsOver()) {
        Spend();
        _player->GoTo("MapUIPage", "MainPage", "Map");
        _player->Wait(3);
        Harvest();
        const MapBuilding_Common* enemy = ChooseEnemy();
        if (!enemy) throw Error("there is nobody left to fight");
        Attack(*enemy);
        _player->GoTo("MainPage", "MapUIPage", "Back");
    }
}

bool FirstHour::IsOver() const { return _player->Minutes() >= 60; }

void FirstHour::Tell(const Text& what) const {
    const UserProfile& profile = *UserProfile::Inst();
    const Text plane = PlaneRecordMgr::Inst()->CurrentPlane();
    std::cout << Format("| {0:F0} | {1} | {2} | {3} | {4} | {5}, level {6} | {7} of {8} |", _player->Minutes(), what,
                        profile.Level(), profile.Gold(), profile.Diamond(), plane,
                        PlaneLevelRecordMgr::Inst()->GetPlaneLevel(plane), _wins, _fights)
              << std::endl;
}

// In the hangar

void FirstHour::Spend() {
    BuyPlane();
    BuyMissiles();
    UpgradePlane();
    LearnTechnologies();
}

/// The dots below the plane lead to the others of its category.
void FirstHour::BuyPlane() {
    for (const PlaneEtcInfo* plane : PlaneEtcInfoMgr::Inst()->GetCurrentUnlockedAndDontOwnedPlane()) {
        if (!CostHelper::IsMoneyEnough(PlaneEtcInfoMgr::Inst()->GetPurchaseInfo(plane->ID).cost)) continue;
        const int before = UserProfile::Inst()->Gold();
        _player->Press("MainPage", ToText(plane->Category).Str());
        const auto& planes = Han::Inst()->GetDisplayPlanes(plane->Category);
        _player->PressItem("MainPage", "Dots", std::ranges::find(planes, plane->ID) - planes.begin());
        if (!_player->Press("MainPage", "Buy") || !_player->Press("PopPage_PlaneInfo", "Buy"))
            throw Error("he cannot buy " + plane->ID.Str());
        _player->Press("PopPage_PlaneInfo", "Close");
        return Tell(Format("bought {0} for {1}", plane->ID, before - UserProfile::Inst()->Gold()));
    }
}

void FirstHour::BuyMissiles() {
    constexpr int Few = 10;
    if (MissileRecordMgr::Inst()->GetAmountLeft("M2") >= Few) return;
    _player->Press("MainPage", "Missile");
    _player->Press("Main_Weapon", "Buy");
    const bool isBought = _player->Press("PopPage_BuyWeapon", "Buy");
    _player->Press("PopPage_BuyWeapon", "Close");
    _player->Press("Main_Weapon", "Back");
    if (isBought) Tell("bought missiles");
}

void FirstHour::UpgradePlane() {
    _player->Press("MainPage", "Lab");
    _player->Press("PopPage_Alteration", "Blueprints");
    int levels = 0;
    while (_player->Press("PopPage_BlueprintPage", "Ready")) {
        const int before = UserProfile::Inst()->Gold();
        _player->Press("PopPage_UpgradePlanePage", "Upgrade");
        _player->Press("PopPage_UpgradePlanePage", "Close");
        if (UserProfile::Inst()->Gold() == before) break;
        ++levels;
    }
    _player->Press("PopPage_Alteration", "Back");
    if (levels > 0) Tell("upgraded planes " + std::to_string(levels) + " times");
}

void FirstHour::LearnTechnologies() {
    constexpr int AtOnce = 3;
    _player->Press("MainPage", "Lab");
    _player->Press("PopPage_Alteration", "Tech");
    int learnt = 0;
    while (learnt < AtOnce && _player->Press("PopPage_TechPage", "Hint")) {
        const int before = UserProfile::Inst()->Gold();
        _player->Press("PopPage_TechUpgrade", "Learn");
        _player->Press("PopPage_TechUpgrade", "Close");
        if (UserProfile::Inst()->Gold() == before) break;
        ++learnt;
    }
    _player->Press("PopPage_Alteration", "Back");
    if (learnt > 0) Tell("learnt " + std::to_string(learnt) + " technologies");
}

// On the map

void FirstHour::Harvest() {
    for (const auto& building : std::vector(MapBuildingRecordMgr::Inst()->BuildingList())) {
        const auto* base = dynamic_cast<const MapBuilding_Boss*>(building.Get());
        if (!base || !base->IsCaptured()) continue;
        _player->PressOnMap(base->posId);
        if (_player->Press("MapDialog_Resource", "Collect")) Tell("harvested " + base->posId);
    }
}

/// The boss first, then those of the highest level.
const MapBuilding_Common* FirstHour::ChooseEnemy() const {
    const MapBuilding_Common* best = nullptr;
    for (const auto& building : MapBuildingRecordMgr::Inst()->BuildingList()) {
        const auto* enemy = dynamic_cast<const MapBuilding_Common*>(building.Get());
        const auto* boss = dynamic_cast<const MapBuilding_Boss*>(enemy);
        if (!enemy || (boss && (boss->IsCaptured() || _fights < _noBossUntil))) continue;
        if (boss) return boss;
        if (!best || enemy->matchLevel > best->matchLevel) best = enemy;
    }
    return best;
}

void FirstHour::Attack(const MapBuilding_Common& enemy) {
    const bool isBoss = enemy.GameMode == GameMode::Map_Boss;
    const Text name = Format("{0}, level {1}", MissionBriefing::GetName(enemy.GameMode, enemy.matchLevel), enemy.matchLevel);
    _player->PressOnMap(enemy.posId);
    if (!_player->Press("MapDialog_Common", "Attack")) throw Error("he cannot attack " + name.Str());
    _player->WaitFor("the end of " + name.Str(), [] { return BattleManager::Exist() && BattleManager::IsGameOver(); }, 10);
    const bool isWon = FightStatusDataMgr::Inst()->GameResult == GameResult::Win;
    ++_fights;
    _wins += isWon;
    if (isBoss && !isWon) _noBossUntil = _fights + 2;
    _player->WaitFor("the way back", [] { return Level2::IsOpen() && !BattleManager::Exist(); });
    _player->Wait(3);
    Tell((isWon ? "won: " : "lost: ") + name);
}
