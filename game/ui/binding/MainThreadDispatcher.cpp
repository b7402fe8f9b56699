/*
 * Work given on the main thread is done when the call returns; posted work can outlive its
 * caller's locals, so it must not refer to them.
 */
#include "game/ui/binding/MainThreadDispatcher.h"

#include "engine/threads/MainThread.h"

namespace UIBinding {

void MainThreadDispatcher::DispatchToMainThread(std::function<void()> dispatchCall) {
    if (engine::MainThread::IsCurrent())
        dispatchCall();
    else
        engine::MainThread::Post(std::move(dispatchCall));
}

}  // namespace UIBinding
