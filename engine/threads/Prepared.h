#pragma once

#include <functional>
#include <memory>
#include <mutex>

#include "engine/core/Log.h"

namespace engine {

/// All that workers prepare for the main thread, which alone asks here.
class Preparations {
public:
    /// Told with the beginning of a frame.
    static bool AreDone() { return _count == 0; }

private:
    template <class T>
    friend class Prepared;

    /// Lets a worker do it. What is held is released on the main thread, after `done` was told there.
    static void Begin(std::function<void()> work, std::function<void()> done);

    inline static int _count = 0;
};

/// A value that a worker makes while the game goes on. Whoever needs it earlier waits, or makes it himself if
/// no worker has begun. Copies share it; what nobody holds any more is not made. After an error, which is in
/// the log, the value is empty. For the main thread only.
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

    /// Whether there is anything to come.
    explicit operator bool() const { return _work != nullptr; }
    /// Whether it can be had without waiting. It changes between two frames only, so that each frame of a
    /// film is the same every time.
    bool IsReady() const { return _work && _work->isTold; }

    T& operator*() const {
        if (!_work->isTold) _work->Finish();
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
