#pragma once

#include "game/player/PlayerRecord.h"
#include "game/weapons/BaseWeanponRecordMgr.h"

/// The shells for the player's cannons.
class CannonRecordMgr : public PlayerRecord<CannonRecordMgr>, public BaseWeanponRecordMgr {
public:
    CannonRecordMgr();

protected:
    void BroadcastMsgAfterSwitch(const engine::Text& code) const override;
    void BroadcastMsgAfterAmountUpdate() const override;
};
