#pragma once

namespace engine {

/// Counts work in the background that ends by itself: jobs, and requests that wait for their replies.
class Underway {
public:
    static void Begin();
    static void End();
    static int Count();
    /// Waits until no such work is left, but no longer than so many real seconds.
    static void Wait(float longest);
};

}  // namespace engine
