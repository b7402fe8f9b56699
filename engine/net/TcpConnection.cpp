/*
 * Exchanges text over a TCP socket. Write sends what the socket takes at once and leaves the rest
 * in _unsent to a thread of its own, so it does not wait for the network. ReadLine blocks and
 * collects bytes in _unread until a line is complete; ReadLines passes such lines to the main
 * thread.
 */
#include "engine/net/TcpConnection.h"

#include <netdb.h>
#include <sys/socket.h>
#include <unistd.h>

#include <cerrno>
#include <thread>

#include "engine/threads/MainThread.h"

namespace engine {
namespace {

constexpr size_t LongestLine = 1 << 20;

}  // namespace

TcpConnection::~TcpConnection() { close(_socket); }

// Blocks while it looks up the name and tries each address in turn; null when none accepts.
Ref<TcpConnection> TcpConnection::Open(const std::string& host, int port) {
    addrinfo hints{}, *found = nullptr;
    hints.ai_socktype = SOCK_STREAM;
    if (getaddrinfo(host.c_str(), std::to_string(port).c_str(), &hints, &found) != 0) return nullptr;
    const std::unique_ptr<addrinfo, decltype(&freeaddrinfo)> guard(found, freeaddrinfo);
    for (const addrinfo* each = found; each; each = each->ai_next) {
        const int socket = ::socket(each->ai_family, SOCK_STREAM | SOCK_CLOEXEC, 0);
        if (socket < 0) continue;
        if (connect(socket, each->ai_addr, each->ai_addrlen) == 0) return Make<TcpConnection>(socket);
        close(socket);
    }
    return nullptr;
}

void TcpConnection::Write(std::string_view text) {
    std::lock_guard lock(_mutex);
    // Unsent text means that a thread is already sending. New text must then queue behind it, or
    // it would overtake.
    const bool isSending = !_unsent.empty();
    if (!isSending) text.remove_prefix(Send(text, MSG_DONTWAIT));
    _unsent += text;
    if (!isSending && !_unsent.empty())
        std::thread([self = Ref<TcpConnection>(this)] { self->SendRest(); }).detach();
}

void TcpConnection::SendRest() {
    std::unique_lock lock(_mutex);
    while (!_unsent.empty()) {
        // A copy, since _unsent may grow while the lock is released. Write only appends, so the
        // sent bytes are still in front afterwards.
        const std::string part = _unsent.substr(0, 1 << 16);
        lock.unlock();
        const size_t sent = Send(part, 0);
        lock.lock();
        _unsent.erase(0, sent);
    }
}

/// Sends a part of the text. Returns how many bytes need not be sent any more: all of them when the other
/// side is gone.
size_t TcpConnection::Send(std::string_view text, int flags) {
    // Without MSG_NOSIGNAL, a closed connection would raise SIGPIPE, which ends the program by
    // default.
    const ssize_t sent = send(_socket, text.data(), text.size(), MSG_NOSIGNAL | flags);
    if (sent >= 0) return static_cast<size_t>(sent);
    if (errno == EAGAIN) return 0;
    _isOpen = false;
    return text.size();
}

// Wakes a ReadLine that waits in recv. The descriptor stays taken until the destructor.
void TcpConnection::Close() {
    _isOpen = false;
    shutdown(_socket, SHUT_RDWR);
}

bool TcpConnection::ReadLine(std::string& line, std::string_view end) {
    char part[4096];
    size_t length;
    while ((length = _unread.find(end)) == _unread.npos) {
        if (_unread.size() > LongestLine) return Close(), false;
        const ssize_t count = recv(_socket, part, sizeof(part), 0);
        if (count <= 0) return false;
        _unread.append(part, static_cast<size_t>(count));
    }
    line.assign(_unread, 0, length);
    _unread.erase(0, length + end.size());
    return true;
}

void TcpConnection::ReadLines(const Ref<TcpConnection>& connection,
                              const std::weak_ptr<const LineHandler>& handler, std::string_view end) {
    for (std::string line; connection->ReadLine(line, end);)
        MainThread::Post([=] {
            if (const auto alive = handler.lock()) (*alive)(connection, line);
        });
}

}  // namespace engine
