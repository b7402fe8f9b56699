#include "engine/system/CrashReport.h"

#include <cxxabi.h>
#include <dlfcn.h>
#include <execinfo.h>
#include <signal.h>
#include <unistd.h>

#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <utility>

#include "engine/core/RunningCall.h"

// The sanitizers report most faults themselves, before the program crashes.
extern "C" void __sanitizer_set_death_callback(void (*callback)()) __attribute__((weak));

namespace engine {
namespace {

constexpr int Signals[] = {SIGSEGV, SIGBUS, SIGFPE, SIGILL, SIGABRT};
struct sigaction before[NSIG];

/// A stack for the report, since an endless recursion has used up the normal one.
alignas(16) char ownStack[1 << 16];

void TellFunctions() {
    void* places[64];
    const int count = backtrace(places, 64);
    for (int i = 0; i < count; ++i) {
        Dl_info function{};
        if (!dladdr(places[i], &function) || !function.dli_sname) continue;
        char* name = abi::__cxa_demangle(function.dli_sname, nullptr, nullptr, nullptr);
        std::fprintf(stderr, "    %s\n", name ? name : function.dli_sname);
        std::free(name);
    }
}

void TellCall(const char* fault) {
    static bool isTold = false;
    if (std::exchange(isTold, true)) return;
    const std::string call = RunningCall::Name();
    std::fprintf(stderr, "crash: %s in %s\n", fault, call.empty() ? "the engine" : call.c_str());
}

/// Writes the report. The fault then happens again, and ends the program as it would without this.
void OnCrash(int signal) {
    sigaction(signal, &before[signal], nullptr);
    alarm(5);  // the report may need memory that the fault has left locked
    if (before[signal].sa_handler == SIG_DFL) TellFunctions();
    TellCall(strsignal(signal));
    alarm(0);
}

}  // namespace

void CrashReport::Enable() {
    const stack_t stack{.ss_sp = ownStack, .ss_flags = 0, .ss_size = sizeof(ownStack)};
    sigaltstack(&stack, nullptr);
    struct sigaction action{};
    action.sa_handler = OnCrash;
    action.sa_flags = SA_ONSTACK;
    for (const int signal : Signals) sigaction(signal, &action, &before[signal]);
    if (__sanitizer_set_death_callback) __sanitizer_set_death_callback([] { TellCall("a fault"); });
}

}  // namespace engine
