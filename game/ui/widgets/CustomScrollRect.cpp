#include "game/ui/widgets/CustomScrollRect.h"

using namespace engine;

namespace {
constexpr const char* Waiting = "stop";
}

void CustomScrollRect::OnBeginDrag(const PointerEvent& event) {
    StopRoutines(Waiting);
    Animation(m_Color.From, m_Color.To);
    ScrollView::OnBeginDrag(event);
}

void CustomScrollRect::OnEndDrag(const PointerEvent& event) {
    StartRoutine(OnStopMove(), Waiting);
    ScrollView::OnEndDrag(event);
}

Routine CustomScrollRect::OnStopMove() {
    co_await Until([this] { return Velocity().Length() < m_VelocityThreshold * m_VelocityThreshold; });
    Animation(m_Color.To, m_Color.From);
}

void CustomScrollRect::Animation(const Color& from, const Color& to) {
    const bool hasMore = verticalBar && verticalBar->Size() < 1;
    Graphic* handle =
        hasMore && verticalBar->handle ? verticalBar->handle->Object()->Get<Graphic>() : nullptr;
    if (!handle) return;
    if (_fade) _fade->Kill();
    _fade = Tween::Between(
        handle, from, to, [handle](const Color& now) { handle->SetColor(now); }, m_Color.Duration);
    _fade->SetCurve(m_Color.Ease)->SetRealTime();
}
