#include "engine/threads/Underway.h"

#include <chrono>
#include <condition_variable>
#include <mutex>

namespace engine {
namespace {

std::mutex mutex;
std::condition_variable ended;
int count = 0;

}  // namespace

void Underway::Begin() {
    std::lock_guard lock(mutex);
    ++count;
}

void Underway::End() {
    std::lock_guard lock(mutex);
    if (--count == 0) ended.notify_all();
}

int Underway::Count() {
    std::lock_guard lock(mutex);
    return count;
}

void Underway::Wait(float longest) {
    std::unique_lock lock(mutex);
    ended.wait_for(lock, std::chrono::duration<float>(longest), [] { return count == 0; });
}

}  // namespace engine
