/*
 * Counts unfinished preparations and adds up waiting time, in plain variables that rely on Begin
 * and Hurry being called on the main thread.
 */
#include "engine/threads/Prepared.h"

#include <ctime>

#include "engine/threads/Workers.h"

namespace engine {

void Preparations::Begin(std::function<void()> work, std::function<void()> done) {
    ++_count;
    // Workers::Run needs a result to pass on. It skips the callback after an error, so work has to
    // contain its own or _count stays raised.
    const auto run = [work = std::move(work)] { return work(), true; };
    Workers::Run(run, [done = std::move(done)](bool) {
        --_count;
        done();
    });
}

void Preparations::Hurry(const std::function<void()>& finish) {
    // Real time minus this thread's computing time: 10 ms in finish with 4 ms of computing adds 6.
    const auto idle = [] {
        timespec now, worked;
        clock_gettime(CLOCK_MONOTONIC, &now);
        clock_gettime(CLOCK_THREAD_CPUTIME_ID, &worked);
        return static_cast<double>(now.tv_sec - worked.tv_sec) * 1e3 +
               static_cast<double>(now.tv_nsec - worked.tv_nsec) / 1e6;
    };
    const double before = idle();
    finish();
    _waited += idle() - before;
}

}  // namespace engine
