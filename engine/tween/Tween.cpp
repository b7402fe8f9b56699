#include "engine/tween/Tween.h"

#include <algorithm>
#include <limits>

#include "engine/core/Log.h"
#include "engine/tween/Tweens.h"

namespace engine {

Ref<Tween> Tween::Progress(Shared* owner, float seconds, std::function<void(float)> apply, Call begin) {
    const auto tween = Ref<Tween>::Adopt(new Tween(owner, seconds));
    tween->_apply = std::move(apply);
    tween->_begin = std::move(begin);
    Tweens::Add(*tween);
    return tween;
}

Tween* Tween::SetDelay(float seconds) { return _delay = seconds, this; }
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
    _fresh = true;
    _shown = false;
    _state = State::Playing;
}

void Tween::Rewind() {
    Restart();
    Pause();
    if (!IsOver() && _begun) Apply(0, Eased(0));
}

void Tween::Complete(bool withCallbacks) {
    if (_state == State::Playing || _state == State::Paused) Finish(withCallbacks);
}

void Tween::Kill(bool complete) {
    if (complete) Complete();
    if (IsOver()) return;
    _state = State::Killed;
    Run(_onKill);
}

float Tween::Length() const {
    return _loops < 0 ? std::numeric_limits<float>::max() : _delay + _seconds * static_cast<float>(_loops);
}

void Tween::Advance(float gameStep, float realStep) {
    if (_owner.Last() && !_owner) return Kill();
    if (!IsPlaying()) return;
    if (!std::exchange(_fresh, false)) _time += (_realTime ? realStep : gameStep) * _timeScale;
    if (_time < _delay) return;
    if (_time >= Length()) return Finish(true);
    Show(_time - _delay);
    Run(_onUpdate);
}

/// Writes the value for so many seconds after the delay.
void Tween::Show(float position) {
    if (!std::exchange(_begun, true)) Contain([this] { Begin(); }, _owner);
    if (!std::exchange(_shown, true)) Run(_onPlay);
    const float last = _loops < 0 ? std::numeric_limits<float>::max() : static_cast<float>(_loops - 1);
    const float loop = _seconds > 0 ? std::min(std::floor(position / _seconds), last) : 0;
    float progress = _seconds > 0 ? std::min(position / _seconds - loop, 1.0f) : 1;
    if (_loopMode == LoopMode::BackAndForth && static_cast<int>(loop) % 2 == 1) progress = 1 - progress;
    const float grown = _loopMode == LoopMode::Incremental ? loop : 0;
    Contain([&] { Apply(progress * _seconds, grown + Eased(progress)); }, _owner);
}

void Tween::Finish(bool withCallbacks) {
    Show(_loops < 0 ? _seconds : _seconds * static_cast<float>(_loops));
    if (IsOver()) return;
    _state = State::Finished;
    if (withCallbacks) {
        Run(_onUpdate);
        Run(_onComplete);
    }
    if (!_kept && _state == State::Finished) Kill();
}

float Tween::Eased(float progress) const {
    return _curve ? _curve->Evaluate(progress) : Evaluate(_ease, progress);
}

void Tween::Begin() {
    if (_begin) _begin();
}
void Tween::Apply(float, float progress) { _apply(_comesFromEnd ? 1 - progress : progress); }

void Tween::Run(const Call& call) {
    if (call) Contain([call] { call(); }, _owner);
}

// ---- sequences

Ref<Sequence> Sequence::Create(Shared* owner) {
    const auto sequence = Ref<Sequence>::Adopt(new Sequence(owner));
    sequence->SetEase(Ease::Linear);
    Tweens::Add(*sequence);
    return sequence;
}

Sequence* Sequence::Append(Tween* tween) {
    Insert(_seconds, tween);
    return this;
}
Sequence* Sequence::Join(Tween* tween) {
    Insert(_lastStart, tween);
    return this;
}
Sequence* Sequence::AppendPause(float seconds) {
    _lastStart = _seconds;
    _seconds += seconds;
    return this;
}
Sequence* Sequence::AppendCall(Call call) {
    _entries.push_back({_seconds, nullptr, std::move(call)});
    return this;
}

/// The tween is now played by the sequence alone.
void Sequence::Insert(float start, Tween* tween) {
    Tweens::Remove(*tween->Keep());
    _entries.push_back({start, tween, nullptr});
    _lastStart = start;
    _seconds = std::max(_seconds, start + tween->Length());
}

void Sequence::Begin() {}

void Sequence::Apply(float position, float) {
    const bool again = position < _position;
    _position = position;
    for (size_t i = 0; i < _entries.size(); ++i) {
        Entry& entry = _entries[i];
        if (again) entry.done = false;
        if (entry.done || position < entry.start) continue;
        const Ref<Tween> tween = entry.tween;
        if (!tween) {
            entry.done = true;
            Run(Call(entry.call));
            continue;
        }
        if (again || !tween->IsPlaying()) tween->Restart();
        tween->_fresh = false;
        const float step = position - entry.start - tween->_time;
        entry.done = position - entry.start >= tween->Length();
        tween->Advance(step / tween->_timeScale, step / tween->_timeScale);
    }
}

}  // namespace engine
