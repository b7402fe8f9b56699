#pragma once

#include "engine/data/Json.h"

/// The player's battles against Doctor Ghost: he has a few, which become available again one by one, and the
/// chest that he has earned with them.
class GM_DrGhostProfile {
public:
    void LoadProfile(const engine::Json& record);

    /// The highest wave that the player has passed.
    int MaxWave() const { return maxWave; }

    bool HasBox() const { return boxLevel >= 0; }
    int GetBoxLevel() const { return boxLevel; }
    /// The kind of the chest that he has earned.
    int GetBoxId() const;
    void ReceiveDrGhostBox();
    bool NeedRemindReceive() const;

    /// Uses one of his battles. The caller has to know that there is one.
    void RecordAttack();
    /// How many battles he has used that are not available again yet.
    int GetAttackTimes();
    int GetRestAttackTimes();
    /// the server's time from which on used battles become available again
    int CoolingTime();

private:
    int boxLevel = -1;
    int maxWave = 0;
    int attackTimes = 0;
    double coolingStartTime = 0;  // of the server: from then on they come back
};
