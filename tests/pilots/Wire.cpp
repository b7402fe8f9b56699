#include "tests/pilots/Wire.h"

#include <dlfcn.h>
#include <sys/socket.h>

#include <cerrno>

#include "engine/scene/Time.h"

namespace {

bool isCut = false;

/// The system's function, which the one here hides.
template <class Function>
Function* Original(Function*, const char* name) {
    return reinterpret_cast<Function*>(dlsym(RTLD_NEXT, name));
}

bool CarriesPackets(int socket) {
    int type = 0;
    socklen_t size = sizeof type;
    return getsockopt(socket, SOL_SOCKET, SO_TYPE, &type, &size) == 0 && type == SOCK_DGRAM;
}

}  // namespace

void Wire::Cut(bool isCut) { ::isCut = isCut; }

// The library for packets calls these functions in place of its own and the system's.

extern "C" uint32_t enet_time_get() {
    constexpr double Begin = 1;  // 0 stands for no time there
    return static_cast<uint32_t>(static_cast<int64_t>((Begin + engine::Time::SinceStart()) * 1000));
}

extern "C" ssize_t sendmsg(int socket, const msghdr* message, int flags) {
    static const auto original = Original(sendmsg, "sendmsg");
    if (!isCut || !CarriesPackets(socket)) return original(socket, message, flags);
    ssize_t size = 0;
    for (size_t i = 0; i < message->msg_iovlen; ++i)
        size += static_cast<ssize_t>(message->msg_iov[i].iov_len);
    return size;
}

extern "C" ssize_t recvmsg(int socket, msghdr* message, int flags) {
    static const auto original = Original(recvmsg, "recvmsg");
    ssize_t size = original(socket, message, flags);
    if (!isCut || !CarriesPackets(socket)) return size;
    while (size >= 0) size = original(socket, message, flags);
    errno = EWOULDBLOCK;
    return -1;
}
