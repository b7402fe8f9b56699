/*
 * Gives the shared stock logic the values for cannons, with "C3" as the weapon of the tutorial,
 * and announces its changes as messages.
 */
#include "game/weapons/CannonRecordMgr.h"

#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/player/RecordNews.h"
#include "game/weapons/WeaponPropertyMgr.h"

using namespace engine;

CannonRecordMgr::CannonRecordMgr()
    : BaseWeanponRecordMgr({WeaponType::Cannon, WeaponPropertyMgr::FreeCannon(), "C3", "Cannon"}) {}

// The message carries no code, so a listener has to ask for the active weapon.
void CannonRecordMgr::BroadcastMsgAfterSwitch(const Text&) const {
    Messenger::Broadcast(MessengerName::MSG_SwitchActiveWeapon);
}

void CannonRecordMgr::BroadcastMsgAfterAmountUpdate() const {
    RecordNews::Tell(MessengerName::MSG_CannonLeftAmountUpdate);
}
