#pragma once

#include <atomic>
#include <functional>

#include "engine/scene/Routine.h"

namespace engine {

/// Work on another thread that a routine waits for: `co_await Job::Run(…);`
class Job : public Operation {
public:
    static Ref<Job> Run(std::function<void()> work);

    bool IsDone() const override { return _isDone; }
    /// Whether the work has succeeded, once it has ended. If not, the error is in the log.
    bool Succeeded() const { return _succeeded; }

private:
    std::atomic<bool> _isDone = false;
    bool _succeeded = false;
};

}  // namespace engine
