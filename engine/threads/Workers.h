#pragma once

#include <functional>
#include <memory>
#include <optional>

#include "engine/core/Log.h"
#include "engine/threads/MainThread.h"

namespace engine {

/// Runs jobs on a few threads besides the main one.
class Workers {
public:
    static constexpr int Count = 3;

    static void Run(std::function<void()> job);

    /// Runs a job, and then calls `then` with its result on the main thread, unless the job has thrown an
    /// error. `then` is also destroyed on the main thread.
    template <class Job, class Then>
    static void Run(Job job, Then then) {
        Run([job = std::move(job), then = std::make_shared<Then>(std::move(then))]() mutable {
            std::optional<decltype(job())> result;
            Contain([&] { result = job(); });
            MainThread::Post([then = std::move(then), result = std::move(result)]() mutable {
                if (result) (*then)(std::move(*result));
            });
        });
    }
};

}  // namespace engine
