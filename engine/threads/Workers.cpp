#include "engine/threads/Workers.h"

#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>
#include <vector>

#include "engine/core/Log.h"

namespace engine {
namespace {

class Pool {
public:
    Pool() {
        for (int i = 0; i < 3; ++i) _threads.emplace_back([this](std::stop_token stop) { Work(stop); });
    }

    void Add(std::function<void()> job) {
        {
            std::lock_guard lock(_mutex);
            _jobs.push_back(std::move(job));
        }
        _changed.notify_one();
    }

private:
    void Work(std::stop_token stop) {
        while (auto job = Next(stop)) Contain(job);
    }

    std::function<void()> Next(std::stop_token stop) {
        std::unique_lock lock(_mutex);
        if (!_changed.wait(lock, stop, [this] { return !_jobs.empty(); })) return nullptr;
        auto job = std::move(_jobs.front());
        _jobs.pop_front();
        return job;
    }

    std::mutex _mutex;
    std::condition_variable_any _changed;
    std::deque<std::function<void()>> _jobs;
    std::vector<std::jthread> _threads;  // last: its threads use all of the above
};

}  // namespace

void Workers::Run(std::function<void()> job) {
    static Pool pool;
    pool.Add(std::move(job));
}

}  // namespace engine
