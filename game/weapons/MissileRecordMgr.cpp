/*
 * Gives the shared stock logic the values for missiles, with "M3" as the weapon of the tutorial,
 * and announces its changes as messages.
 */
#include "game/weapons/MissileRecordMgr.h"

#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/player/RecordNews.h"
#include "game/weapons/WeaponPropertyMgr.h"

using namespace engine;

MissileRecordMgr::MissileRecordMgr()
    : BaseWeanponRecordMgr({WeaponType::Missile, WeaponPropertyMgr::FreeMissile(), "M3", "Missile"}) {}

void MissileRecordMgr::BroadcastMsgAfterSwitch(const Text& code) const {
    Messenger::Broadcast(MessengerName::MSG_SwitchActiveWeapon);
    // This second message is for missiles alone and carries the code, so its listeners needn't ask
    // for it.
    Messenger::Broadcast(MessengerName::MSG_SwitchMissileInMenu, code);
}

void MissileRecordMgr::BroadcastMsgAfterAmountUpdate() const {
    RecordNews::Tell(MessengerName::MSG_MissileLeftAmountUpdate);
}
