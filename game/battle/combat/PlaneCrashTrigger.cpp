/*
 * Passes a contact on to the FighterOnTrigger found through the parents of the object that
 * entered; objects without one are ignored.
 */
#include "game/battle/combat/PlaneCrashTrigger.h"

#include "engine/physics/Contact.h"
#include "game/battle/combat/FighterOnTrigger.h"

void PlaneCrashTrigger::OnTriggerEnter(const engine::Contact& other) {
    if (auto* fighter = other.object->GetInParents<FighterOnTrigger>()) fighter->ApplyDamage();
}
