#pragma once

#include <functional>
#include <type_traits>

#include "engine/threads/MainThread.h"

namespace engine {

/// Runs jobs on a few threads besides the main one.
class Workers {
public:
    static void Run(std::function<void()> job);

    /// What the job returns is handed to `then` on the main thread.
    template <class Job, class Then>
    static void Run(Job job, Then then) {
        Run([job = std::move(job), then = std::move(then)] {
            MainThread::Post([then, result = job()]() mutable { then(std::move(result)); });
        });
    }
};

}  // namespace engine
