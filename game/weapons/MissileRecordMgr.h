/*
 * Joins the shared stock logic with the player's records for missiles, supplying the messages that
 * the base sends through its virtual methods.
 */
#pragma once

#include "game/player/PlayerRecord.h"
#include "game/weapons/BaseWeanponRecordMgr.h"

/// The player's stock of missiles.
class MissileRecordMgr : public PlayerRecord<MissileRecordMgr, BaseWeanponRecordMgr>,
                         public BaseWeanponRecordMgr {
public:
    MissileRecordMgr();

protected:
    void BroadcastMsgAfterSwitch(const engine::Text& code) const override;
    // Runs after loading, after a purchase and after a battle has been settled.
    void BroadcastMsgAfterAmountUpdate() const override;
};
