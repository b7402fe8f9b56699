#include "engine/scene/Routines.h"

#include <array>

#include "engine/core/Log.h"
#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"

namespace engine {
namespace {

std::vector<Ref<RoutineRun>> runs;
int passes = 0;
std::array<int, 3> lastFrames{-1, -1, -1};  // the last frame in which each moment was reached

constexpr const char* CallName = "a routine";

/// Removes the runs that have ended, unless the list is just being used.
void Forget() {
    if (passes == 0) std::erase_if(runs, [](const auto& run) { return run->IsFinished(); });
}

}  // namespace

Ref<RoutineRun> Routines::Start(Component& owner, Routine routine, std::string_view tag) {
    if (!owner.IsAlive() || !owner.Object()->IsActive()) {
        Log::Warning("a routine was not started: its object is not active", &owner);
        return nullptr;
    }
    auto run = Make<RoutineRun>();
    run->_owner = &owner;
    run->_handle = routine.Release();
    run->_handle.promise().run = run;
    run->_tag = tag;
    ++owner._routines;
    runs.push_back(run);
    Advance(*run);
    return run;
}

void Routines::Stop(RoutineRun& run) {
    if (!run.IsFinished()) End(run, RoutineRun::State::Stopped);
}

void Routines::Stop(const Component& owner, std::string_view tag) {
    for (size_t i = 0; i < runs.size(); ++i)
        if (auto run = runs[i]; run->_owner.Last() == &owner && run->_tag == tag) Stop(*run);
}

void Routines::StopAll(const Component& owner) {
    for (size_t i = 0; i < runs.size() && owner._routines > 0; ++i)
        if (auto run = runs[i]; run->_owner.Last() == &owner) Stop(*run);
}

void Routines::ResumeFrame() { Resume(Moment::Frame); }
void Routines::ResumeFixedStep() { Resume(Moment::FixedStep); }
void Routines::ResumeFrameEnd() { Resume(Moment::FrameEnd); }

void Routines::Resume(Moment moment) {
    lastFrames[static_cast<size_t>(moment)] = Time::Frame();
    ++passes;
    const size_t started = runs.size();
    for (size_t i = 0; i < started; ++i)
        if (auto run = runs[i]; !run->IsFinished() && IsDue(*run, moment)) Advance(*run);
    --passes;
    Forget();
}

Routines::Moment Routines::MomentOf(const Wait& wait) {
    if (wait.kind == Wait::Kind::FrameEnd) return Moment::FrameEnd;
    if (wait.kind == Wait::Kind::FixedStep) return Moment::FixedStep;
    return Moment::Frame;
}

bool Routines::IsDue(RoutineRun& run, Moment moment) {
    const Wait& wait = run._handle.promise().wait;
    if (MomentOf(wait) != moment || Time::Frame() < run._earliestFrame) return false;
    switch (wait.kind) {
        case Wait::Kind::GameSeconds:
            return Time::Now() >= run._due;
        case Wait::Kind::RealSeconds:
            return Time::SinceStart() >= run._due;
        case Wait::Kind::Condition:
            return Holds(run);
        case Wait::Kind::Run:
            return false;
        default:
            return true;
    }
}

/// Whether the wait of a run is over. A condition that throws is over, too, and the routine gets its error.
bool Routines::Holds(RoutineRun& run) {
    Routine::promise_type& promise = run._handle.promise();
    bool holds = true;
    run._isBusy = true;
    try {
        const RunningCall call(run._owner.Last(), CallName);
        holds = promise.wait.condition();
    } catch (...) {
        promise.error = std::current_exception();
    }
    run._isBusy = false;
    if (run.IsFinished()) Free(run);
    return holds && !run.IsFinished();
}

/// Resumes the routine. It continues as long as the next wait is already over.
void Routines::Advance(RoutineRun& run) {
    const Ref<RoutineRun> keep = &run;
    while (RunSegment(run)) {
        BeginWait(run);
        const Wait& wait = run._handle.promise().wait;
        if (wait.kind != Wait::Kind::Run) return;
        if (wait.run && !wait.run->IsFinished()) return;
        if (wait.run && wait.run->_state == RoutineRun::State::Stopped) return Stop(run);
    }
}

/// Runs the routine until its next wait. False when it has ended.
bool Routines::RunSegment(RoutineRun& run) {
    run._isBusy = true;
    {
        const RunningCall call(run._owner.Last(), CallName);
        run._handle.resume();
    }
    run._isBusy = false;
    if (run._handle.done()) {
        if (auto error = run._handle.promise().error)
            Contain([&] { std::rethrow_exception(error); }, run._owner.Last());
        if (!run.IsFinished()) End(run, RoutineRun::State::Finished);
    }
    if (run.IsFinished()) Free(run);
    return !run.IsFinished();
}

/// Begins a wait. When its moment has already passed in this frame, it ends in the next one.
void Routines::BeginWait(RoutineRun& run) {
    const Wait& wait = run._handle.promise().wait;
    const Moment moment = MomentOf(wait);
    const bool isPast = moment == Moment::Frame || lastFrames[static_cast<size_t>(moment)] == Time::Frame();
    run._earliestFrame = Time::Frame() + (isPast ? 1 : 0);
    run._due = (wait.kind == Wait::Kind::RealSeconds ? Time::SinceStart() : Time::Now()) + wait.seconds;
}

void Routines::End(RoutineRun& run, RoutineRun::State state) {
    const Ref<RoutineRun> keep = &run;
    run._state = state;
    --run._owner.Last()->_routines;
    TellWaiting(run);
    if (!run._isBusy && !run._handle.done()) Free(run);
}

/// Frees everything that the routine has used, since somebody may keep the run for long after its end.
void Routines::Free(RoutineRun& run) {
    if (run._handle) std::exchange(run._handle, nullptr).destroy();
    run._owner = nullptr;
}

void Routines::TellWaiting(RoutineRun& ended) {
    for (size_t i = 0; i < runs.size(); ++i) {
        auto run = runs[i];
        if (run->IsFinished() || run->_isBusy || !run->_handle) continue;
        const Wait& wait = run->_handle.promise().wait;
        if (wait.kind != Wait::Kind::Run || wait.run != &ended) continue;
        if (ended._state == RoutineRun::State::Stopped)
            Stop(*run);
        else
            Advance(*run);
    }
}

void Routines::Reset() {
    for (size_t i = 0; i < runs.size(); ++i) Stop(*Ref<RoutineRun>(runs[i]));
    runs.clear();
    lastFrames.fill(-1);
}

}  // namespace engine
