/*
 * Joins the shared stock logic with the player's records for cannons; the base decides when
 * something has changed, and the overrides decide which message tells it.
 */
#pragma once

#include "game/player/PlayerRecord.h"
#include "game/weapons/BaseWeanponRecordMgr.h"

/// The player's stock of shells for cannons.
class CannonRecordMgr : public PlayerRecord<CannonRecordMgr, BaseWeanponRecordMgr>,
                        public BaseWeanponRecordMgr {
public:
    CannonRecordMgr();

protected:
    // SwitchWeapon calls this after storing the choice.
    void BroadcastMsgAfterSwitch(const engine::Text& code) const override;
    void BroadcastMsgAfterAmountUpdate() const override;
};
