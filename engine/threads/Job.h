#pragma once

#include <atomic>
#include <functional>

#include "engine/scene/Routine.h"

namespace engine {

/// Work on another thread that a routine waits for: `co_await Job::Run(…);`
class Job : public Operation {
public:
    static Ref<Job> Run(std::function<void()> work);
    /// The same for work that waits for other machines, perhaps for minutes. It has a thread of its own, so
    /// that neither the workers nor the end of the program have to wait, too.
    static Ref<Job> RunApart(std::function<void()> work);

    bool IsDone() const override { return _isDone; }
    /// Whether the work has succeeded, once it has ended. If not, the error is in the log.
    bool Succeeded() const { return _succeeded; }

private:
    void Do(const std::function<void()>& work);

    std::atomic<bool> _isDone = false;
    bool _succeeded = false;
};

}  // namespace engine
