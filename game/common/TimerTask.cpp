/*
 * Offers an operation whose end is fixed when it is made, so time before anybody waits for it
 * counts too.
 */
#include "game/common/TimerTask.h"

#include "engine/scene/Time.h"

using namespace engine;

namespace {

struct Sleep : Operation {
    explicit Sleep(TimeSpan duration) : end(Time::SinceStart() + duration.TotalSeconds()) {}
    const double end;
    bool IsDone() const override { return Time::SinceStart() >= end; }
};

}  // namespace

Ref<Operation> TimerTask::SleepAsync(TimeSpan duration) { return Make<Sleep>(duration); }
