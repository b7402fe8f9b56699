/*
 * Keeps one count under a mutex and wakes those who wait when it falls to zero, so each Begin
 * needs exactly one End.
 */
#include "engine/threads/Underway.h"

#include <chrono>
#include <condition_variable>
#include <mutex>

namespace engine {
namespace {

std::mutex countMutex;
std::condition_variable ended;
int count = 0;

}  // namespace

void Underway::Begin() {
    std::lock_guard lock(countMutex);
    ++count;
}

void Underway::End() {
    std::lock_guard lock(countMutex);
    if (--count == 0) ended.notify_all();
}

int Underway::Count() {
    std::lock_guard lock(countMutex);
    return count;
}

void Underway::Wait(float longest) {
    std::unique_lock lock(countMutex);
    // Returns at once if the count is already zero. Running out of time isn't reported; Count
    // tells.
    ended.wait_for(lock, std::chrono::duration<float>(longest), [] { return count == 0; });
}

}  // namespace engine
