#include "engine/threads/Workers.h"

#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>
#include <vector>

#include "engine/threads/Underway.h"

namespace engine {
namespace {

class Pool {
public:
    static Pool& Running() {
        static Pool pool;
        return pool;
    }

    void Add(std::function<void()> job) {
        Underway::Begin();
        {
            std::lock_guard lock(_mutex);
            _jobs.push_back(std::move(job));
        }
        _added.notify_one();
    }

private:
    Pool() {
        for (int i = 0; i < Workers::Count; ++i)
            _threads.emplace_back([this](std::stop_token stop) { Work(stop); });
    }

    void Work(std::stop_token stop) {
        while (auto job = Next(stop)) {
            Contain(job);
            job = nullptr;  // frees everything that the job refers to, before it counts as done
            Underway::End();
        }
    }

    /// The next job; none when there are no more and the program ends.
    std::function<void()> Next(std::stop_token stop) {
        std::unique_lock lock(_mutex);
        if (!_added.wait(lock, stop, [this] { return !_jobs.empty(); })) return nullptr;
        auto job = std::move(_jobs.front());
        _jobs.pop_front();
        return job;
    }

    std::mutex _mutex;
    std::condition_variable_any _added;
    std::deque<std::function<void()>> _jobs;
    std::vector<std::jthread> _threads;  // last, so that its threads end first: they use all of the above
};

}  // namespace

void Workers::Run(std::function<void()> job) { Pool::Running().Add(std::move(job)); }

}  // namespace engine
