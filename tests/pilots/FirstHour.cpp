/*
 * Plays the first hour by pressing the buttons of the game and prints a table of it. Each round
 * spends money in the hangar, goes to the map, collects what lies there, fights one enemy and
 * returns. Decisions come from the game's records, and the presses carry them out; whether a
 * purchase worked is mostly read from the records again. The steps collect their deeds in one
 * list, which Tell prints as a line and empties.
 */
#include "tests/pilots/FirstHour.h"

#include <iostream>

#include "engine/data/Format.h"
#include "engine/data/Texts.h"
#include "engine/scene/Scenes.h"
#include "game/basemap/MapBuildingRecordMgr.h"
#include "game/basemap/UGUIMapBuilding_Resource.h"
#include "game/basemap/UGUIRndBonusPkg.h"
#include "game/battle/missions/BattleManager.h"
#include "game/battle/missions/FightStatusDataMgr.h"
#include "game/battle/missions/MissionBriefing.h"
#include "game/boot/Level2.h"
#include "game/chests/RndBonusPkgCfgMgr.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/hangar/Han.h"
#include "game/hangar/PlaneLevelRecordMgr.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/player/UserProfile.h"
#include "game/settings/LocalizeUtils.h"
#include "game/store/CostHelper.h"
#include "game/ui/pages/PageMgr.h"
#include "game/weapons/WeaponRecordHelper.h"

using namespace engine;

namespace {

/// None for what the map does not show.
const SceneObject* PlaceOf(const MapBuilding& building) {
    // The objects on the map are found by the building's posId, under the object UIMapBuildingMgr.
    return PageMgr::MapCanvas()->Find("UIMapBuildingMgr/" + building.posId.Str());
}

}  // namespace

void FirstHour::Live() {
    std::cout << "| minute | what he did | level | gold | diamonds | plane | won "
                 "|\n|---|---|---|---|---|---|---|\n";
    // Tell is silent without deeds, so this first one makes it print what he has at the beginning.
    _deeds = {"logged in"};
    Tell();
    // Checked only between rounds, so a battle begun before minute 60 is still finished and told.
    while (!IsOver()) {
        Spend();
        _player->GoTo("MapUIPage", "MainPage", "Map");
        _player->Wait(3);
        PickUpPackages();
        Harvest();
        const MapBuilding_Common* enemy = ChooseEnemy();
        if (!enemy) throw Error("there is nobody left to fight");
        Attack(*enemy);
        _player->GoTo("MainPage", "MapUIPage", "Back");
    }
}

bool FirstHour::IsOver() const { return _player->Minutes() >= 60; }

void FirstHour::Tell() {
    // Called after the errands in the hangar and after each battle. Packages and harvests
    // therefore appear in the line of the battle that follows them.
    if (_deeds.empty()) return;
    const UserProfile& profile = *UserProfile::Inst();
    const Text plane = PlaneRecordMgr::Inst()->CurrentPlane();
    std::cout << Format("| {0:F0} | {1} | {2} | {3} | {4} | {5}, level {6} | {7} of {8} |",
                        _player->Minutes(), Join(_deeds, "; "), profile.Level(), profile.Gold(),
                        profile.Diamond(), plane, PlaneLevelRecordMgr::Inst()->GetPlaneLevel(plane), _wins,
                        _fights)
              << std::endl;
    _deeds.clear();
}

// In the hangar

void FirstHour::Spend() {
    // The order decides who gets the money first: a new plane, then missiles and cannon, and only
    // then upgrades and technologies.
    BuyPlane();
    Arm("Missile", "M2", 10);
    Arm("Cannon", "C2", 300);
    UpgradePlane();
    LearnTechnologies();
    Tell();
}

/// The dots below the plane lead to the others of its category.
void FirstHour::BuyPlane() {
    // Buys at most one plane in a visit, the first in the manager's order that he can pay, not the
    // cheapest or the best.
    for (const PlaneEtcInfo* plane : PlaneEtcInfoMgr::Inst()->GetCurrentUnlockedAndDontOwnedPlane()) {
        if (!CostHelper::IsMoneyEnough(PlaneEtcInfoMgr::Inst()->GetPurchaseInfo(plane->ID).cost)) continue;
        const int before = UserProfile::Inst()->Gold();
        _player->Press("MainPage", ToText(plane->Category).Str());
        const auto& planes = Han::Inst()->GetDisplayPlanes(plane->Category);
        // The position among the displayed planes is the number of the dot to press, so the plane
        // must be one of them.
        _player->PressItem("MainPage", "Dots", std::ranges::find(planes, plane->ID) - planes.begin());
        if (!_player->Press("MainPage", "Buy") || !_player->Press("PopPage_PlaneInfo", "Buy"))
            throw Error("he cannot buy " + plane->ID.Str());
        _player->Press("PopPage_PlaneInfo", "Close");
        // The price is what is missing in gold: 5000 before and 3800 after give 1200. A price in
        // diamonds would show as 0.
        _deeds.push_back(Format("bought {0} for {1}", plane->ID, before - UserProfile::Inst()->Gold()));
        return;
    }
}

