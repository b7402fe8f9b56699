#pragma once

#include <functional>
#include <memory>
#include <optional>

#include "engine/core/Shared.h"
#include "engine/core/Text.h"
#include "engine/maths/Curve.h"
#include "engine/maths/Ease.h"

namespace engine {

enum class LoopMode { Restart, BackAndForth, Incremental };

/// Changes something over time. Settings chain, and hold from the frame in which it was made:
///
///     Tween::Value(this, [this] { return Alpha(); }, [this](float a) { SetAlpha(a); }, 0.0f, 0.3f)
///         ->SetEase(Ease::OutCubic)->OnComplete([this] { Close(); });
///
/// It ends with its owner, without completing. Calls on one that is over do nothing.
class Tween : public Shared {
public:
    using Call = std::function<void()>;

    /// `apply` gets the eased progress: 0 at the start, 1 at the end. `begin` runs once before, after the
    /// delay.
    static Ref<Tween> Progress(Shared* owner, float seconds, std::function<void(float progress)> apply,
                               Call begin = nullptr);

    /// From the value that is there when it first runs; later restarts begin at the same.
    template <class T>
    static Ref<Tween> Value(Shared* owner, std::function<T()> get, std::function<void(const T&)> set,
                            std::type_identity_t<T> end, float seconds);
    /// From one given value to another.
    template <class T>
    static Ref<Tween> Between(Shared* owner, const T& start, std::type_identity_t<T> end,
                              std::function<void(const T&)> set, float seconds);

    Tween* SetDelay(float seconds);
    Tween* SetEase(Ease ease);
    /// An empty curve runs evenly.
    Tween* SetCurve(const Curve& curve);
    /// -1 goes on for ever.
    Tween* SetLoops(int count, LoopMode mode = LoopMode::Restart);
    /// Follows the real time, also while the game is paused.
    Tween* SetRealTime(bool realTime = true);
    Tween* SetTimeScale(float scale);
    /// Survives its completion, to be restarted.
    Tween* Keep();
    /// Comes from the end to the value that is there when it first runs.
    Tween* ComeFromEnd();
    /// For Tweens::Restart.
    Tween* SetId(std::string_view id);

    Tween* OnPlay(Call call);  // after the delay
    Tween* OnUpdate(Call call);
    Tween* OnComplete(Call call);
    Tween* OnKill(Call call);  // when it is dropped for good, after a completion too

    void Play();
    void Pause();
    /// Begins anew, delay included.
    void Restart(std::optional<float> newDelay = std::nullopt);
    /// Back to the start value, and waits there.
    void Rewind();
    void Complete(bool withCallbacks = true);
    void Kill(bool complete = false);

    bool IsPlaying() const { return _state == State::Playing; }
    bool IsOver() const { return _state == State::Killed; }
    float Duration() const { return _seconds; }
    Shared* Owner() const { return _owner.Last(); }
    const Text& Id() const { return _id; }

protected:
    friend class Tweens;
    friend class Sequence;

    enum class State { Playing, Paused, Finished, Killed };

    Tween(Shared* owner, float seconds) : _owner(owner), _seconds(seconds) {}

    virtual void Begin();
    virtual void Apply(float position, float progress);

    /// The whole time with delay and loops.
    float Length() const;
    void Advance(float gameStep, float realStep);
    void Show(float position);
    void Finish(bool withCallbacks);
    float Eased(float progress) const;
    void Run(const Call& call);

    Ref<Shared> _owner;
    float _seconds;
    float _delay = 0;
    float _timeScale = 1;
    int _loops = 1;
    LoopMode _loopMode = LoopMode::Restart;
    Ease _ease = Ease::OutQuad;
    std::optional<Curve> _curve;
    bool _realTime = false;
    bool _kept = false;
    bool _comesFromEnd = false;
    Text _id;

    State _state = State::Playing;
    float _time = 0;
    bool _begun = false;  // the start value was read
    bool _shown = false;  // the delay is over
    bool _fresh = true;   // its first step has no length, so that the start is seen

    std::function<void(float)> _apply;
    Call _begin, _onPlay, _onUpdate, _onComplete, _onKill;
};

/// Tweens one after another or side by side, played as one.
class Sequence : public Tween {
public:
    static Ref<Sequence> Create(Shared* owner);

    /// After all that was added before.
    Sequence* Append(Tween* tween);
    /// Together with the one appended last.
    Sequence* Join(Tween* tween);
    Sequence* AppendPause(float seconds);
    Sequence* AppendCall(Call call);

private:
    struct Entry {
        float start;
        Ref<Tween> tween;
        Call call;
        bool done = false;
    };

    explicit Sequence(Shared* owner) : Tween(owner, 0) {}

    void Begin() override;
    void Apply(float position, float progress) override;
    void Insert(float start, Tween* tween);

    std::vector<Entry> _entries;
    float _lastStart = 0;
    float _position = 0;
};

template <class T>
Ref<Tween> Tween::Between(Shared* owner, const T& start, std::type_identity_t<T> end,
                          std::function<void(const T&)> set, float seconds) {
    return Progress(owner, seconds, [=](float progress) { set(start + (end - start) * progress); });
}

template <class T>
Ref<Tween> Tween::Value(Shared* owner, std::function<T()> get, std::function<void(const T&)> set,
                        std::type_identity_t<T> end, float seconds) {
    const auto start = std::make_shared<T>(end);
    return Progress(
        owner, seconds, [=](float progress) { set(*start + (end - *start) * progress); },
        [=] { *start = get(); });
}

}  // namespace engine
