/*
 * Animates the experience gained in a battle. Begin must come first, as it sets the range that
 * Fill runs through and Complete ends; both draw through Show.
 */
#include "game/battle/results/ExpGainBar.h"

#include "engine/scene/SceneObject.h"
#include "engine/tween/Animate.h"
#include "game/common/LanguageManager.h"
#include "game/config/ExpDataMgr.h"
#include "game/player/UserProfile.h"

using namespace engine;

void ExpGainBar::Begin(int gained) {
    // The profile already contains the gain, so the starting value is found by subtraction: 1200
    // with 200 gained starts at 1000.
    _now = UserProfile::Inst()->Exp();
    _before = _now - gained;
    _level = ExpDataMgr::Inst()->GetLevel(_before);
    Show(_before);
}

Routine ExpGainBar::Fill() {
    if (_now == _before) co_return;
    _filling = Tween::Between(this, _before, _now, [this](int exp) { Show(exp); }, 1);
    _filling->SetEase(Ease::InOutQuad)->SetRealTime();
    co_await Until([this] { return _filling->IsOver(); });
}

void ExpGainBar::Complete() {
    if (_filling) _filling->Kill();
    Show(_now);
}

void ExpGainBar::Show(int exp) {
    const ExpDataMgr& levels = *ExpDataMgr::Inst();
    const int now = levels.GetLevel(exp);
    level->SetText(std::to_string(now));
    const bool isHighest = now == levels.MaxLevel();
    bar->SetValue(isHighest ? 1 : levels.CalcLevelProgress(exp));
    const int next = now + 1;
    const Text toNext = LanguageManager::GetValue("ExpToNextLevel", levels.GetMinExp(next) - exp, next);
    hint->SetText(isHighest ? "" : toNext);
    // Only a change of level swings the number. Begin sets _level beforehand, so the first display
    // stays still, and a jump over several levels in one call swings once.
    if (std::exchange(_level, now) == now) return;
    Animate::Swing(level->Object(), {0, 0, 20}, 0.6f)->SetRealTime();
}
