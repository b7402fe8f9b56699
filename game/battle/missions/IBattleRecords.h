#pragma once

#include "engine/core/Shared.h"
#include "game/chests/BattleChest.h"
#include "game/common/Cost.h"
#include "game/config/GameMode.h"

/// The records that a battle's result changes at once, besides what the player earns: those on his device, or
/// those that the server keeps of him.
class IBattleRecords : public engine::Shared {
public:
    // The player, as he was before the battle.

    virtual int UserId() const = 0;
    virtual int Exp() const = 0;
    virtual bool IsVip() const = 0;
    /// Today's victories against others.
    virtual int DailyWins() const = 0;

    /// Puts a chest into a free slot; none when all slots are taken.
    virtual const BattleChest* AddChest(int league, int randomValue, std::string_view battleTag,
                                        int missionId) = 0;

    // Changes of the world map.

    virtual void ClearBase(const engine::Text& posId) = 0;
    /// Gives the boss's base to the player. Answers what it will produce.
    virtual CostType WinBoss(const engine::Text& posId, int level) = 0;
    virtual void AddBossBox(const engine::Text& posId, int boxId, int league) = 0;

    /// Completes a stage of an event against an enemy officer.
    virtual void CompleteStage(GameMode event) = 0;
};
