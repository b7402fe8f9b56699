/*
 * Runs a single tween from its creation to its end. Advance adds the time of a step and hands it
 * to GoTo, which waits out the delay, then calls Show for the value or Finish at the end. Show
 * reads the start once, works out the loop and the eased progress, and calls Apply, which a
 * sequence overrides. Kill only marks the tween; LetGo drops its functions later.
 */
#include "engine/tween/Tween.h"

#include <algorithm>
#include <limits>

#include "engine/core/Log.h"
#include "engine/tween/Tweens.h"

namespace engine {

Ref<Tween> Tween::Progress(Shared* owner, float seconds, std::function<void(float)> apply,
                           std::function<void()> begin) {
    const auto tween = Ref<Tween>::Adopt(new Tween(owner, seconds));
    tween->_apply = std::move(apply);
    tween->_begin = std::move(begin);
    // The list holds a reference of its own, so the tween plays on even if the caller drops the
    // result.
    Tweens::Add(*tween);
    return tween;
}

Tween* Tween::SetDelay(float seconds) { return _delay = seconds, this; }
// Eased prefers a curve, so the curve has to go for the ease to count.
Tween* Tween::SetEase(Ease ease) { return _ease = ease, _curve.reset(), this; }
Tween* Tween::SetCurve(const Curve& curve) {
    if (curve.IsEmpty()) return SetEase(Ease::Linear);
    return _curve = curve, this;
}
Tween* Tween::SetLoops(int count, LoopMode mode) { return _loops = count, _loopMode = mode, this; }
Tween* Tween::SetRealTime(bool realTime) { return _realTime = realTime, this; }
Tween* Tween::SetTimeScale(float scale) { return _timeScale = scale, this; }
Tween* Tween::Keep() { return _kept = true, this; }
Tween* Tween::ComeFromEnd() { return _comesFromEnd = true, this; }
Tween* Tween::SetId(std::string_view id) { return _id = id, this; }

Tween* Tween::OnPlay(Call call) { return _onPlay = std::move(call), this; }
Tween* Tween::OnUpdate(Call call) { return _onUpdate = std::move(call), this; }
Tween* Tween::OnComplete(Call call) { return _onComplete = std::move(call), this; }
Tween* Tween::OnKill(Call call) { return _onKill = std::move(call), this; }

void Tween::Play() {
    if (_state == State::Paused) _state = State::Playing;
}
void Tween::Pause() {
    if (_state == State::Playing) _state = State::Paused;
}

void Tween::Restart(std::optional<float> newDelay) {
    if (IsOver()) return;
    if (newDelay) _delay = *newDelay;
    _time = 0;
    // The next step adds no time and shows the start. _begun stays set, so the start value isn't
    // read again.
    _fresh = true;
    _shown = false;
    _state = State::Playing;
}

void Tween::Rewind() {
    if (IsOver()) return;
    Restart();
    Pause();
    if (_begun) Contain([this] { Apply(0, Eased(0)); }, _owner);
}

void Tween::Complete(bool withCallbacks) {
    if (!IsOver() && _state != State::Finished) Finish(withCallbacks);
}

void Tween::Kill(bool complete) {
    if (complete) Complete();
    // Finish may have killed the tween already; this keeps OnKill from running twice.
    if (_state == State::Killed) return;
    _state = State::Killed;
    // Uses Run, since Tell does nothing once the tween is over.
    Run(_onKill);
}

void Tween::LetGo() {
    // Not part of Kill, which may be called from one of these functions while it still runs.
    _apply = nullptr;
    _begin = nullptr;
    _onPlay = _onUpdate = _onComplete = _onKill = nullptr;
    _owner = nullptr;
}

float Tween::Length() const {
    return _loops < 0 ? std::numeric_limits<float>::max() : _delay + _seconds * static_cast<float>(_loops);
}

void Tween::Advance(float gameStep, float realStep) {
    // If only the owner is gone, this sets the state by which Tweens::Step drops the tween.
    if (IsOver()) return Kill();
    if (!IsPlaying()) return;
    if (!std::exchange(_fresh, false)) _time += (_realTime ? realStep : gameStep) * _timeScale;
    // Over weeks, a time that grows would lose its fractions: two rounds lead back to the same place.
    const bool isEndless = _loops < 0 && _seconds > 0 && _loopMode != LoopMode::Incremental;
    // With a delay of 1 and loops of 2 seconds, 11.5 becomes 3.5: both lie half a second into an
    // odd loop, so BackAndForth keeps its direction.
    if (isEndless && _time > _delay) _time = _delay + std::fmod(_time - _delay, 2 * _seconds);
    GoTo(_time);
}

void Tween::GoTo(float time) {
    _time = time;
    if (_time < _delay) return;
    if (_time >= Length()) return Finish(true);
    Show(_time - _delay);
    Tell(_onUpdate);
}

/// Sets the value for this time after the delay.
void Tween::Show(float position) {
    if (!std::exchange(_begun, true)) Contain([this] { Begin(); }, _owner);
    if (!std::exchange(_shown, true)) Tell(_onPlay);
    if (IsOver()) return;
    const float last = _loops < 0 ? std::numeric_limits<float>::max() : static_cast<float>(_loops - 1);
    // The limit holds the last loop at the very end: with 3 loops of 2 seconds, position 6 would
    // be loop 3 at 0 seconds, but becomes loop 2 at 2 seconds, so progress is 1.
    const float loop = _seconds > 0 ? std::min(std::floor(position / _seconds), last) : 0;
    float seconds = Clamp(position - loop * _seconds, 0.0f, _seconds);
    if (_loopMode == LoopMode::BackAndForth && std::fmod(loop, 2.0f) == 1) seconds = _seconds - seconds;
    const float progress = _seconds > 0 ? seconds / _seconds : 1;
    const float grown = _loopMode == LoopMode::Incremental ? loop : 0;
    Contain([&] { Apply(seconds, grown + Eased(progress)); }, _owner);
}

void Tween::Finish(bool withCallbacks) {
    _silent = !withCallbacks;
    Show(_seconds * static_cast<float>(std::max(_loops, 1)));
    if (!IsOver()) _state = State::Finished;
    Tell(_onUpdate);
    Tell(_onComplete);
    _silent = false;
    // A callback may have restarted the tween; then its state is Playing and it lives on.
    if (!_kept && _state == State::Finished) Kill();
}

float Tween::Eased(float progress) const {
    return _curve ? _curve->Evaluate(progress) : Evaluate(_ease, progress);
}

void Tween::Begin() {
    if (_begin) _begin();
}
// Mirrors the eased value: OutQuad at half time gives 0.75, so 0.25 is applied.
void Tween::Apply(float, float progress) { _apply(_comesFromEnd ? 1 - progress : progress); }

void Tween::Tell(const Call& call) {
    if (!_silent && !IsOver()) Run(call);
}

/// `call` is a copy, since it may set another one in its place.
void Tween::Run(Call call) {
    if (call.IsAlive()) Contain(call, _owner);
}

}  // namespace engine
