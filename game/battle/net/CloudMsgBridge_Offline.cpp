#include "game/battle/net/CloudMsgBridge_Offline.h"

#include "game/battle/net/BattlefieldMgr.h"
#include "game/battle/net/CloudMsgKey.h"
#include "game/battle/units/BattlefieldUnitsMgr.h"
#include "game/common/Extensions.h"
#include "game/common/Messenger.h"

using namespace engine;

namespace {

/// Whether it was deadly.
bool Hurt(UnitManager* unit, const RoomTable& hit) {
    unit->ApplyDamage(Extensions::Get<int>(hit, CloudMsgKey::attackerActorNr),
                      Extensions::Get<float>(hit, CloudMsgKey::damage),
                      Extensions::Get<DamageSource>(hit, CloudMsgKey::damageSource));
    const bool isDeadly = !unit->Action->IsAlive();
    if (isDeadly) unit->Die();
    return isDeadly;
}

}  // namespace

void CloudMsgBridge_Offline::ApplyDamage(const RoomTable& hit) {
    RoomTable told = hit;
    const Ref<UnitManager> unit =
        BattlefieldUnitsMgr::Inst()->GetUnitManager(Extensions::Get<int>(hit, CloudMsgKey::actorNr));
    if (unit && unit->Action->IsAlive()) told[CloudMsgKey::deadly] = Hurt(unit, told);
    Messenger::Broadcast(MessengerName::MSG_UnitDecreaseHP, told);
}
