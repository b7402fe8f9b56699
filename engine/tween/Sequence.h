#pragma once

#include <vector>

#include "engine/tween/Tween.h"

namespace engine {

/// Plays tweens one after another or together, as if they were one:
///
///     Sequence::Create(this)->Append(Animate::Fade(_tip, 1, 0.2f))->AppendPause(2)
///         ->Append(Animate::Fade(_tip, 0, 0.5f))->OnComplete({this, &Tip::Hide});
///
/// The tweens now follow the sequence alone. Loops begin it anew.
class Sequence : public Tween {
public:
    static Ref<Sequence> Create(Shared* owner);

    /// Plays the tween after all that was added before.
    Sequence* Append(Tween* tween);
    /// Plays the tween together with the one that was appended last.
    Sequence* Join(Tween* tween);
    Sequence* AppendPause(float seconds);
    Sequence* AppendCall(Call call);

    void Kill(bool complete = false) override;

private:
    struct Entry {
        float start;
        Ref<Tween> tween;
        Call call;  // replaces a tween
        bool isDone = false;
    };

    explicit Sequence(Shared* owner) : Tween(owner, 0) {}

    void Begin() override {}
    void Apply(float seconds, float progress) override;
    void LetGo() override;
    void Insert(float start, Tween* tween);
    void TakeBack();
    void Reach(size_t index);

    std::vector<Entry> _entries;
    float _lastStart = 0;
    float _reached = 0;
};

}  // namespace engine
