#pragma once

#include <functional>
#include <memory>
#include <mutex>

#include "engine/core/Log.h"

namespace engine {

/// Everything that workers prepare for the main thread.
class Preparations {
public:
    /// Whether workers prepare nothing at the moment. The answer changes only at the beginning of a frame.
    static bool AreDone() { return _count == 0; }
    /// For how many milliseconds the main thread has waited for workers since the start. Benchmarks read it.
    static double Waited() { return _waited; }

private:
    template <class T>
    friend class Prepared;

    /// Runs the work on a worker thread, then `done` on the main thread. What `done` holds is released there.
    static void Begin(std::function<void()> work, std::function<void()> done);
    /// Runs what the main thread needs at once, and notes how long it waits in it.
    static void Hurry(const std::function<void()>& finish);

    inline static int _count = 0;
    inline static double _waited = 0;
};

/// A value that a worker makes while the game goes on. Only the main thread uses it. When it needs the value
/// earlier it waits for the worker, or makes the value itself if no worker has begun. Copies share the value.
/// It is not made if nobody holds it any more, and stays empty after an error, which is logged.
template <class T>
class Prepared {
public:
    Prepared() = default;
    explicit Prepared(std::function<T()> make) : _work(std::make_shared<Work>()) {
        _work->make = std::move(make);
        const auto finish = [work = _work.get(), held = std::weak_ptr(_work)] {
            if (held.use_count() > 1) work->Finish();
        };
        Preparations::Begin(finish, [work = _work] {
            work->make = nullptr;
            work->isTold = true;
        });
    }

    /// Whether there is a value, now or later.
    explicit operator bool() const { return _work != nullptr; }
    /// Whether the value can be used without waiting. The answer changes only at the beginning of a frame, so
    /// that each frame of a film is the same every time.
    bool IsReady() const { return _work && _work->isTold; }

    T& operator*() const {
        if (!_work->isTold) Preparations::Hurry([this] { _work->Finish(); });
        return _work->value;
    }
    T* operator->() const { return &**this; }

private:
    struct Work {
        void Finish() {
            std::call_once(once, [this] { Contain([this] { value = make(); }); });
        }

        std::function<T()> make;
        std::once_flag once;
        T value{};
        bool isTold = false;
    };

    std::shared_ptr<Work> _work;
};

}  // namespace engine
