#pragma once

#include "engine/scene/Routine.h"
#include "game/common/MonoSingleton.h"

/// The clock of a battle on this device: counts whole seconds of game time, down to a limit or up without
/// one. Rooms with others have BattlefieldMgr's.
class FightTimeMgr : public MonoSingletonAC<FightTimeMgr> {
public:
    /// Starts the clock at zero.
    void Timing(float limitTime = NoLimit);
    void StopTiming() { _timing = false; }

    bool IsCountDown() const { return _limitTime > 0; }
    bool IsTimeOut() const { return IsCountDown() && _limitTime <= _gameTime; }
    /// The seconds that the player sees.
    float DisplayTime() const { return _displayTime; }
    /// The seconds of all rounds so far.
    float TotalFightTime() const { return _gameTime + _storedTime; }
    void CalcDisplayTime();

    // All that follows is for scripts.
    void ResumeTiming() { _timing = true; }
    /// Gives the running clock so many seconds from now.
    void ReTiming(float limitTime);
    /// Lets the clock go on after its end, for so many seconds.
    void Overtime(float extraTime);
    int OvertimeIndex() const { return _overtimeIndex; }
    // Rounds that follow the device's real time.
    void SetPvpBeginTime(double photonTime, int gameTime, bool needRestartTiming);
    void StorePassedFightTime(float passedTime) { _storedTime += passedTime; }
    void StorePassedFightTimeThisRound() { _storedTime += static_cast<float>(_roundTime); }

protected:
    void Construct() override {}

private:
    static constexpr float NoLimit = -1;

    void Restart();
    engine::Routine Tick();
    engine::Routine TickRound();

    float _gameTime = 0;
    float _limitTime = 0;
    float _displayTime = 0;
    bool _timing = false;
    double _pvpBeginGameTime = -1;
    int _roundTime = 0;
    float _storedTime = 0;
    int _overtimeIndex = 0;
};
