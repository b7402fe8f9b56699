#pragma once

#include <coroutine>
#include <exception>
#include <functional>
#include <string>
#include <vector>

#include "engine/core/Shared.h"

namespace engine {

class Component;
class RoutineRun;

/// Something that a routine can wait for. It is asked immediately, and then in every frame.
class Operation : public Shared {
public:
    virtual bool IsDone() const = 0;
};

/// What a routine waits for. It has no start time, so many routines can use the same one.
struct [[nodiscard]] Wait {
    enum class Kind { Frame, GameSeconds, RealSeconds, FrameEnd, FixedStep, Condition, Run };

    Kind kind = Kind::Frame;
    float seconds = 0;
    std::function<bool()> condition;
    Ref<RoutineRun> run;
};

/// `co_await NextFrame();` Frame and time waits never end in the frame in which they began, not even 0
/// seconds.
inline Wait NextFrame() { return {}; }
inline Wait Seconds(float seconds) { return {Wait::Kind::GameSeconds, seconds, {}, {}}; }
inline Wait RealSeconds(float seconds) { return {Wait::Kind::RealSeconds, seconds, {}, {}}; }
inline Wait EndOfFrame() { return {Wait::Kind::FrameEnd, 0, {}, {}}; }
inline Wait FixedStep() { return {Wait::Kind::FixedStep, 0, {}, {}}; }
/// Waits until the condition holds. When it holds already, the routine goes on in this frame.
inline Wait Until(std::function<bool()> condition) {
    return {Wait::Kind::Condition, 0, std::move(condition), {}};
}

/// A function that goes on over several frames:
///
///     Routine HUDPage::Blink(int times) {
///         for (int i = 0; i < times; ++i) {
///             _icon->SetVisible(i % 2 == 0);
///             co_await Seconds(0.3f);
///         }
///     }
///
/// `StartRoutine(Blink(3))` runs it. It may wait for another routine: `co_await Blink(3);`. The object whose
/// method it is, and every object passed by pointer, can be read as long as the routine runs. A lambda with
/// captures can't be a routine, since these are destroyed at the first wait.
class [[nodiscard]] Routine {
public:
    struct promise_type;
    using Handle = std::coroutine_handle<promise_type>;

    Routine(Routine&& other) noexcept : _handle(std::exchange(other._handle, nullptr)) {}
    Routine& operator=(Routine&&) = delete;
    ~Routine() {
        if (_handle) _handle.destroy();
    }

    Handle Release() { return std::exchange(_handle, nullptr); }

private:
    explicit Routine(Handle handle) : _handle(handle) {}

    Handle _handle;
};

struct Routine::promise_type {
    template <class... Args>
    explicit promise_type(Args&... args) {
        (Keep(args), ...);
    }

    Routine get_return_object() { return Routine(Handle::from_promise(*this)); }
    std::suspend_always initial_suspend() noexcept { return {}; }
    std::suspend_always final_suspend() noexcept { return {}; }
    void return_void() {}
    void unhandled_exception() { error = std::current_exception(); }

    struct Awaiter {
        promise_type& promise;
        Wait wait;
        bool await_ready() const;
        void await_suspend(std::coroutine_handle<>) { promise.wait = std::move(wait); }
        void await_resume() const {
            if (promise.error) std::rethrow_exception(std::exchange(promise.error, nullptr));
        }
    };
    Awaiter await_transform(Wait next) { return {*this, std::move(next)}; }
    Awaiter await_transform(std::nullptr_t) { return {*this, {}}; }
    Awaiter await_transform(Routine inner);
    Awaiter await_transform(Ref<RoutineRun> other);
    template <class T>
        requires std::is_base_of_v<Operation, T>
    Awaiter await_transform(Ref<T> operation) {
        return {*this, Until([operation] { return !operation.Last() || operation->IsDone(); })};
    }

    Wait wait;
    std::exception_ptr error;  // the error of the routine, or of the condition that it waits for
    RoutineRun* run = nullptr;

private:
    template <class T>
    void Keep(T& argument) {
        if constexpr (std::is_base_of_v<Shared, T>)
            _kept.push_back(const_cast<std::remove_const_t<T>*>(&argument));
        else if constexpr (std::is_pointer_v<T>)
            if constexpr (std::is_base_of_v<Shared, std::remove_pointer_t<T>>)
                _kept.push_back(const_cast<std::remove_const_t<std::remove_pointer_t<T>>*>(argument));
    }

    std::vector<Ref<Shared>> _kept;
};

/// A started routine. Keep it to stop the routine, or to wait for it.
class RoutineRun : public Shared {
public:
    ~RoutineRun() override;

    bool IsFinished() const { return _state != State::Running; }
    /// Ends the routine. One that stops itself still runs until its next wait.
    void Stop();

private:
    friend class Routines;
    friend struct Routine::promise_type;

    enum class State { Running, Finished, Stopped };

    Ref<Component> _owner;
    Routine::Handle _handle;
    std::string _tag;
    State _state = State::Running;
    bool _isBusy = false;  // whether its code is running just now
    int _earliestFrame = 0;
    double _due = 0;
};

}  // namespace engine
