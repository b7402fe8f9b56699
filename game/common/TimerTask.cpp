#include "game/common/TimerTask.h"

#include "engine/threads/Workers.h"

using namespace engine;

namespace {

struct Sleep : Operation {
    std::atomic<bool> done = false;
    bool IsDone() const override { return done; }
};

}  // namespace

Ref<Operation> TimerTask::SleepAsync(TimeSpan duration) {
    const auto sleep = Make<Sleep>();
    Workers::RunAfter(static_cast<float>(duration.TotalSeconds()), [sleep] { sleep->done = true; });
    return sleep;
}
