#pragma once

#include "game/player/PlayerRecord.h"

/// A team's weekly chest, for which its members shoot down planes of other players. There is none yet.
class TeamPvpBonusRecordMgr : public PlayerRecord<TeamPvpBonusRecordMgr> {
public:
    bool IsPlayerCanParticipate() const { return false; }
    /// Today's kills that count for the chest.
    int GetKillsThisDay() const { return 0; }
    void AddKillsThisDay(int kills) {}
    /// Reads what the description of the player's team says of the chest.
    void LoadPvpBonusFieldInTeamTable(const engine::Text& json) {}
};
