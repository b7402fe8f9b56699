/*
 * Fades the warning by a deadline that ShowWarning sets: until then Update raises the alpha of
 * text and plate within 0.2 seconds, and afterwards lowers it within 0.5.
 */
#include "game/battle/hud/MissileWarning.h"

#include <algorithm>

#include "engine/scene/Time.h"
#include "game/common/LanguageManager.h"

using namespace engine;

void MissileWarning::OnCreated() {
    text->SetText(LanguageManager::GetValue("MissileIncoming"));
    SetAlpha(0);
}

void MissileWarning::ShowWarning(float sustain) {
    twinkleCanvasGroup->Twinkle(sustain);
    // A new alarm can only move the deadline later, never cut a longer warning short.
    _timeToFadeout = std::max(_timeToFadeout, Time::SinceStart() + std::max(sustain, 1.0f));
}

void MissileWarning::Update() {
    const float alpha = text->Color().a;
    const bool isWarning = Time::SinceStart() <= _timeToFadeout;
    // Clamp01 ends exactly on 0 or 1, so this comparison holds once a fade is done.
    if (alpha == (isWarning ? 1 : 0)) return;
    SetAlpha(Clamp01(alpha + Time::UnscaledDelta() * (isWarning ? 5 : -2)));
    if (text->Color().a == 0) twinkleCanvasGroup->AudoHide();
}

void MissileWarning::SetAlpha(float alpha) {
    text->SetColor(text->Color().WithAlpha(alpha));
    plate->SetColor(plate->Color().WithAlpha(alpha));
}
