/*
 * Moves the loading bar by time rather than by real progress. The setters only store a target, a
 * speed and a text; Update then advances LoadingProgress each frame and stops it at the target.
 * Callers with real figures stop this motion and set the length directly.
 */
#include "game/boot/LoadingPage.h"

#include <algorithm>

#include "engine/scene/Time.h"
#include "engine/tween/Animate.h"
#include "engine/ui/GroupOpacity.h"
#include "game/common/LanguageManager.h"
#include "game/settings/GameLogo.h"

using namespace engine;

void LoadingPage::SetLoadingProgress(float start, float maximum, float speed, const Text& textKey) {
    if (start >= 0) LoadingProgress = start;
    _maxProgress = std::clamp(maximum, 0.0f, 1.0f);
    _progressSpeed = speed;
    _progressText = LanguageManager::GetValue(textKey);
    ResumeLoadProgress();
}

void LoadingPage::SetSpeed(float maximum, float leftTime) {
    _maxProgress = maximum;
    // From 0.2 to 0.8 in 3 seconds gives 0.2 a second. With a maximum at or below the present
    // length the old speed stays.
    if (maximum > LoadingProgress) _progressSpeed = (maximum - LoadingProgress) / leftTime;
}

void LoadingPage::ResumeLoadProgress() {
    _isRunning = true;
    LoadingText = _progressText;
}

void LoadingPage::SetDownloadProgress(float progress, const Text& text) {
    // _progressText is left alone here, so ResumeLoadProgress brings back the text of the earlier
    // step.
    StopLoadProgress();
    LoadingProgress = progress;
    LoadingText = text;
}

void LoadingPage::StopLoadProgressWith(float progress, const Text& text) {
    SetDownloadProgress(progress, text);
    _progressText = text;
}

Routine LoadingPage::WaitForFilled(float maximum, float time) {
    if (LoadingProgress >= maximum || time <= 0) co_return;
    _maxProgress = maximum;
    // This speed covers the whole bar in the given time, so a partly filled one arrives early:
    // from 0.4 to 1 with a time of 0.25, the speed is 4 and the bar needs 0.15 seconds.
    _progressSpeed = 1 / time;
    ResumeLoadProgress();
    co_await Seconds(time);
}

Routine LoadingPage::GiveWay() {
    constexpr float time = 0.25f;
    auto* group = Object()->Add<GroupOpacity>();
    group->catchesInput = false;
    Animate::Fade(group, 0, time);
    // Not awaited, so that filling and fading run side by side. A bar that is already full ends
    // this routine at once, which is why the fade has its own wait below.
    StartRoutine(WaitForFilled(1, time));
    co_await Seconds(time);
}

void LoadingPage::Update() {
    // Empty texts are filled in before the check for a stopped bar, so they get their defaults
    // even while it stands still.
    if (Logo->IsEmpty()) Logo = GameLogo::GetLoadingLogo();
    if (LoadingTip->IsEmpty()) LoadingTip = LanguageManager::GetRandomLoadingTip();
    if (LoadingText->IsEmpty()) LoadingText = LanguageManager::GetValue("Loading");
    if (!_isRunning) return;
    LoadingProgress = std::clamp(LoadingProgress + _progressSpeed * Time::Delta(), 0.0f, _maxProgress);
}
