/*
 * Notices in three ways that a plane has met land or sea: by contact, by a line from its last
 * position, and by a lowest height. Each way leads to `ApplyDamage`, which shows the impact and
 * sends a deadly hit on the plane itself. Online it also caches the message and calls `Die` here;
 * offline it only sends the hit.
 */
#include "game/battle/combat/FighterOnTrigger.h"

#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Time.h"
#include "game/battle/combat/ExplosionManager.h"
#include "game/battle/net/BattlefieldMgr.h"
#include "game/battle/net/CachedEventMgr.h"
#include "game/battle/net/CloudContainer.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/net/Hit.h"
#include "game/battle/net/PlaneEventCode.h"
#include "game/battle/units/UnitActionBase.h"
#include "game/battle/units/UnitHierarchyKeeper.h"
#include "game/common/LayerMgr.h"

using namespace engine;

namespace {

/// Some terrains have land below the sea's height.
float LowestHeight(TerrainName terrain) {
    return terrain == TerrainName::HM || terrain == TerrainName::MsoTest ? -225.0f : 0.0f;
}

}  // namespace

void FighterOnTrigger::OnCreated() {
    _minY = LowestHeight(Photon::GameRoomMgr::Inst()->TerrainName);
    _unitManager = Object()->GetInParents<UnitManager>();
}

void FighterOnTrigger::Update() {
    const bool passedThrough = AntiPenetration && RaycastCheck();
    if (passedThrough || Object()->Position().y < _minY) ApplyDamage();
}

/// Whether the plane has passed through land or sea since the last frame.
bool FighterOnTrigger::RaycastCheck() {
    // Stores the new position and takes the old one in a single step. Zero means that there is no
    // old one; `OnDisabled` sets it, so that a plane that appears elsewhere draws no line across
    // the map from its last place.
    const Vector3 from = std::exchange(_lastPosition, Object()->Position());
    return from != Vector3::Zero && Physics::Line(from, _lastPosition, LayerMgr::Ground());
}

void FighterOnTrigger::OnContactEnter(const Contact& other) {
    const bool isWater = other.layer == LayerMgr::Layer_Water();
    if (isWater || other.layer == LayerMgr::Layer_Terrain()) ApplyDamage();
}

/// Shows what the plane throws up where it falls.
void FighterOnTrigger::HitGround() const {
    const Vector3 position = Object()->Position();
    // The line starts 30 above the plane because it may already be below the surface when the
    // crash is noticed.
    const auto ground =
        Physics::Line(position + 30 * Vector3::Up, position - 10 * Vector3::Up, LayerMgr::Ground());
    if (!ground) return;
    constexpr float FireHeight = 8;
    const bool isSea = ground->collider->Object()->Layer() == LayerMgr::Layer_Water();
    isSea ? ExplosionManager::MissileToWaterExplosion(ground->point)
          : ExplosionManager::GroundUnitExplosion(ground->point + FireHeight * Vector3::Up);
}

void FighterOnTrigger::ApplyDamage() {
    constexpr float Deadly = 2147483648;
    // Several of the checks can fire for the same crash; a plane that is no longer alive is not
    // reported again.
    if (!_unitManager || !_unitManager->Action->IsAlive()) return;
    HitGround();
    const int actorNr = _unitManager->ActorNr;
    const bool isOnline = !Photon::GameRoomMgr::IsOfflineMode();
    Hit crash = Hit::On(*_unitManager);
    crash.DamageSource = DamageSource::Terrain;
    crash.Damage = Deadly;
    // Only online is there a room record to take the count of deaths from.
    if (const auto* known = isOnline ? Photon::BattlefieldMgr::Inst()->GetUnit(actorNr) : nullptr)
        crash.DieCount = known->DieCount;
    // The message and its cached copy carry the same number, and each crash gets a new one.
    crash.UniqueIndex = ++_uniqIndex;
    crash.NeedResponse = true;
    Game::CloudContainer().MsgBridge().ApplyDamage(crash.WriteTo(_applyDamageParameters));
    if (!isOnline) return;
    // Comes after `WriteTo`, which has just filled the table that is cached here.
    CachedEventMgr::Inst()->Cache(actorNr, Photon::PlaneEventCode::ApplyDamage, _uniqIndex,
                                  _applyDamageParameters);
    _unitManager->Die();
}
