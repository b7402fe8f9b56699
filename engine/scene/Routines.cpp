#include "engine/scene/Routines.h"

#include "engine/core/Log.h"
#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"

namespace engine {
namespace {

std::vector<Ref<RoutineRun>> runs;
int passes = 0;
bool atFrameEnd = false;

/// Runs that ended stay in the list while it is walked.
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
    for (size_t i = 0; i < runs.size(); ++i)
        if (auto run = runs[i]; run->_owner.Last() == &owner) Stop(*run);
}

void Routines::ResumeFrame() {
    atFrameEnd = false;
    Resume(Moment::Frame);
}
void Routines::ResumeFixedStep() { Resume(Moment::FixedStep); }
void Routines::ResumeFrameEnd() {
    atFrameEnd = true;
    Resume(Moment::FrameEnd);
}

void Routines::Resume(Moment moment) {
    ++passes;
    const size_t started = runs.size();
    for (size_t i = 0; i < started; ++i)
        if (auto run = runs[i]; !run->IsFinished() && IsDue(*run, moment)) Advance(*run);
    --passes;
    Forget();
}

bool Routines::IsDue(const RoutineRun& run, Moment moment) {
    const Wait& wait = run._handle.promise().wait;
    const bool laterFrame = Time::Frame() > run._beganFrame;
    switch (wait.kind) {
        case Wait::Kind::Frame:
            return moment == Moment::Frame && laterFrame;
        case Wait::Kind::GameSeconds:
            return moment == Moment::Frame && laterFrame && Time::Now() - run._beganTime >= wait.seconds;
        case Wait::Kind::RealSeconds:
            return moment == Moment::Frame && laterFrame &&
                   Time::SinceStart() - run._beganTime >= wait.seconds;
        case Wait::Kind::FrameEnd:
            return moment == Moment::FrameEnd && (laterFrame || !run._beganAtFrameEnd);
        case Wait::Kind::FixedStep:
            return moment == Moment::FixedStep;
        case Wait::Kind::Condition: {
            bool holds = false;
            return moment == Moment::Frame && laterFrame &&
                   (!Contain([&] { holds = wait.condition(); }, &run) || holds);
        }
        case Wait::Kind::Run:
            return false;
    }
    return false;
}

/// Resumes the routine, and again while what it then waits for is over already.
void Routines::Advance(RoutineRun& run) {
    const Ref<RoutineRun> keep = &run;
    while (RunSegment(run)) {
        const Wait& wait = run._handle.promise().wait;
        run._beganFrame = Time::Frame();
        run._beganAtFrameEnd = atFrameEnd;
        run._beganTime = wait.kind == Wait::Kind::RealSeconds ? Time::SinceStart() : Time::Now();
        if (wait.kind != Wait::Kind::Run) return;
        if (wait.run && !wait.run->IsFinished()) return;
        if (wait.run && wait.run->_state == RoutineRun::State::Stopped) return Stop(run);
    }
}

/// False when the routine is over.
bool Routines::RunSegment(RoutineRun& run) {
    run._resuming = true;
    run._handle.resume();
    run._resuming = false;
    if (run._handle.done()) {
        if (auto error = run._handle.promise().error)
            Contain([&] { std::rethrow_exception(error); }, run._owner.Last());
        if (!run.IsFinished()) End(run, RoutineRun::State::Finished);
    }
    if (!run.IsFinished()) return true;
    std::exchange(run._handle, nullptr).destroy();
    return false;
}

void Routines::End(RoutineRun& run, RoutineRun::State state) {
    const Ref<RoutineRun> keep = &run;
    run._state = state;
    const bool suspended = !run._resuming && !run._handle.done();
    if (suspended) std::exchange(run._handle, nullptr).destroy();
    TellWaiting(run);
}

void Routines::TellWaiting(RoutineRun& ended) {
    for (size_t i = 0; i < runs.size(); ++i) {
        auto run = runs[i];
        if (run->IsFinished() || run->_resuming || !run->_handle) continue;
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
    atFrameEnd = false;
}

}  // namespace engine
