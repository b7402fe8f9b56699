/*
 * Passes on what missions report: the clock and the status lines go to FightStatusPanel, passing
 * texts to TextManager. The panel may be absent, and then its updates are dropped. Delayed texts
 * run as routines that wait first and then show their text only if the game is not over. Those
 * started under a name are stopped by a newer one of the same name.
 */
#include "game/battle/hud/BattlefieldMsgNotifier.h"

#include "engine/data/Format.h"
#include "game/battle/hud/FightStatusPanel.h"
#include "game/battle/hud/TextManager.h"
#include "game/battle/missions/BattleManager.h"
#include "game/battle/missions/FightTimeMgr.h"
#include "game/common/LanguageManager.h"
#include "game/config/GameEtcCfgMgr.h"

using namespace engine;

float BattlefieldMsgNotifier::FirstWaveWaitTime() { return GameEtcCfgMgr::Inst()->FirstWaveWaitTime; }
float BattlefieldMsgNotifier::WaveFixedWaitTime() { return GameEtcCfgMgr::Inst()->WaveFixedWaitTime; }
float BattlefieldMsgNotifier::WaveStartDelayTime() { return GameEtcCfgMgr::Inst()->WaveStartDelayTime; }

float BattlefieldMsgNotifier::InfoTotalTime() {
    const GameEtcCfgMgr* times = GameEtcCfgMgr::Inst();
    return times->TimeInfoFadein + times->TimeInfoSustain + times->TimeInfoFadeout;
}

float BattlefieldMsgNotifier::XpTotalTime() {
    const GameEtcCfgMgr* times = GameEtcCfgMgr::Inst();
    return times->TimeRewardFadein + times->TimeRewardSustain + times->TimeRewardFadeout;
}

void BattlefieldMsgNotifier::RepeatUpdateDisplayTime() {
    CallLater({this, &BattlefieldMsgNotifier::UpdateShowTime}, 0.1f, 1);
}

void BattlefieldMsgNotifier::UpdateShowTime() { UpdateTime(FightTimeMgr::Inst()->DisplayTime()); }

void BattlefieldMsgNotifier::UpdateTime(float seconds) {
    if (FightStatusPanel::Exist()) FightStatusPanel::Inst()->UpdateTime(seconds);
}

void BattlefieldMsgNotifier::ShowFightStatus(int statusIdx, const Text& icon, const Text& status) {
    if (FightStatusPanel::Exist()) FightStatusPanel::Inst()->ShowLine(statusIdx, icon, status);
}

// With 3 done of 10 the line reads "3/10".
void BattlefieldMsgNotifier::ShowProgress(int statusIdx, const Text& icon, int done, int all) {
    ShowFightStatus(statusIdx, icon, Format("{0}/{1}", done, all));
}

void BattlefieldMsgNotifier::UpdateRoundStatus(const Text& icon, int roundIdx, const Text& roundScore,
                                               const Text& totalScore) {
    ShowFightStatus(0, icon, Format("{0}  {1}", LanguageManager::GetValue("Round", roundIdx), roundScore));
    ShowFightStatus(1, "Icon_Score", LanguageManager::GetValue("TotalScore", totalScore));
}

void BattlefieldMsgNotifier::ShowWaveInfo(int currentWave, float delay) {
    ShowGameInfo(LanguageManager::GetValue("Wave", currentWave), delay);
}

// Stopping the waiting routine first leaves only the latest text: one due in 3 seconds never
// appears if another is asked for after 1. Wave texts come through here too, so they and other
// texts replace each other.
void BattlefieldMsgNotifier::ShowGameInfo(const Text& text, float delay) {
    StopRoutines("GameInfo");
    StartRoutine(ShowLater(text, delay), "GameInfo");
}

// Has a routine name of its own, so this text and the one for the next wave can wait side by side.
void BattlefieldMsgNotifier::ShowWaveCompeleteInfo(int currentWave, float delay) {
    StopRoutines("WaveComplete");
    StartRoutine(ShowLater(LanguageManager::GetValue("WaveComplete", currentWave), delay), "WaveComplete");
}

// Takes the text by value, because the coroutine outlives the call and a reference could point at
// a string that is gone after the wait.
Routine BattlefieldMsgNotifier::ShowLater(Text text, float delay) {
    co_await Seconds(delay);
    if (!BattleManager::IsGameOver()) TextManager::Inst()->ShowGameInfo(text);
}

void BattlefieldMsgNotifier::DelayShowGameMode(const Text& modeTxt, const Text& infoTxt) {
    ShowGameInfoUseGameModeRes(modeTxt, infoTxt, GameEtcCfgMgr::Inst()->ShowGameModeDelay);
}

// Started without a name, so a second call does not stop the first and both texts appear.
void BattlefieldMsgNotifier::ShowGameInfoUseGameModeRes(const Text& info, const Text& subInfo, float delay) {
    StartRoutine(ShowGameMode(info, subInfo, delay));
}

Routine BattlefieldMsgNotifier::ShowGameMode(Text modeTxt, Text infoTxt, float delay) {
    co_await Seconds(delay);
    if (!BattleManager::IsGameOver()) TextManager::Inst()->ShowGameMode(modeTxt, infoTxt);
}

void BattlefieldMsgNotifier::DisplayRewardGold(int addValue) {
    if (!BattleManager::IsGameOver()) TextManager::Inst()->ShowRewardGold(addValue);
}
