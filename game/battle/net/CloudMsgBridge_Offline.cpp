#include "game/battle/net/CloudMsgBridge_Offline.h"

#include "game/battle/net/BattlefieldMgr.h"
#include "game/common/Messenger.h"

void CloudMsgBridge_Offline::ApplyDamage(const RoomTable& hit) {
    Messenger::Broadcast(MessengerName::MSG_UnitDecreaseHP, hit);
}
