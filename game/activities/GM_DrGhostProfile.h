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

    // The server uses these for its records, too. Times are in seconds on its clock.

    void CountAttack(double now = Now());
    /// Ends the battle that was counted last. False when there is none.
    bool EndAttack() { return std::exchange(isAttacking, false); }
    /// How many battles he has used that are not available again yet.
    int GetAttackTimes(double now = Now());
    int GetRestAttackTimes(double now = Now());
    /// Seconds until the next battle becomes available again.
    int CoolingTime();

private:
    static double Now();

    int boxLevel = -1;
    int maxWave = 0;
    int attackTimes = 0;
    bool isAttacking = false;
    double coolingStartTime = 0;  // of the server: from then on they come back
};
