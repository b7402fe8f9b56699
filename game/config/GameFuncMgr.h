#pragma once

/// The player's levels at which features open.
class GameFuncMgr {
public:
    static int ShopLimit() { return 2; }
    static int SocialLimit() { return 4; }
    static int LabLimit() { return 8; }

    /// His level is not known yet: nothing is closed to him.
    static bool IsShopOpened() { return true; }
    static bool IsUnlockColSato() { return true; }
    static bool IsUnlockLtGenVictor() { return true; }
    static bool IsUnlockLimitedTimeAct() { return true; }
};
