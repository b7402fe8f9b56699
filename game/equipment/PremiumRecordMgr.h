#pragma once

#include "engine/core/OrderedMap.h"
#include "game/equipment/PremiumPeriod.h"
#include "game/equipment/PremiumSnapshot.h"
#include "game/player/PlayerRecord.h"

/// The player's boosts.
class PremiumRecordMgr : public PlayerRecord<PremiumRecordMgr> {
public:
    /// Reads a record such as {"3": "86400@1551700000"}, whose keys are the ids of the offers. An unreadable
    /// one is an error; those before it are kept.
    void LoadPremiumRecord(const engine::Text& json);

    /// The seconds until the boost ends.
    float GetTimeLeft(PremiumType type) const;
    bool IsActive(PremiumType type) const { return GetTimeLeft(type) > 0; }
    /// Starts a boost, or makes it longer. The caller has collected the price.
    void PurchasePremium(int id);

    /// Notes the active boosts at the beginning of a battle.
    const PremiumSnapshot& TakeSnapshoot();
    /// The boosts that were active when the last battle began.
    const PremiumSnapshot& Snapshot();

private:
    engine::OrderedMap<PremiumType, PremiumPeriod> _periods;
    PremiumSnapshot _snapshot;
    bool _isSnapshotTaken = false;
};
