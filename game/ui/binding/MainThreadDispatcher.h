#pragma once

#include <functional>

namespace UIBinding {

/// Lets any thread act on pages, which only the main thread may touch.
class MainThreadDispatcher {
public:
    /// At once on the main thread; from any other at the beginning of the next frame, in the order given.
    static void DispatchToMainThread(std::function<void()> dispatchCall);
};

}  // namespace UIBinding
