/*
 * Sends JSON over a stream socket, each value as an eight-byte length followed by its text. The
 * length goes out in the machine's own byte order, so both ends must share it.
 */
#include "tests/pilots/Channel.h"

#include <sys/socket.h>
#include <unistd.h>

using namespace engine;

// The channel owns its socket, hence it can't be copied.
Channel::~Channel() { close(_socket); }

void Channel::Send(const Json& value) const {
    const std::string text = value.Write();
    const uint64_t size = text.size();
    std::string bytes(reinterpret_cast<const char*>(&size), sizeof size);
    bytes += text;
    for (size_t sent = 0; sent < bytes.size();) {
        // MSG_NOSIGNAL turns a closed connection into an error result instead of a fatal SIGPIPE.
        // One call may take just part of the bytes.
        const ssize_t more = send(_socket, bytes.data() + sent, bytes.size() - sent, MSG_NOSIGNAL);
        if (more <= 0) return;  // Receive tells that the other program has ended
        sent += static_cast<size_t>(more);
    }
}

Json Channel::Receive() const {
    uint64_t size = 0;
    if (!Read(reinterpret_cast<char*>(&size), sizeof size)) return {};
    std::string text(size, '\0');
    return Read(text.data(), size) ? Json::ParseObject(text, "a message") : Json();
}

bool Channel::Read(char* bytes, size_t size) const {
    for (size_t read = 0; read < size;) {
        const ssize_t more = recv(_socket, bytes + read, size - read, 0);
        // Zero means that the other end has closed, and a negative result is an error.
        if (more <= 0) return false;
        read += static_cast<size_t>(more);
    }
    return true;
}
