#pragma once

#include "game/common/RecordFields.h"

/// The player's battles against Doctor Ghost: a few at a time, which come back one by one, and the chest that
/// he has earned with them.
class GM_DrGhostProfile {
public:
    void Fields(RecordFields& record);

    /// The best wave that he has passed.
    int MaxWave() const { return maxWave; }

    bool HasBox() const { return boxLevel >= 0; }
    int GetBoxLevel() const { return boxLevel; }
    /// What kind of chest it is.
    int GetBoxId() const;
    void ReceiveDrGhostBox();
    bool NeedRemindReceive() const;
    /// The chest grows with the best wave since the last one.
    void CountWave(int wave, int chestLevel);
    void TakeBox() { boxLevel = -1; }

    /// Uses one of his battles; whether there is one is up to who begins it.
    void RecordAttack();
    /// The battles come back from this time on.
    void CountAttack(double coolingStart);
    /// Those that have not come back yet.
    int GetAttackTimes();
    int GetRestAttackTimes();
    /// Seconds until the next one comes back.
    int CoolingTime();

private:
    int boxLevel = -1;
    int maxWave = 0;
    int attackTimes = 0;
    double coolingStartTime = 0;  // of the server: from then on they come back
};
