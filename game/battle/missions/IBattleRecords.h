#pragma once

#include "engine/core/Shared.h"
#include "game/chests/BattleChest.h"
#include "game/common/Cost.h"
#include "game/config/GameMode.h"

/// What a battle's result changes at once, besides what the player earns: the records on his device, and
/// those that the server keeps of him.
class IBattleRecords : public engine::Shared {
public:
    // Who he is, before the battle.

    virtual int UserId() const = 0;
    virtual int Exp() const = 0;
    virtual bool IsVip() const = 0;
    /// Today, against others.
    virtual int DailyWins() const = 0;

    /// None when all slots are taken.
    virtual const BattleChest* AddChest(int league, int randomValue, std::string_view battleTag,
                                        int missionId) = 0;

    // The world map.

    virtual void ClearBase(const engine::Text& posId) = 0;
    /// The boss's base is the player's now. Answers what it will produce.
    virtual CostType WinBoss(const engine::Text& posId, int level) = 0;
    virtual void AddBossBox(const engine::Text& posId, int boxId, int league) = 0;

    /// Of an event against an enemy officer.
    virtual void CompleteStage(GameMode event) = 0;
};
