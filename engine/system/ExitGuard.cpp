/*
 * Registers an exit handler that saves the preferences and ends the process without running
 * destructors, but only while an ExitGuard exists.
 */
#include "engine/system/ExitGuard.h"

#include <cstdio>
#include <cstdlib>

#include "engine/core/Log.h"
#include "engine/system/Preferences.h"

namespace engine {

namespace {
bool isRunning = false;

void EndAtOnce(int code, void*) {
    // A handler cannot be taken back from on_exit, so this flag turns it off after a normal end of
    // the game.
    if (!isRunning) return;
    Contain(&Preferences::Save);
    // _Exit need not write out buffered output, so it happens here.
    std::fflush(nullptr);
    std::_Exit(code);
}
}  // namespace

ExitGuard::ExitGuard() {
    isRunning = true;
    on_exit(EndAtOnce, nullptr);
}

ExitGuard::~ExitGuard() { isRunning = false; }

}  // namespace engine
