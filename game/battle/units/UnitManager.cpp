/*
 * Builds a unit from a room table and leads it through its lives. InitUnitManager reads who the
 * unit is, adds the action that fits its kind, and offline starts its life at once. Born, Revive
 * and Die then keep three things in step: the list of units on the battlefield, the action and the
 * keeper. The _isDie flag links them, as Die sets it and the next birth or revival clears it.
 */
#include "game/battle/units/UnitManager.h"

#include "game/battle/ground/AAGunAction.h"
#include "game/battle/ground/AAMissileAction.h"
#include "game/battle/ground/BalloonBombAction.h"
#include "game/battle/missions/MapLevelTables.h"
#include "game/battle/net/CloudMsgKey.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/net/RoomClient.h"
#include "game/battle/pilots/AIPlaneAction.h"
#include "game/battle/units/BattlefieldUnitsMgr.h"
#include "game/battle/units/PlayerPlaneAction.h"
#include "game/battle/units/PlayerPlaneHierarchyKeeper.h"
#include "game/battle/units/UnitActionBase.h"
#include "game/common/Extensions.h"

using namespace engine;
using Photon::GameRoomMgr;

namespace {

/// In a duel each life is another plane, so one after the first begins like a revival.
bool IsNextPlane(int livesLeft) {
    const auto* room = GameRoomMgr::Inst();
    if (room->GameMode != GameMode::Map_Duel) return false;
    const Map_DuelData* duel = Map_DuelDataMgr::Inst()->GetDuelData(room->MissionID);
    // With revivalTimes of 2, a unit with 3 lives left is on its first plane, while 2 or 1 means a
    // later one. Without data for the mission, each plane counts as the first.
    return duel && livesLeft <= duel->revivalTimes;
}

}  // namespace

void UnitManager::OnFilled() {
    // A keeper that is already set stays. InitUnitAction copies this reference, so it has to be
    // found before InitUnitManager runs.
    if (!Keeper) Keeper = Object()->Get<UnitHierarchyKeeper>();
}

void UnitManager::InitUnitManager(const RoomTable& parameters) {
    UnitType = Extensions::Get<::UnitType>(parameters, CloudMsgKey::unitType);
    SpecificType = Extensions::Get<::SpecificType>(parameters, CloudMsgKey::specificType);
    // The room's message for ground units lacks it.
    UnitFlag = Extensions::TryGet(parameters, CloudMsgKey::unitFlag, 0);
    ActorNr = Extensions::Get<int>(parameters, CloudMsgKey::actorNr);
    Camp = Extensions::Get<::Camp>(parameters, CloudMsgKey::camp);
    // AddAction chooses by UnitType and SpecificType, so both must have been read by now.
    Action = AddAction();
    // A kind without an action is neither born nor listed, and the methods that use Action must
    // not be called on it.
    if (!Action) return;
    Action->InitUnitAction(parameters, this);
    // LifeCount is valid only after InitUnitAction, which is why the choice comes last.
    if (GameRoomMgr::IsOfflineMode()) IsNextPlane(Action->LifeCount) ? Revive() : Born();
}

UnitActionBase* UnitManager::AddAction() {
    switch (UnitType) {
        case ::UnitType::PlayerPlane:
            return Object()->Add<PlayerPlaneAction>();
        case ::UnitType::RemotePlayerPlane:
            return Object()->Add<MirrorPlaneAction>();
        case ::UnitType::AIPlane:
            // Relies on the order of the enum: Planes, RobotPlanes and BossPlanes pass, and later
            // kinds get no action.
            return SpecificType <= ::SpecificType::BossPlanes ? Object()->Add<AIPlaneAction>() : nullptr;
        case ::UnitType::Etc:
            // Units of this type are told apart by SpecificType in the second switch.
            break;
        default:
            Log::Error("处理新单位类型: " + ToText(UnitType));
            return nullptr;
    }
    switch (SpecificType) {
        case ::SpecificType::BalloonBomb:
            return Object()->Add<BalloonBombAction>();
        case ::SpecificType::AAGun:
            return Object()->Add<AAGunAction>();
        case ::SpecificType::AAMissile:
            return Object()->Add<AAMissileAction>();
        case ::SpecificType::RadarUnit:
            return Object()->Add<RadarUnitAction>();
        case ::SpecificType::Pilotless:
            return Object()->Add<AIPlaneAction>();
        default:
            Log::Error("处理新单位详细类型: " + ToText(SpecificType));
            return nullptr;
    }
}

void UnitManager::ApplyDamage(int attackerActorNr, float damage, DamageSource damageSource) {
    Action->ApplyDamage(attackerActorNr, damage, damageSource);
}

void UnitManager::Born() {
    // Listed before the action broadcasts the birth, so listeners already find the unit in the
    // list.
    BattlefieldUnitsMgr::Inst()->AddToList(this);
    Action->Born();
    Keeper->Born(false);
    _isDie = false;
}

void UnitManager::Revive() {
    BattlefieldUnitsMgr::Inst()->AddToList(this);
    Action->Revive();
    Keeper->Born(true);
    _isDie = false;
}

void UnitManager::Die() {
    if (_isDie) return;
    // Set before anything is told, so a listener that calls Die again returns at once.
    _isDie = true;
    // Whoever hears of the death may end the battle, and with it this object.
    const Ref<UnitManager> held = this;
    // Taken off the list before the action broadcasts the death, so listeners no longer count it
    // there.
    if (BattlefieldUnitsMgr::Exist()) BattlefieldUnitsMgr::Inst()->RemoveUnit(this);
    Action->Die();
    if (Keeper) Keeper->Die();
}

bool UnitManager::IsMyself() const {
    // Offline the player's number is 1, and the room client is not asked.
    const int myself = GameRoomMgr::IsOfflineMode() ? 1 : Photon::RoomClient::Inst()->LocalPlayer()->ActorNr;
    return ActorNr == myself;
}
