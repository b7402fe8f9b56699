#pragma once

/// Knows which features are open to the player.
class GameFuncMgr {
public:
    // The levels at which features open.
    static int ChangeNameLimit();
    static int ShopLimit();
    static int LabLimit();
    static int Pvp1Limit();
    static int Pvp2Limit();
    static int Pvp4Limit();
    static int SocialLimit();
    static int DailyTaskLimit();

    // All of these are false until the server has told the player's level.
    static bool IsChangeNameOpened();  // for scripts
    static bool IsShopOpened();
    static bool IsLabOpened();
    static bool IsPvp1Opened();
    static bool IsPvp2Opened();
    static bool IsPvp4Opened();
    static bool IsSocialOpened();
    static bool IsDailyTaskOpend();
    static bool IsUnlockDrGhost();

    // These open with medals, and stay open when the medals are lost.
    static bool IsUnlockColSato();
    static bool IsUnlockLtGenVictor();
    static bool IsUnlockLimitedTimeAct();
};
