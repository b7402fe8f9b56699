#include "engine/net/TcpConnection.h"

#include <netdb.h>
#include <sys/socket.h>
#include <unistd.h>

#include <algorithm>
#include <thread>

#include "engine/threads/MainThread.h"

namespace engine {
namespace {

constexpr size_t LongestLine = 1 << 20;

}  // namespace

TcpConnection::~TcpConnection() { close(_socket); }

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
    const bool isSending = !_unsent.empty();
    if (!isSending) {
        const ssize_t sent = send(_socket, text.data(), text.size(), MSG_NOSIGNAL | MSG_DONTWAIT);
        text.remove_prefix(std::max<ssize_t>(sent, 0));
    }
    _unsent += text;
    if (!isSending && !_unsent.empty())
        std::thread([self = Ref<TcpConnection>(this)] { self->SendRest(); }).detach();
}

void TcpConnection::SendRest() {
    std::unique_lock lock(_mutex);
    while (!_unsent.empty()) {
        const std::string part = _unsent.substr(0, 1 << 16);
        lock.unlock();
        const ssize_t sent = send(_socket, part.data(), part.size(), MSG_NOSIGNAL);
        lock.lock();
        _unsent.erase(0, sent > 0 ? static_cast<size_t>(sent) : _unsent.npos);
    }
}

void TcpConnection::Close() { shutdown(_socket, SHUT_RDWR); }

void TcpConnection::ReadLines(const Ref<TcpConnection>& connection,
                              const std::weak_ptr<const LineHandler>& handler) {
    const auto hand = [&](std::string line) {
        MainThread::Post([=, line = std::move(line)] {
            if (const auto alive = handler.lock()) (*alive)(connection, line);
        });
    };
    std::string unread;
    char part[4096];
    for (ssize_t count; (count = recv(connection->_socket, part, sizeof(part), 0)) > 0;) {
        unread.append(part, static_cast<size_t>(count));
        size_t begin = 0;
        for (size_t end; (end = unread.find('\n', begin)) != unread.npos; begin = end + 1)
            hand(unread.substr(begin, end - begin));
        unread.erase(0, begin);
        if (unread.size() > LongestLine) return connection->Close();
    }
}

}  // namespace engine
