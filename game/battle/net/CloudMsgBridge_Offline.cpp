#include "game/battle/net/CloudMsgBridge_Offline.h"

#include "game/battle/net/BattlefieldMgr.h"
#include "game/battle/net/CloudMsgKey.h"
#include "game/battle/units/BattlefieldUnitsMgr.h"
#include "game/battle/units/UnitActionBase.h"
#include "game/common/Extensions.h"
#include "game/common/Messenger.h"

using namespace engine;

void CloudMsgBridge_Offline::ApplyDamage(const RoomTable& hit) {
    RoomTable told = hit;
    const int actorNr = Extensions::Get<int>(hit, CloudMsgKey::actorNr);
    const Ref<UnitManager> unit = BattlefieldUnitsMgr::Inst()->GetUnitManager(actorNr);
    if (unit && unit->Action->IsAlive()) {
        unit->ApplyDamage(Extensions::Get<int>(hit, CloudMsgKey::attackerActorNr),
                          Extensions::Get<float>(hit, CloudMsgKey::damage),
                          Extensions::Get<DamageSource>(hit, CloudMsgKey::damageSource));
        const bool isDeadly = !unit->Action->IsAlive();
        if (isDeadly) unit->Die();
        told[CloudMsgKey::deadly] = isDeadly;
    }
    Messenger::Broadcast(MessengerName::MSG_UnitDecreaseHP, told);
}
