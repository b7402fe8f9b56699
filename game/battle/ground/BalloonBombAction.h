#pragma once

#include "engine/physics/Contact.h"
#include "game/battle/ground/GroundUnitAction.h"

/// A balloon bomb floats, and explodes when an enemy touches it.
class BalloonBombAction : public GroundUnitAction {
public:
    void OnTriggerEnter(const engine::Contact& other) override;

private:
    void Hurt(const ::UnitManager* unit, float damage, DamageSource source, int attackerActorNr) const;
};
