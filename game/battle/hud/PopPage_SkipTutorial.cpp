/*
 * Stops time even online and leaves the sound on, as it doesn't call the base's OnBringIn; the
 * inherited OnDismiss resumes. Taps count only once the page is fully open, and skipping is
 * reported before surrendering.
 */
#include "game/battle/hud/PopPage_SkipTutorial.h"

#include "game/analytics/GameAnalysis.h"
#include "game/common/LanguageManager.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/common/TimeEx.h"

/// The tutorial's speaker goes on while the page is open.
void PopPage_SkipTutorial::OnBringIn() {
    TimeEx::PauseTime();
    Title = LanguageManager::GetValue("SkipTutorial");
}

void PopPage_SkipTutorial::OnTapClose() {
    if (IsFinishedBringIn()) Hide();
}

void PopPage_SkipTutorial::OnTapSkip() {
    if (!IsFinishedBringIn()) return;
    Hide();
    GA::GameAnalysis::GA_TutorialStep("点跳过教程", 1);
    Messenger::Broadcast(MessengerName::MSG_Surrender);
}
