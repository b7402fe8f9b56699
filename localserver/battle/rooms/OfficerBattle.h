#pragma once

#include "game/activities/OfficerMissionCfgData.h"
#include "localserver/battle/rooms/BattleLeader.h"

/// Two players against an officer of the enemy. His squadron comes wave after wave, and he with the last one.
/// Each player has one life; who loses his plane has not won the stage, though the other may win it.
class OfficerBattle : public BattleLeader {
public:
    /// It is an error when the officer has no such stage for two.
    OfficerBattle(IBattleRoom& room, std::string playersFolder);

protected:
    int LivesOf(const Fighter&) const override { return 1; }
    void CheckEntry(const Fighter& fighter, const Players& players) const override;
    void OnPrepared() override;
    void OnFight(float seconds) override;
    bool IsDecided() const override { return false; }
    bool IsBeaten(Camp camp) const override;
    void CompleteScore(ClosingScore& score) const override;
    void Describe(Info& info) const override;

private:
    int CountEnemies() const;
    void SendWave(const AiWave& wave);
    void SendEnemy(PhotonUnitType kind, SpecificType type, int grade);

    const OfficerMissionLevelData& _stage;
    int _wave = 0;  // the one that has come last
    float _pause = 0;
};
