/*
 * Update runs a countdown from 5 seconds, then Calibrate takes the new neutral pose, announces it
 * and closes the page. Accepting early just empties the countdown, so the next Update does the
 * same work.
 */
#include "game/battle/hud/PopPage_CalibratePage.h"

#include <cmath>

#include "engine/scene/Time.h"
#include "game/battle/flight/FlightAcceleration.h"
#include "game/common/LanguageManager.h"
#include "game/common/MessengerName.h"

using namespace engine;

void PopPage_CalibratePage::OnBringIn() {
    PausingPage::OnBringIn();
    Title = LanguageManager::GetValue("Recalibrate");
    timing = true;
    leftTime = TotalTime;
    CalibrateTime = static_cast<int>(TotalTime);
}

void PopPage_CalibratePage::OnDismiss() {
    PausingPage::OnDismiss();
    timing = false;
}

void PopPage_CalibratePage::Update() {
    if (!timing) return;
    // Unscaled, because the base page stops the game's time offline.
    leftTime -= Time::UnscaledDelta();
    if (leftTime < 0) Calibrate();
    CalibrateTime = static_cast<int>(std::nearbyint(leftTime));
}

void PopPage_CalibratePage::Calibrate() {
    timing = false;
    leftTime = 0;
    FlightAcceleration::setNeutralVector();
    Messenger::Broadcast(MessengerName::MSG_Recalibate);
    Hide();
}
