#pragma once

#include "engine/script/LuaEnvironment.h"
#include "game/config/GameMode.h"
#include "game/config/TerrainName.h"

class FlyControl;
class PlayerControl5;

/// Functions of the main script, luaScript_main, that the game calls: a new script changes them without a new
/// version of the game. One that the script lacks is an error for whoever calls it.
class LuaFuncMgr {
public:
    void Refresh(engine::LuaEnvironment& environment);

    /// The number of the animation for a plane's entrance. The first one is 0.
    engine::Callable<int(GameMode gameMode, int totalAnimCnt)> GetEnterAnimIdx;
    /// Can change how the player's plane flies, after everything else.
    engine::Callable<void(PlayerControl5* playcontrol, FlyControl* flyControl, float agility)>
        RefreshFlyParamWithFormula;
    /// The medals that a battle against others brings or costs. The result is 1 for a victory, -1 for a
    /// defeat and 0 for a draw.
    engine::Callable<int(int gameResult, float myTeamMedal, float opponentMedal)> CalcMedal;

    // Only other scripts call these.
    engine::Callable<void()> LuaTest;
    engine::Callable<TerrainName()> GetPvpTerrain;
    engine::Callable<engine::Text()> GetPhotonIdentity;
    engine::Callable<void()> DebugBS;
};
