/*
 * Collects calls under a mutex until Run takes them all and runs them in the order of posting.
 */
#include "engine/threads/MainThread.h"

#include <mutex>
#include <thread>
#include <vector>

#include "engine/core/Log.h"

namespace engine {
namespace {

// Set while globals are initialized, which happens on the thread that starts the program.
const std::thread::id mainThread = std::this_thread::get_id();
std::mutex postedMutex;
std::vector<std::function<void()>> posted;

}  // namespace

bool MainThread::IsCurrent() { return std::this_thread::get_id() == mainThread; }

void MainThread::Post(std::function<void()> call) {
    std::lock_guard lock(postedMutex);
    posted.push_back(std::move(call));
}

void MainThread::Run() {
    std::vector<std::function<void()>> calls;
    {
        // The lock covers only the swap, so a call may post another one, which then waits for the
        // next Run.
        std::lock_guard lock(postedMutex);
        calls.swap(posted);
    }
    for (const auto& call : calls) Contain(call);
}

}  // namespace engine
