#pragma once

#include <string_view>

#include "engine/scene/Routine.h"

namespace engine {

/// Resumes the started routines, in the order in which they were started.
class Routines {
public:
    /// None, and a line in the log, when the owner's object is not active in the scene.
    static Ref<RoutineRun> Start(Component& owner, Routine routine, std::string_view tag);
    static void Stop(RoutineRun& run);
    static void Stop(const Component& owner, std::string_view tag);
    static void StopAll(const Component& owner);

    // The moments in a frame at which waits end.
    static void ResumeFrame();
    static void ResumeFixedStep();
    static void ResumeFrameEnd();

    static void Reset();

private:
    enum class Moment { Frame, FixedStep, FrameEnd };

    static Moment MomentOf(const Wait& wait);
    static void Resume(Moment moment);
    static bool IsDue(RoutineRun& run, Moment moment);
    static bool Holds(RoutineRun& run);
    static void Advance(RoutineRun& run);
    static bool RunSegment(RoutineRun& run);
    static void BeginWait(RoutineRun& run);
    static void End(RoutineRun& run, RoutineRun::State state);
    static void Free(RoutineRun& run);
    static void TellWaiting(RoutineRun& ended);
};

}  // namespace engine
