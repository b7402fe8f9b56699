#pragma once

#include <functional>

#include "engine/data/Json.h"
#include "engine/scene/Routine.h"
#include "game/common/MonoSingleton.h"
#include "game/config/GameMode.h"

class UnitManager;

/// Leads a battle from its beginning to its end: adds the controller for its kind once all is loaded, and
/// finishes it. It lives as long as a battle's scene is loaded.
class BattleManager : public MonoSingleton<BattleManager> {
public:
    /// Whether the battle is over and its result can be shown.
    bool OverPageReady = false;

    /// Whether the battle is over; false outside of battles.
    static bool IsGameOver() { return Exist() && Inst()->_isFinished; }
    bool IsFinished() const { return _isFinished; }
    /// The player leaves the battle, without a result.
    void ManualFinish() { Finish(); }
    bool IsRequested() const { return _isRequested; }

    /// Ends a battle that this device leads, and reckons its result.
    void CalcGameResult_Local();
    /// Ends a battle that a server leads, with the result that it has sent.
    void CalcGameResult_Online(const engine::Text& battleStatusJsonContent);
    /// Sends the result of a battle on this device to the server, once. The message is on the disk before
    /// anything is shown.
    void DoPostGameResult();

    /// Whether the mission's goal is to shoot this unit down.
    static bool IsFlagTarget(const UnitManager* unit);
    static void StopAllLoopAudio();
    /// Closes all pages that are open over the battle.
    static void HideBattlePages();

    void Start() override { StartRoutine(StartBattle()); }

protected:
    void Construct() override {}
    void Release() override;

private:
    engine::Routine StartBattle();
    void AddController(GameMode mode);
    void Analyse(const std::function<engine::Json()>& reckon);
    void GameOver();
    void Finish();

    bool _isFinished = false;
    bool _isRequested = false;
    engine::Json _battleStatus;
};
