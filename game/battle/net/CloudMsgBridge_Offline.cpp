/*
 * Applies a hit to the local unit at once, lets it die if the hit was deadly, and broadcasts the
 * outcome.
 */
#include "game/battle/net/CloudMsgBridge_Offline.h"

#include "game/battle/net/Hit.h"
#include "game/battle/units/BattlefieldUnitsMgr.h"
#include "game/battle/units/UnitActionBase.h"
#include "game/common/Messenger.h"

using namespace engine;

void CloudMsgBridge_Offline::ApplyDamage(const RoomTable& table) {
    // The caller's table stays as it is; the outcome goes into this copy.
    RoomTable told = table;
    Hit hit = Hit::Read(table);
    const Ref<UnitManager> unit = BattlefieldUnitsMgr::Inst()->GetUnitManager(hit.ActorNr);
    // A missing or dead unit takes no damage and does not die twice, yet the hit is still
    // broadcast as it came.
    if (unit && unit->Action->IsAlive()) {
        unit->ApplyDamage(hit.AttackerActorNr, hit.Damage, hit.DamageSource);
        // Only known after the damage is applied, and written into the message below so that
        // listeners hear it.
        hit.Deadly = !unit->Action->IsAlive();
        if (*hit.Deadly) unit->Die();
        hit.WriteTo(told);
    }
    Messenger::Broadcast(MessengerName::MSG_UnitDecreaseHP, told);
}
