#pragma once

#include <cmath>
#include <functional>
#include <memory>
#include <optional>

#include "engine/core/Callable.h"
#include "engine/core/Text.h"
#include "engine/maths/Curve.h"
#include "engine/maths/Ease.h"

namespace engine {

enum class LoopMode { Restart, BackAndForth, Incremental };

/// Changes a value over time. Settings can be chained:
///
///     Tween::Value(this, [this] { return Volume(); }, [this](float now) { SetVolume(now); }, 0, 0.3f)
///         ->SetEase(Ease::OutCubic)->OnComplete({this, &MusicPlayer::Stop});
///
/// It ends with its owner, without completing. Calls on one that is over do nothing. `Animate` has the usual
/// ones ready.
class Tween : public Shared {
public:
    using Call = Callable<void()>;

    /// Calls `apply` with the eased progress: 0 at the start, 1 at the end. `begin` runs once before, after
    /// the delay.
    static Ref<Tween> Progress(Shared* owner, float seconds, std::function<void(float progress)> apply,
                               std::function<void()> begin = nullptr);

    /// Goes to the end from the value that `get` returns when the tween first runs. Restarts begin with the
    /// same value.
    template <class Get, class Set, class T = std::decay_t<std::invoke_result_t<Get&>>>
    static Ref<Tween> Value(Shared* owner, Get get, Set set, std::type_identity_t<T> end, float seconds);
    /// Goes from one given value to another.
    template <class T, class Set>
    static Ref<Tween> Between(Shared* owner, const T& start, std::type_identity_t<T> end, Set set,
                              float seconds);

    Tween* SetDelay(float seconds);
    Tween* SetEase(Ease ease);
    /// An empty curve means an even speed.
    Tween* SetCurve(const Curve& curve);
    /// -1 means without end.
    Tween* SetLoops(int count, LoopMode mode = LoopMode::Restart);
    /// Follows the real time, also while the game is paused.
    Tween* SetRealTime(bool realTime = true);
    Tween* SetTimeScale(float scale);
    /// Keeps the tween after its end, so that it can be played again.
    Tween* Keep();
    /// Goes from the given end to the value that the object has when the tween first runs.
    Tween* ComeFromEnd();
    /// Sets the id by which Tweens::Restart finds the tween.
    Tween* SetId(std::string_view id);

    Tween* OnPlay(Call call);  // runs after the delay
    Tween* OnUpdate(Call call);
    Tween* OnComplete(Call call);
    Tween* OnKill(Call call);  // runs when the tween is dropped for good, also after its completion

    void Play();
    void Pause();
    /// Plays the tween from its start, with the same delay or another one.
    void Restart(std::optional<float> newDelay = std::nullopt);
    /// Goes back to the start value and waits there.
    void Rewind();
    /// Jumps to the end value.
    void Complete(bool withCallbacks = true);
    /// Ends the tween for good, at its present value or at the end value.
    virtual void Kill(bool complete = false);

    bool IsPlaying() const { return _state == State::Playing && !IsOver(); }
    bool IsOver() const { return _state == State::Killed || (_owner.Last() && !_owner); }
    /// The seconds of one loop, without the delay.
    float Duration() const { return _seconds; }
    Shared* Owner() const { return _owner.Last(); }
    const Text& Id() const { return _id; }

protected:
    friend class Tweens;
    friend class Sequence;

    enum class State { Playing, Paused, Finished, Killed };

    Tween(Shared* owner, float seconds) : _owner(owner), _seconds(seconds) {}

    virtual void Begin();
    /// Sets the value for this progress; `seconds` counts from the beginning of the loop.
    virtual void Apply(float seconds, float progress);
    /// Drops the owner and the functions, which may refer to the tween.
    virtual void LetGo();

    /// The whole duration with delay and loops.
    float Length() const;
    void Advance(float gameStep, float realStep);
    void GoTo(float time);
    void Show(float position);
    void Finish(bool withCallbacks);
    float Eased(float progress) const;
    void Tell(const Call& call);
    void Run(Call call);

    template <class T>
    static T Blend(const T& start, const T& end, float progress);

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
    float _time = 0;  // since the start, including the delay
    // Whether its first step, which has no length, is still to come: it makes the start visible.
    bool _fresh = true;
    bool _begun = false;   // whether the start value was read
    bool _shown = false;   // whether the delay is over
    bool _silent = false;  // whether it completes without callbacks

    std::function<void(float)> _apply;
    std::function<void()> _begin;
    Call _onPlay, _onUpdate, _onComplete, _onKill;
};

/// A value between start and end. Whole numbers are exact, however large they are, and so is the end.
template <class T>
T Tween::Blend(const T& start, const T& end, float progress) {
    if (progress == 1) return end;
    if constexpr (std::is_integral_v<T>)
        return static_cast<T>(std::llround(double(start) + (double(end) - double(start)) * progress));
    else
        return start + (end - start) * progress;
}

template <class T, class Set>
Ref<Tween> Tween::Between(Shared* owner, const T& start, std::type_identity_t<T> end, Set set,
                          float seconds) {
    return Progress(owner, seconds, [=](float progress) { set(Blend(start, end, progress)); });
}

template <class Get, class Set, class T>
Ref<Tween> Tween::Value(Shared* owner, Get get, Set set, std::type_identity_t<T> end, float seconds) {
    const auto start = std::make_shared<T>(end);
    return Progress(
        owner, seconds, [=](float progress) { set(Blend(*start, end, progress)); }, [=] { *start = get(); });
}

}  // namespace engine
