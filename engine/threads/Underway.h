#pragma once

namespace engine {

/// Counts what goes on beside the main thread and comes to an end by itself: jobs, and requests that wait for
/// their replies.
class Underway {
public:
    static void Begin();
    static void End();
    /// Returns when nothing is under way, or after so many real seconds.
    static void Wait(float longest);
};

}  // namespace engine
