#include "engine/threads/Job.h"

#include "engine/threads/Workers.h"

namespace engine {

Ref<Job> Job::Run(std::function<void()> work) {
    const auto job = Make<Job>();
    Workers::Run([job, work = std::move(work)] {
        job->_succeeded = Contain(work);
        job->_isDone = true;
    });
    return job;
}

}  // namespace engine
