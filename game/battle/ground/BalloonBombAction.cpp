/*
 * Turns a touch between a balloon and an enemy unit into two hits, sent through the message
 * bridge: one on the unit, one on the balloon itself.
 */
#include "game/battle/ground/BalloonBombAction.h"

#include "game/battle/combat/ExplosionManager.h"
#include "game/battle/net/CloudContainer.h"
#include "game/battle/net/Hit.h"
#include "game/battle/net/Unit.h"
#include "game/battle/units/UnitHierarchyKeeper.h"
#include "game/battle/units/UnitProperty.h"

using namespace engine;

void BalloonBombAction::OnTriggerEnter(const Contact& other) {
    const Ref<::UnitManager> unit = other.root ? other.root->Get<::UnitManager>() : nullptr;
    // Of the clients that see the touch, only one where IsDrivenHere holds for the unit goes on,
    // so the others don't report it too.
    if (!unit || unit->Camp == Camp || !IsAlive() || !Photon::Unit::IsDrivenHere(unit->ActorNr)) return;
    if (unit->IsMyself()) ExplosionManager::MissileExplosionShort(unit->Keeper->Model);
    Hurt(unit, dynamic_cast<BalloonBombProperty&>(*UnitProperty).Damage, DamageSource::Bomb, ActorNr);
    // Damage equal to all the HP left destroys the balloon, and names the unit as attacker.
    Hurt(UnitManager, HP, DamageSource::Plane, unit->ActorNr);
}

void BalloonBombAction::Hurt(const ::UnitManager* unit, float damage, DamageSource source,
                             int attackerActorNr) const {
    Hit hit = Hit::On(*unit);
    hit.DamageSource = source;
    hit.Damage = damage;
    hit.AttackerActorNr = attackerActorNr;
    hit.Grade = GetGrade();
    Game::CloudContainer().MsgBridge().ApplyDamage(hit.Table());
}
