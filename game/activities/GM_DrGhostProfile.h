#pragma once

#include "game/common/RecordFields.h"

/// The player's battles against Doctor Ghost: he has a few, which become available again one by one, and the
/// chest that he has earned with them.
class GM_DrGhostProfile {
public:
    void Fields(RecordFields& record);

    /// The highest wave that the player has passed.
    int MaxWave() const { return maxWave; }

    bool HasBox() const { return boxLevel >= 0; }
    int GetBoxLevel() const { return boxLevel; }
    /// The kind of the chest that he has earned.
    int GetBoxId() const;
    void ReceiveDrGhostBox();
    bool NeedRemindReceive() const;
    /// Notes a wave that was passed. The chest grows with the highest one since the last chest.
    void CountWave(int wave, int chestLevel);
    void TakeBox() { boxLevel = -1; }

    /// Uses one of his battles. The caller has to know that there is one.
    void RecordAttack();
    /// Counts a used battle. Used battles become available again from this time on, one by one.
    void CountAttack(double coolingStart);
    /// How many battles he has used that are not available again yet.
    int GetAttackTimes();
    int GetRestAttackTimes();
    /// Seconds until the next battle becomes available again.
    int CoolingTime();

private:
    int boxLevel = -1;
    int maxWave = 0;
    int attackTimes = 0;
    double coolingStartTime = 0;  // of the server: from then on they come back
};
