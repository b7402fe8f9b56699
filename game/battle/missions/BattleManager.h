#pragma once

#include <functional>

#include "engine/data/Json.h"
#include "engine/scene/Routine.h"
#include "game/common/MonoSingleton.h"
#include "game/config/GameMode.h"

class UnitManager;

/// The life of a battle: adds the controller of its kind once all is loaded, and ends it. There is one while
/// a battle's scene is loaded.
class BattleManager : public MonoSingleton<BattleManager> {
public:
    /// The battle is over and its result can be shown.
    bool OverPageReady = false;

    /// False outside of battles, too.
    static bool IsGameOver() { return Exist() && Inst()->_isFinished; }
    bool IsFinished() const { return _isFinished; }
    /// The player leaves; nothing else happens.
    void ManualFinish() { _isFinished = true; }
    bool IsRequested() const { return _isRequested; }

    /// The end of a battle on this device.
    void CalcGameResult_Local();
    /// The end of a battle in a room, with what its server says of it.
    void CalcGameResult_Online(const engine::Text& battleStatusJsonContent);
    /// Tells the server how the battle on this device went, once. That is on the disk before anything is
    /// shown.
    void DoPostGameResult();

    /// Whether the player is to shoot it down in this mission.
    static bool IsFlagTarget(const UnitManager* unit);
    static void StopAllLoopAudio();
    /// All that lies over the battle while the player fights.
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

    bool _isFinished = false;
    bool _isRequested = false;
    engine::Json _battleStatus;
};
