/*
 * Drives the busy sign through states that Update advances by the time passed. After one second
 * unseen it fades in, stands, and fades out once hiding was requested. BeginHide just leaves a
 * flag for the standing state, except during the first second, when it hides the page at once and
 * no sign appears.
 */
#include "game/ui/pages/UGUIMaskPage.h"

#include "engine/scene/Time.h"
#include "game/ui/pages/PageMgr.h"

using namespace engine;

namespace {

constexpr const char* MaskPage = "MaskPage";

// Times in seconds
constexpr float PrepareSustain = 1;
constexpr float MinSustain = 0.5f;
constexpr float FadeSustain = 0.25f;

UGUIMaskPage* FindShown() {
    auto* page = dynamic_cast<UGUIMaskPage*>(PageMgr::GetPage(MaskPage, nullptr, false));
    return page && page->Shown() ? page : nullptr;
}

}  // namespace

void UGUIMaskPage::ShowMaskPage() {
    if (UGUIMaskPage* page = FindShown())
        page->BeginDisplay();
    else
        PageMgr::ShowMaskPage(MaskPage);
}

void UGUIMaskPage::HideMaskPage() {
    if (UGUIMaskPage* page = FindShown()) page->BeginHide();
}

void UGUIMaskPage::BeginDisplay() {
    _doFadeout = false;
    // Withdrawing the request to hide is enough for a sign that is waiting, fading in or standing.
    // One that is fading out starts over with the unseen second.
    if (_state != State::None && _state != State::Fadeout) return;
    SetOpacity(0);
    EnterState(State::Prepare);
}

void UGUIMaskPage::BeginHide() {
    _doFadeout = true;
    if (_state == State::Prepare) Hide();
}

void UGUIMaskPage::EnterState(State state) {
    _state = state;
    _entered = Time::SinceStart();
}

void UGUIMaskPage::SetOpacity(float opacity) {
    // A late frame can overshoot a fade: 0.3 of 0.25 seconds would give 1.2.
    circle->SetColor(circle->Color().WithAlpha(Clamp01(opacity)));
}

void UGUIMaskPage::Update() {
    const auto passed = static_cast<float>(Time::SinceStart() - _entered);
    switch (_state) {
        case State::None:
            break;
        case State::Prepare:
            if (passed >= PrepareSustain) EnterState(State::Fadein);
            break;
        case State::Fadein:
            SetOpacity(passed / FadeSustain);
            if (passed >= FadeSustain) EnterState(State::Stand);
            break;
        case State::Stand:
            // Even if hiding was requested earlier, the sign is seen for about a second: 0.25 in,
            // 0.5 standing, 0.25 out.
            if (_doFadeout && passed > MinSustain) EnterState(State::Fadeout);
            break;
        case State::Fadeout:
            SetOpacity(1 - passed / FadeSustain);
            if (passed >= FadeSustain) Hide();
            break;
    }
}
