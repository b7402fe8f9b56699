#pragma once

#include "engine/core/OrderedMap.h"
#include "game/equipment/PremiumPeriod.h"
#include "game/equipment/PremiumSnapshot.h"
#include "game/player/PlayerRecord.h"

/// The player's boosts.
class PremiumRecordMgr : public PlayerRecord<PremiumRecordMgr> {
public:
    /// {"3": "86400@1551700000"}: by the ids of the offers. One that cannot be read is an error; those before
    /// it are kept.
    void LoadPremiumRecord(const engine::Text& json);

    /// In seconds.
    float GetTimeLeft(PremiumType type) const;
    bool IsActive(PremiumType type) const { return GetTimeLeft(type) > 0; }
    /// It runs at once, or longer. The price has been paid.
    void PurchasePremium(int id);

    /// A battle begins.
    const PremiumSnapshot& TakeSnapshoot();
    /// Those of the last battle that began.
    const PremiumSnapshot& Snapshot();

private:
    engine::OrderedMap<PremiumType, PremiumPeriod> _periods;
    PremiumSnapshot _snapshot;
    bool _isSnapshotTaken = false;
};
