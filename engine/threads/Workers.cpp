#include "engine/threads/Workers.h"

#include <chrono>
#include <condition_variable>
#include <map>
#include <mutex>
#include <thread>
#include <vector>

namespace engine {
namespace {

using Clock = std::chrono::steady_clock;

class Pool {
public:
    static Pool& Running() {
        static Pool pool;
        return pool;
    }

    void Add(Clock::time_point due, std::function<void()> job) {
        {
            std::lock_guard lock(_mutex);
            _jobs.emplace(due, std::move(job));
        }
        _changed.notify_all();
    }

private:
    Pool() {
        for (int i = 0; i < 3; ++i) _threads.emplace_back([this](std::stop_token stop) { Work(stop); });
    }

    void Work(std::stop_token stop) {
        while (auto job = Next(stop)) Contain(job);
    }

    std::function<void()> Next(std::stop_token stop) {
        std::unique_lock lock(_mutex);
        while (_jobs.empty() || _jobs.begin()->first > Clock::now()) {
            if (stop.stop_requested()) return nullptr;
            WaitForNext(lock, stop);
        }
        return std::move(_jobs.extract(_jobs.begin()).mapped());
    }

    void WaitForNext(std::unique_lock<std::mutex>& lock, std::stop_token stop) {
        if (_jobs.empty()) {
            _changed.wait(lock, stop, [this] { return !_jobs.empty(); });
            return;
        }
        const auto due = _jobs.begin()->first;
        _changed.wait_until(lock, stop, due,
                            [=, this] { return _jobs.empty() || _jobs.begin()->first < due; });
    }

    std::mutex _mutex;
    std::condition_variable_any _changed;
    std::multimap<Clock::time_point, std::function<void()>> _jobs;  // by when they are due
    std::vector<std::jthread> _threads;                             // last: its threads use all of the above
};

}  // namespace

void Workers::Run(std::function<void()> job) { Pool::Running().Add(Clock::now(), std::move(job)); }

void Workers::RunAfter(float seconds, std::function<void()> job) {
    const auto delay = std::chrono::duration_cast<Clock::duration>(std::chrono::duration<float>(seconds));
    Pool::Running().Add(Clock::now() + delay, std::move(job));
}

}  // namespace engine
