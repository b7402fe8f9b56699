/*
 * Shows the time and the status lines at the top of the HUD. UpdateTime sets the clock, then hands
 * whole seconds to WarnInRounds or WarnAt, depending on the game mode. Each warning has a flag
 * that WarnOnce keeps between calls, so frequent updates do not repeat it.
 */
#include "game/battle/hud/FightStatusPanel.h"

#include "game/battle/hud/TextManager.h"
#include "game/battle/net/BattlefieldMgr.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/common/LanguageManager.h"
#include "game/common/TimeFormatter.h"
#include "game/common/assets/Loader.h"

using namespace engine;
using Photon::BattlefieldMgr;

namespace {
const Color Red(1, 0.48f, 0.4f, 1);

/// Warns when `isTime` becomes true, once each time.
void WarnOnce(bool& isWarned, bool isTime, const char* text, float duration) {
    // The flag falls when the time is above the limit again, so the next round can warn anew.
    if (isTime && !isWarned) TextManager::Inst()->ShowWarnningTime(LanguageManager::GetValue(text), duration);
    isWarned = isTime;
}
}  // namespace

void FightStatusPanel::UpdateTime(float time) {
    clock->SetText(TimeFormatter::ConvertToTimeIgnoreHours(time));
    overtime->SetActive(BattlefieldMgr::Exist() && BattlefieldMgr::Inst()->InOvertime);
    const Photon::GameRoomMgr* room = Photon::GameRoomMgr::Inst();
    if (room->GameMode == GameMode::DrGhost) return;
    // Drops the fraction: 10.9 already counts as 10, and 0.9 as 0, which shows no countdown.
    const int seconds = static_cast<int>(time);
    room->IsPVPOrCLGMode() ? WarnInRounds(seconds) : WarnAt(seconds);
    if (seconds >= 1 && seconds <= 10) TextManager::Inst()->ShowCountTime(std::to_string(seconds), 1);
}

void FightStatusPanel::WarnAt(int seconds) {
    clock->SetColor(seconds > 30 ? Color::White : Red);
    WarnOnce(_warnedGameEndIn, seconds <= 12, "LeftIn", 1.55f);
}

/// The clock blinks in a round's last seconds.
void FightStatusPanel::WarnInRounds(int seconds) {
    const bool isEnding = seconds <= 30;
    // Red at 30, white at 29, red at 28.
    clock->SetColor(isEnding && seconds % 2 == 0 ? Red : Color::White);
    WarnOnce(_showed30SecLeft, isEnding, "PVP30SecLeft", 1.8f);
    WarnOnce(_warnedGameEndIn, seconds <= 12, "PVPEndIn", 1.55f);
}

void FightStatusPanel::ShowLine(int line, const Text& icon, const Text& text) {
    // A number past the end goes to the last line, so there must be at least one line.
    SceneObject* shown = lines[std::min<size_t>(line, lines.size() - 1)];
    shown->SetActive(true);
    shown->Find("Icon")->Get<Image>()->SetSprite(Loader::SpriteLoader(icon));
    shown->Find("Text")->Get<Label>()->SetText(text);
}
