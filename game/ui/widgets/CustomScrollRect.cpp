/*
 * Tints the scroll bar's handle with m_Color.To when a drag or the wheel moves the content, and
 * back to m_Color.From once the content is slow again. The start of a movement calls Animation at
 * once, while its end starts a routine under the name Waiting that calls it later. A new movement
 * cancels that routine.
 */
#include "game/ui/widgets/CustomScrollRect.h"

using namespace engine;

namespace {
constexpr const char* Waiting = "stop";
constexpr float AfterWheel = 0.6f;  // seconds in which the next notch may follow
}  // namespace

/// Whoever closes the page meanwhile finds it again as it was at first.
void CustomScrollRect::OnDisabled() {
    ScrollView::OnDisabled();
    if (_fade) _fade->Kill();
    // Killing the tween leaves the handle at the colour it had reached, so the resting one is set
    // directly.
    if (Graphic* handle = Handle()) handle->SetColor(m_Color.From);
}

void CustomScrollRect::OnBeginDrag(const PointerEvent& event) {
    StopRoutines(Waiting);
    Animation(m_Color.To);
    ScrollView::OnBeginDrag(event);
}

void CustomScrollRect::OnEndDrag(const PointerEvent& event) {
    HideOnceStill(0);
    ScrollView::OnEndDrag(event);
}

void CustomScrollRect::OnWheel(float notches) {
    Animation(m_Color.To);
    HideOnceStill(AfterWheel);
    ScrollView::OnWheel(notches);
}

void CustomScrollRect::HideOnceStill(float seconds) {
    // Notches that follow within 0.6 seconds each restart the wait, so the handle does not flicker
    // between them.
    StopRoutines(Waiting);
    StartRoutine(OnStopMove(seconds), Waiting);
}

Routine CustomScrollRect::OnStopMove(float seconds) {
    if (seconds > 0) co_await RealSeconds(seconds);
    co_await Until([this] { return Velocity().Length() < m_VelocityThreshold * m_VelocityThreshold; });
    Animation(m_Color.From);
}

Graphic* CustomScrollRect::Handle() const {
    const bool hasMore = verticalBar && verticalBar->handle && verticalBar->Size() < 1;
    return hasMore ? verticalBar->handle->Object()->Get<Graphic>() : nullptr;
}

void CustomScrollRect::Animation(const Color& color) {
    Graphic* handle = Handle();
    if (!handle) return;
    if (_fade) _fade->Kill();
    // Starts from the present colour, so a fade cut off halfway turns round without a jump.
    _fade = Tween::Between(
        handle, handle->Color(), color, [handle](const Color& now) { handle->SetColor(now); },
        m_Color.Duration);
    _fade->SetCurve(m_Color.Ease)->SetRealTime();
}
