#pragma once

#include <functional>

namespace UIBinding {

/// Lets any thread act on pages, which only the main thread may touch.
class MainThreadDispatcher {
public:
    /// Runs the call immediately on the main thread. From other threads it runs at the beginning of the next
    /// frame, in the order of the calls.
    static void DispatchToMainThread(std::function<void()> dispatchCall);
};

}  // namespace UIBinding
