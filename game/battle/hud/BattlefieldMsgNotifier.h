#pragma once

#include "engine/scene/Routine.h"
#include "game/common/MonoSingleton.h"

/// Shows what missions tell the player: the clock, how far he is, which wave comes, and what he has earned.
class BattlefieldMsgNotifier : public MonoSingletonAC<BattlefieldMsgNotifier> {
public:
    // How missions are timed so that nothing overlaps, in seconds.
    static float FirstWaveWaitTime();
    static float WaveFixedWaitTime();
    static float WaveStartDelayTime();
    static float InfoTotalTime();  // of a text in the middle
    static float XpTotalTime();    // of a reward

    /// Shows the battle's clock from now on, and keeps it true.
    void RepeatUpdateDisplayTime();
    void UpdateTime(float seconds);

    /// Shows one of the two lines that say how far the player is. The icon is a sprite's name.
    void ShowFightStatus(int statusIdx, const engine::Text& icon, const engine::Text& status);
    void ShowProgress(int statusIdx, const engine::Text& icon, int done, int all);
    /// Shows how a battle in rounds stands. Scores are such as "3:1".
    void UpdateRoundStatus(const engine::Text& icon, int roundIdx, const engine::Text& roundScore,
                           const engine::Text& totalScore);

    // Each text appears after so many seconds. A newer one of the same kind replaces it.
    void ShowWaveInfo(int currentWave, float delay);
    void ShowGameInfo(const engine::Text& text, float delay);
    void ShowWaveCompeleteInfo(int currentWave, float delay);

    /// Shows what kind of battle it is, after a moment.
    void DelayShowGameMode(const engine::Text& modeTxt, const engine::Text& infoTxt);
    void ShowGameInfoUseGameModeRes(const engine::Text& info, const engine::Text& subInfo, float delay);

    void DisplayRewardGold(int addValue);

protected:
    void Construct() override {}

private:
    void UpdateShowTime();
    static engine::Routine ShowLater(engine::Text text, float delay);
    static engine::Routine ShowGameMode(engine::Text modeTxt, engine::Text infoTxt, float delay);
};
