#pragma once

#include "game/battle/missions/IBattleRecords.h"

/// Changes the records on the device, so that the player sees what he has won before the server answers.
class DeviceBattleRecords : public IBattleRecords {
public:
    int UserId() const override;
    int Exp() const override;
    bool IsVip() const override;
    int DailyWins() const override;
    const BattleChest* AddChest(int league, int randomValue, std::string_view battleTag,
                                int missionId) override;
    void ClearBase(const engine::Text& posId) override;
    CostType WinBoss(const engine::Text& posId, int level) override;
    void AddBossBox(const engine::Text& posId, int boxId, int league) override;
    void CompleteStage(GameMode event) override;
};
