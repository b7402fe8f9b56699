#pragma once

#include "game/config/DataMgrSingleton.h"

/// General rules: what opens when, prices and limits. utilArgs.xml changes what is written
/// here.
class UtilArgs : public DataMgrSingleton<UtilArgs> {
public:
    /// The share of its speed that a plane wins or loses when it dives or climbs.
    float GravityArg = 0.2f;

    // The energy that manoeuvres take, and speeding up in a second.
    int ClimboutConsumption = 20;
    int HoriRollConsumption = 20;
    int FlipFlopConsumption = 20;
    float SpeedUpConsumption = 3;

    int MapInitPosNum = 3;

    // The player's levels at which features open; ask GameFuncMgr.
    int UnlockChangeNameLimit = 1;
    int UnlockShopLimit = 2;
    int UnlockSocialLimit = 4;
    int UnlockLabLimit = 8;
    int UnlockDailyTaskLimit = 3;
    int Unlock1v1 = 2;
    int Unlock2v2 = 6;
    int Unlock4v4 = 10;
    int UnlockDrGhost = 3;
    // These open with medals.
    int UnlockColSato = 150;
    int UnlockLtGenVictor = 150;
    int UnlockLimitedTimeAct = 200;

    // How much of it a diamond stands in for when it is missing.
    float DM_Gold = 50;
    float DM_T1 = 2.5f;
    float DM_A1 = 2;
    float DM_A2 = 0.2f;
    float DM_A3 = 0.02f;
    float DM_B1 = 2;
    float DM_B2 = 0.2f;
    float DM_B3 = 0.02f;
    float DM_C1 = 2;
    float DM_C2 = 0.2f;
    float DM_C3 = 0.02f;
    float DM_D1 = 2;
    float DM_D2 = 0.2f;
    float DM_D3 = 0.02f;

    // Seconds of battles between players.
    int RoundTime1v1 = 150;
    int RoundTime2v2 = 180;
    int OverTimePvp = 60;

    // Teams. The first upgrade costs gold, all others diamonds.
    int CreateTeamGold = 1000;
    int UpgradeTeamGold = 10000;
    int UpgradeTeamDiamond = 500;
    int MaxTeamMembers = 30;
    int TeamMedalRequireLimit = 100000;
    int TeamBattleTimeoutInterval = 300;  // seconds that an invitation stands

    /// From this level on the player's own account cannot be started over on a new device.
    int AccountReplaceLevel = 6;

    // How many characters texts can have.
    int TeamNameCharacterLimit = 24;
    int TeamDescCharacterLimit = 114;
    int UserAliasCharacterLimit = 16;

    // Seconds after the end of an activity in which its rewards can still be collected.
    int CloseDefer_CPA = 0;
    int CloseDefer_LTA = 86400;
    int CloseDefer_ColSato = 86400;
    int CloseDefer_LeGenVictor = 86400;

protected:
    void LoadConfig() override;
};
