/*
 * Runs work on a shared worker or a thread of its own; the running lambda holds a reference, so
 * the job outlives a caller that drops it.
 */
#include "engine/threads/Job.h"

#include <thread>

#include "engine/threads/Underway.h"
#include "engine/threads/Workers.h"

namespace engine {

Ref<Job> Job::Run(std::function<void()> work) {
    const auto job = Make<Job>();
    Workers::Run([job, work = std::move(work)] { job->Do(work); });
    return job;
}

Ref<Job> Job::RunApart(std::function<void()> work) {
    const auto job = Make<Job>();
    // Counted before the thread starts, so that Underway::Wait can't miss it.
    Underway::Begin();
    std::thread([job, work = std::move(work)] {
        job->Do(work);
        Underway::End();
    }).detach();
    return job;
}

void Job::Do(const std::function<void()>& work) {
    _succeeded = Contain(work);
    // Must come last: this atomic write makes the plain _succeeded visible to the thread that
    // polls IsDone.
    _isDone = true;
}

}  // namespace engine
