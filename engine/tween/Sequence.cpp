/*
 * Plays several tweens and calls on one timeline. Append, Join and the others set the start times;
 * each step then goes through Apply to Reach, which moves the due tweens to their own time. When
 * the time falls back, as in a new loop, TakeBack first undoes the entries.
 */
#include "engine/tween/Sequence.h"

#include <algorithm>

#include "engine/tween/Tweens.h"

namespace engine {

Ref<Sequence> Sequence::Create(Shared* owner) {
    const auto sequence = Ref<Sequence>::Adopt(new Sequence(owner));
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
    _seconds += seconds;
    return this;
}
Sequence* Sequence::AppendCall(Call call) {
    _entries.push_back({_seconds, nullptr, std::move(call)});
    return this;
}

void Sequence::Insert(float start, Tween* tween) {
    // From here on Reach drives the tween, so the general list must forget it. Keep lets TakeBack
    // rewind it after its end. Its length is read now, so its delay and loops must be set before.
    Tweens::Remove(*tween);
    tween->Keep()->Pause();
    _entries.push_back({start, tween, nullptr});
    _lastStart = start;
    _seconds = std::max(_seconds, start + tween->Length());
}

void Sequence::Kill(bool complete) {
    // Goes first, since completing the sequence still needs living tweens.
    Tween::Kill(complete);
    for (size_t i = 0; i < _entries.size(); ++i)
        if (const Ref<Tween> tween = _entries[i].tween) tween->Kill();
}

void Sequence::LetGo() {
    Tween::LetGo();
    for (const Entry& entry : std::exchange(_entries, {}))
        if (entry.tween) entry.tween->LetGo();
}

void Sequence::Apply(float seconds, float) {
    if (seconds < _reached) TakeBack();
    _reached = seconds;
    for (size_t i = 0; i < _entries.size(); ++i) Reach(i);
}

/// Undoes the last tween first, since several may move the same thing.
void Sequence::TakeBack() {
    // After one tween from 0 to 1 and another from 1 to 2, this sets 1, then 0.
    for (size_t i = _entries.size(); i-- > 0;) {
        _entries[i].isDone = false;
        if (const Ref<Tween> tween = _entries[i].tween) tween->Rewind();
    }
}

void Sequence::Reach(size_t index) {
    Entry& entry = _entries[index];
    if (entry.isDone || _reached < entry.start) return;
    const Ref<Tween> tween = entry.tween;
    const float time = _reached - entry.start;
    // A tween that starts at 1 and lasts 2 is sent to 0.5 when the sequence is at 1.5, and
    // completes from 3 on, even if one long step passes over it whole.
    entry.isDone = !tween || _reached >= entry.start + tween->Length();
    if (!tween) return Tell(entry.call);
    tween->Play();
    if (entry.isDone)
        tween->Complete(!_silent);
    else if (tween->IsPlaying())
        tween->GoTo(time);
}

}  // namespace engine
