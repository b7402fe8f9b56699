#include "tests/starter/Misfortune.h"

#include <dlfcn.h>
#include <signal.h>
#include <stdio.h>
#include <sys/socket.h>
#include <unistd.h>

#include <atomic>
#include <cerrno>

namespace {

std::atomic<int> momentsLeft = 0;
std::atomic<int> badPieces = 0;

void Pass() {
    if (--momentsLeft == 0) kill(getpid(), SIGKILL);
}

/// The system's function, which the one here hides.
template <class Function>
Function* Original(Function*, const char* name) {
    return reinterpret_cast<Function*>(dlsym(RTLD_NEXT, name));
}

/// Only pieces of this size are damaged. Smaller ones may be the head of an answer, and mistakes there are
/// noticed only after the time limit.
constexpr ssize_t Large = 2000;

void Say(const char* what) {
    puts(what);
    fflush(stdout);
}

}  // namespace

void Misfortune::KillAt(int moment) { momentsLeft = moment; }
void Misfortune::SpoilPieces(int count) { badPieces = count; }

// Libraries call these functions in place of the system's.

extern "C" int rename(const char* from, const char* to) noexcept {
    static const auto original = Original(rename, "rename");
    Pass();
    return original(from, to);
}

extern "C" int remove(const char* path) noexcept {
    static const auto original = Original(remove, "remove");
    Pass();
    return original(path);
}

extern "C" int unlinkat(int folder, const char* path, int flags) noexcept {
    static const auto original = Original(unlinkat, "unlinkat");
    Pass();
    return original(folder, path, flags);
}

extern "C" ssize_t recv(int socket, void* bytes, size_t size, int flags) {
    static const auto original = Original(recv, "recv");
    const ssize_t received = original(socket, bytes, size, flags);
    if (received > 0) Pass();
    if (received < Large || badPieces <= 0) return received;
    if (--badPieces % 2 == 0) {
        Say("cut off");
        errno = ECONNRESET;
        return -1;
    }
    Say("damaged");
    ++static_cast<char*>(bytes)[received - 1];
    return received;
}
