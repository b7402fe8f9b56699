/*
 * Passes texts on to the labels of their kinds, with fade times from GameEtcCfgMgr for most of
 * those shown here. Two messages, subscribed to in Construct, take things away again: the end of
 * the game hides the whole object, the loss of the player's plane just the autopilot text.
 */
#include "game/battle/hud/TextManager.h"

#include "engine/data/Format.h"
#include "game/common/LanguageManager.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/config/GameEtcCfgMgr.h"

using namespace engine;

namespace {
// Shared by the kinds that take all three times from the configuration; an empty subText is passed
// on when the caller has none.
void ShowInfo(InGameLabelItem* item, const Text& text, const Text& subText = "") {
    const GameEtcCfgMgr* times = GameEtcCfgMgr::Inst();
    item->ShowText(times->TimeInfoFadein, times->TimeInfoSustain, times->TimeInfoFadeout, text, subText);
}
}  // namespace

void TextManager::Construct() {
    Listen(MessengerName::MSG_GameOver, &TextManager::Hide);
    Listen(MessengerName::MSG_PlayerDestroy, &TextManager::DismissAutoPilotInfo);
}

void TextManager::ShowGameMode(const Text& mainText, const Text& subText) {
    ShowInfo(gameModeItem, mainText, subText);
}

void TextManager::ShowGameInfo(const Text& text) { ShowInfo(gameInfoItem, text); }

void TextManager::ShowWarnningTime(const Text& text, float duration) {
    // The caller decides how long the warning stays; the two fades still come from the
    // configuration and are added to that duration.
    const GameEtcCfgMgr* times = GameEtcCfgMgr::Inst();
    warnningTime->ShowText(times->TimeInfoFadein, duration, times->TimeInfoFadeout, text);
}

void TextManager::ShowNewEnemyComing() {
    ShowInfo(newEnemyComing, LanguageManager::GetValue("NewEnemyComing"));
}

void TextManager::ShowRewardGold(int gold) {
    rewardGoldItem->ShowRewardGold(Format("+{0} {1}", gold, LanguageManager::GetValue("Gold")));
}
