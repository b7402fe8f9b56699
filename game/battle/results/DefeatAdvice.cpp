/*
 * Adds up the damage the player takes during a battle and turns it into a list of hints. OnHit
 * fills the sums from messages, and Get weighs them together with the time, the free weapons and
 * what the player can still buy or improve. The order of the checks in Get is the order of the
 * hints.
 */
#include "game/battle/results/DefeatAdvice.h"

#include <algorithm>

#include "game/battle/missions/FightTimeMgr.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/net/Hit.h"
#include "game/battle/units/BattlefieldUnitsMgr.h"
#include "game/common/LanguageManager.h"
#include "game/common/Messenger.h"
#include "game/config/GameModeHelper.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/display/LocalizeUtils.h"
#include "game/equipment/EquipRecordMgr.h"
#include "game/hangar/PlaneLevelRecordMgr.h"
#include "game/hangar/TechRecordMgr.h"
#include "game/weapons/CannonRecordMgr.h"
#include "game/weapons/MissileRecordMgr.h"

using namespace engine;

namespace {

/// Whether nothing in the workshop makes the plane stronger.
bool HasEverything(const Text& plane) {
    // The value of none serves as the number of places, which holds only while it comes straight
    // after the real types, counted from 0.
    constexpr auto PlacesForEquipment = static_cast<size_t>(EquipmentType::none);
    return PlaneLevelRecordMgr::Inst()->IsLevelFull(plane) && TechRecordMgr::Inst()->IsFullTech(plane) &&
           EquipRecordMgr::Inst()->GetAllActiveEquipments(plane).size() == PlacesForEquipment;
}

/// Names the next plane that the player can buy, or else what makes his own one stronger; none when nothing
/// does.
Text AdvisePlane() {
    const PlaneEtcInfoMgr& catalogue = *PlaneEtcInfoMgr::Inst();
    const Text own = Photon::GameRoomMgr::ChosenPlane();
    const bool isOfficer = GameModeHelper::IsOfficerMode(Photon::GameRoomMgr::Inst()->GameMode);
    // In officer mode only planes of the same category as the player's own one count.
    const auto planes =
        isOfficer ? catalogue.GetPlaneList(catalogue.GetPlaneCategory(own)) : catalogue.GetPlaneList();
    const auto onSale = catalogue.GetCurrentUnlockedAndDontOwnedPlane();
    const auto isBetter = [&](const PlaneEtcInfo* plane) {
        const auto place = std::ranges::find(planes, plane->ID);
        // The place in the list is the rank: with the own plane at index 2, one at 4 is better and
        // one at 1 is not. If the own plane is not in the list, its search yields the end and no
        // plane is better.
        return place != planes.end() && place > std::ranges::find(planes, own);
    };
    const auto next = std::ranges::find_if(onSale, isBetter);
    if (next != onSale.end())
        return LanguageManager::GetValue("Advice_Plane", LocalizeUtils::GetPlaneFullName((*next)->ID));
    if (HasEverything(own)) return {};
    return LanguageManager::GetValue("Advice_Upgrade", LocalizeUtils::GetPlaneFullName(own));
}

}  // namespace

void DefeatAdvice::Construct() { Listen(MessengerName::MSG_UnitDecreaseHP, &DefeatAdvice::OnHit); }

void DefeatAdvice::OnHit(const RoomTable& table) {
    const UnitManager* player = BattlefieldUnitsMgr::Inst()->PlayerUnitManager;
    const Hit hit = Hit::Read(table);
    if (!player || hit.ActorNr != player->ActorNr) return;
    // A crash returns before the sums, so its damage does not lower the share of the missiles.
    if (hit.DamageSource == DamageSource::Terrain) {
        _hasCrashed = true;
        return;
    }
    _damage += hit.Damage;
    if (hit.DamageSource == DamageSource::Missile) _missileDamage += hit.Damage;
}

std::vector<Text> DefeatAdvice::Get() const {
    constexpr float Much = 0.4f;
    const bool hasFreeWeapon =
        MissileRecordMgr::Inst()->IsFreeWeaponActive() || CannonRecordMgr::Inst()->IsFreeWeaponActive();
    // Undercover one flies the mission's plane.
    const bool hasOwnPlane = Photon::GameRoomMgr::Inst()->GameMode != GameMode::Map_Spy;
    const Text plane = hasOwnPlane ? AdvisePlane() : Text();
    std::vector<Text> advice;
    const auto add = [&](bool isUseful, const char* key) {
        if (isUseful) advice.push_back(LanguageManager::GetValue(key));
    };
    add(_hasCrashed, "Advice_Ground");
    add(FightTimeMgr::Inst()->IsTimeOut(), "Advice_Time");
    // Missiles must have done more than 40 percent: 45 of 100 is enough, 40 is not, and neither is
    // 0 of 0. When there is no advice on planes this hint is added anyway, so the list is never
    // empty.
    add(_missileDamage > Much * _damage || plane.IsNone(), "Advice_Missile");
    add(hasFreeWeapon, "Advice_Ammunition");
    if (!plane.IsNone()) advice.push_back(plane);
    return advice;
}