/// With the cheapest that is better than the free one, and never with few.
void FirstHour::Arm(const char* slot, const Text& weapon, int few) {
    // With a limit of 10, nine missiles are few and ten are not. If he has enough but another
    // weapon is active, he takes this one without buying.
    const bool hasFew = WeaponRecordHelper::GetAmountLeft(weapon) < few;
    if (!hasFew && WeaponRecordHelper::IsWeaponActive(weapon)) return;
    _player->Press("MainPage", slot);
    if (hasFew) {
        _player->Press("Main_Weapon", "Buy");
        _player->Press("PopPage_BuyWeapon", "Buy");
        _player->Press("PopPage_BuyWeapon", "Close");
    } else {
        _player->Press("Main_Weapon", "Take");
    }
    _player->Press("Main_Weapon", "Back");
    // The presses above are not checked, so the records decide. The deed is told only if he now
    // has enough and the weapon is active; a purchase that failed stays out of the table, and the
    // next visit tries again.
    if (WeaponRecordHelper::GetAmountLeft(weapon) >= few && WeaponRecordHelper::IsWeaponActive(weapon))
        _deeds.push_back((hasFew ? "bought " : "took ") + weapon);
}

void FirstHour::UpgradePlane() {
    _player->Press("MainPage", "Lab");
    _player->Press("PopPage_Alteration", "Blueprints");
    int levels = 0;
    // Ends when there is no Ready left to press. There is no other limit, so one visit may bring
    // several levels.
    while (_player->Press("PopPage_BlueprintPage", "Ready")) {
        const int before = UserProfile::Inst()->Gold();
        _player->Press("PopPage_UpgradePlanePage", "Upgrade");
        _player->Press("PopPage_UpgradePlanePage", "Close");
        // Unchanged gold means that nothing was bought, for example because he has too little.
        // Without this, the loop could press the same button for ever.
        if (UserProfile::Inst()->Gold() == before) break;
        ++levels;
    }
    _player->Press("PopPage_Alteration", "Back");
    if (levels > 0) _deeds.push_back(Format("upgrades: {0}", levels));
}

void FirstHour::LearnTechnologies() {
    // For one visit only, as the count begins anew each time. As with the upgrades, unchanged gold
    // ends the loop early.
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
    if (learnt > 0) _deeds.push_back(Format("technologies: {0}", learnt));
}

// On the map

void FirstHour::PickUpPackages() {
    int taken = 0;
    // Each turn searches the scene anew, since the package just pressed should be gone. The limit
    // ends the loop even if one stays.
    for (; taken < RndBonusPkgCfgMgr::Inst()->LimitCnt(); ++taken) {
        const auto* package = Scenes::Find<UGUIRndBonusPkg>();
        if (!package) break;
        _player->PressOnMap(*package->Object());
    }
    if (taken > 0) _deeds.push_back(Format("packages: {0}", taken));
}

/// Where a sign asks for it.
void FirstHour::Harvest() {
    int bases = 0;
    // Goes through a copy, so that the loop stays valid if a press changes the manager's list.
    for (const auto& building : std::vector(MapBuildingRecordMgr::Inst()->BuildingList())) {
        const SceneObject* place = PlaceOf(*building);
        const auto* base = place ? place->Get<UGUIMapBuilding_Resource>() : nullptr;
        // Passes over buildings that the map does not show, those without resources, and those
        // with nothing to collect yet.
        if (!base || !base->IsShowPrompt) continue;
        _player->PressOnMap(*place);
        ++bases;
    }
    if (bases > 0) _deeds.push_back(Format("harvests: {0}", bases));
}

/// The boss first, then those of the highest level.
const MapBuilding_Common* FirstHour::ChooseEnemy() const {
    const MapBuilding_Common* best = nullptr;
    for (const auto& building : MapBuildingRecordMgr::Inst()->BuildingList()) {
        const auto* enemy = dynamic_cast<const MapBuilding_Common*>(building.Get());
        const auto* boss = dynamic_cast<const MapBuilding_Boss*>(enemy);
        // A boss is left out once captured, and for a while after a defeat. If nobody else remains
        // meanwhile, the result is null and Live gives up with an error.
        if (!enemy || (boss && (boss->IsCaptured() || _fights < _noBossUntil))) continue;
        if (boss) return boss;
        // Among equals the first stays: of the levels 3, 5 and 5 it is the first 5.
        if (!best || enemy->matchLevel > best->matchLevel) best = enemy;
    }
    return best;
}

void FirstHour::Attack(const MapBuilding_Common& enemy) {
    // This and the name are read before the battle. Afterwards the enemy is not looked at again,
    // so it does not matter what the battle has changed in its record.
    const bool isBoss = enemy.GameMode == GameMode::Map_Boss;
    const Text name = Format("{0}, level {1}", MissionBriefing::GetName(enemy.GameMode, enemy.matchLevel),
                             enemy.matchLevel);
    _player->PressOnMap(*PlaceOf(enemy));
    if (!_player->Press("MapDialog_Common", "Attack")) throw Error("he cannot attack " + name.Str());
    _player->WaitFor(
        "the end of " + name.Str(), [] { return BattleManager::Exist() && BattleManager::IsGameOver(); }, 10);
    const bool isWon = FightStatusDataMgr::Inst()->GameResult == GameResult::Win;
    ++_fights;
    _wins += isWon;
    // This fight is already counted. If the boss wins the fifth, he is left alone until seven are
    // over, so the sixth and seventh go to others.
    if (isBoss && !isWon) _noBossUntil = _fights + 2;
    // The end of the battle is not yet the way back: the level must be open and the battle gone
    // before he can press anything on the map again.
    _player->WaitFor("the way back", [] { return Level2::IsOpen() && !BattleManager::Exist(); });
    _player->Wait(3);
    _deeds.push_back((isWon ? "won: " : "lost: ") + name);
    Tell();
}
