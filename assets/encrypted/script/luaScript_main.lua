-- The game's main script. It comes with the asset bundles, so that players get a changed one without a new
-- version of the game. It runs once, as soon as all bundles are loaded.
--
-- 1. Corrections. Any method of the classes in ZQ_LuaHotfixConfig.cpp can be replaced until the next version
--    has it right:
--
--        hotfix(ExpDataMgr, "GetLevel", function(self, exp) return 1 + exp // 100 end)
--
-- 2. Formulas. The game calls the functions below by their names; LuaFuncMgr.h lists them. When one is missing
--    or fails, what the game was about to do ends there.
--
-- docs/scripts.md tells what else a script can do. Other files of this folder are modules:
-- `local tricks = require "tricks"`.

local lastEntrance

-- Which entrance the player's plane makes when a battle begins and when it returns to one: 0 to count - 1.
-- Chance decides, but the same one never comes twice in a row.
function GetEnterAnimIdx(gameMode, count)
    local entrance
    repeat
        entrance = math.random(0, math.max(count - 1, 0))
    until entrance ~= lastEntrance or count < 2
    lastEntrance = entrance
    return entrance
end

-- Has the last word on how the player's plane flies, whenever it starts: after the values in the code and those of
-- flycontrolparam. It may set anything in both objects.
--
-- Agile planes do not only turn tighter, they also answer faster and bank further. `agility` is how many degrees
-- the plane turns in a second: 37 for the first one, 43 for the best, and up to 60 with all that can be added.
function RefreshFlyParamWithFormula(playControl, flyControl, agility)
    local nimble = math.max(0, math.min((agility - 36) / 12, 1))
    local params = flyControl.flyControlParams
    params.gravityMoveVProS = params.gravityMoveVProS * (1 + nimble)
    params.modelRotZVProS = params.modelRotZVProS * (1 + nimble)
    playControl.maxFighterAngle = playControl.maxFighterAngle + 18 * nimble
end

-- How many medals a battle against others brings, or costs when it is less than 0. `result` is 1 for a victory,
-- -1 for a defeat and 0 for a draw; the other two are the player's medals and the average of the opponents'.
--
-- Equals play for 50 medals and risk 10 while they have none: a few victories open the first leagues. With 6000 it
-- is 20 and 30, so that only those stay in the highest ones who win more than they lose. 1000 medals more than
-- the player's bring half as much again, and cost half as much; 1000 fewer do the reverse.
function CalcMedal(result, mine, theirs)
    local height = math.min(mine / 6000, 1)
    local lead = math.max(-1, math.min((theirs - mine) / 1000, 1))  -- the opponents' lead
    local change = 5 * lead
    if result > 0 then change = (50 - 30 * height) * (1 + 0.5 * lead) end
    if result < 0 then change = -(10 + 20 * height) * (1 - 0.5 * lead) end
    return math.floor(math.max(change, -mine) + 0.5)  -- a player's medals never fall below 0
end
