#pragma once

#include "game/config/DataMgrSingleton.h"

/// General rules: when features open, prices and limits. utilArgs.xml can change the defaults here.
class UtilArgs : public DataMgrSingleton<UtilArgs> {
public:
    /// The share of its speed that a plane gains in a dive, or loses in a climb.
    float GravityArg = 0.2f;

    // The energy for each manoeuvre, and for each second of the boost.
    int ClimboutConsumption = 20;
    int HoriRollConsumption = 20;
    int FlipFlopConsumption = 20;
    float SpeedUpConsumption = 3;

    int MapInitPosNum = 3;

    // The player's levels at which features open. GameFuncMgr tells whether they are open.
    int UnlockChangeNameLimit = 1;
    int UnlockShopLimit = 2;
    int UnlockSocialLimit = 4;
    int UnlockLabLimit = 8;
    int UnlockDailyTaskLimit = 3;
    int Unlock1v1 = 2;
    int Unlock2v2 = 6;
    int Unlock4v4 = 10;
    int UnlockDrGhost = 3;
    // The medals with which these features open.
    int UnlockColSato = 150;
    int UnlockLtGenVictor = 150;
    int UnlockLimitedTimeAct = 200;

    // How much of each resource one diamond replaces.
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

    // The durations of battles between players, in seconds.
    int RoundTime1v1 = 150;
    int RoundTime2v2 = 180;
    int OverTimePvp = 60;

    // For teams. The first upgrade costs gold, all others diamonds.
    int CreateTeamGold = 1000;
    int UpgradeTeamGold = 10000;
    int UpgradeTeamDiamond = 500;
    int MaxTeamMembers = 30;
    int TeamMedalRequireLimit = 6000;
    int TeamBattleTimeoutInterval = 300;  // seconds for which an invitation is valid

    /// From this level on a player can't begin again under his account on a new device.
    int AccountReplaceLevel = 6;

    // The longest texts that players can enter, in characters.
    int TeamNameCharacterLimit = 24;
    int TeamDescCharacterLimit = 114;
    int UserAliasCharacterLimit = 16;

    // For how many seconds after an activity's end its rewards can be collected.
    int CloseDefer_CPA = 0;
    int CloseDefer_LTA = 86400;
    int CloseDefer_ColSato = 86400;
    int CloseDefer_LeGenVictor = 86400;

protected:
    void LoadConfig() override;
};
