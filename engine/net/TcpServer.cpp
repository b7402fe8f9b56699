#include "engine/net/TcpServer.h"

#include <arpa/inet.h>
#include <netdb.h>
#include <sys/socket.h>
#include <unistd.h>

#include "engine/core/Error.h"
#include "engine/threads/MainThread.h"

namespace engine {
namespace {

constexpr size_t LongestLine = 1 << 20;

}  // namespace

TcpConnection::~TcpConnection() { close(_socket); }

std::shared_ptr<TcpConnection> TcpConnection::Open(const std::string& host, int port) {
    addrinfo hints{}, *found = nullptr;
    hints.ai_socktype = SOCK_STREAM;
    if (getaddrinfo(host.c_str(), std::to_string(port).c_str(), &hints, &found) != 0) return nullptr;
    const std::unique_ptr<addrinfo, decltype(&freeaddrinfo)> guard(found, freeaddrinfo);
    for (const addrinfo* each = found; each; each = each->ai_next) {
        const int socket = ::socket(each->ai_family, SOCK_STREAM | SOCK_CLOEXEC, 0);
        if (connect(socket, each->ai_addr, each->ai_addrlen) == 0)
            return std::make_shared<TcpConnection>(socket);
        close(socket);
    }
    return nullptr;
}

bool TcpConnection::Write(std::string_view text) {
    std::lock_guard lock(_writing);
    while (!text.empty()) {
        const ssize_t sent = send(_socket, text.data(), text.size(), MSG_NOSIGNAL);
        if (sent <= 0) return false;
        text.remove_prefix(static_cast<size_t>(sent));
    }
    return true;
}

void TcpConnection::Close() { shutdown(_socket, SHUT_RDWR); }

void TcpConnection::ReadLines(const std::shared_ptr<TcpConnection>& connection, const LineHandler& handler) {
    std::string unread;
    char part[4096];
    for (ssize_t count; (count = recv(connection->_socket, part, sizeof(part), 0)) > 0;) {
        unread.append(part, static_cast<size_t>(count));
        for (size_t end; (end = unread.find('\n')) != unread.npos; unread.erase(0, end + 1))
            MainThread::Post([=, line = unread.substr(0, end)] { handler(connection, line); });
        if (unread.size() > LongestLine) break;
    }
    connection->Close();
}

TcpServer::TcpServer(int port, TcpConnection::LineHandler handler, std::string greeting)
    : _handler(std::move(handler)),
      _greeting(std::move(greeting)),
      _socket(socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0)) {
    const int yes = 1;
    setsockopt(_socket, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof(yes));
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_port = htons(static_cast<uint16_t>(port));
    socklen_t size = sizeof(address);
    auto* generic = reinterpret_cast<sockaddr*>(&address);
    if (bind(_socket, generic, size) != 0 || listen(_socket, 8) != 0) {
        close(_socket);
        throw Error("port " + std::to_string(port) + " is taken");
    }
    getsockname(_socket, generic, &size);
    _port = ntohs(address.sin_port);
    _accepting = std::jthread([this] { Accept(); });
}

void TcpServer::Accept() {
    for (int socket; (socket = accept4(_socket, nullptr, nullptr, SOCK_CLOEXEC)) >= 0;) {
        const auto connection = std::make_shared<TcpConnection>(socket);
        if (!_greeting.empty()) connection->Write(_greeting);
        std::lock_guard lock(_mutex);
        _connections.push_back(connection);
        _readers.emplace_back([=, handler = _handler] { TcpConnection::ReadLines(connection, handler); });
    }
}

TcpServer::~TcpServer() {
    shutdown(_socket, SHUT_RDWR);
    _accepting.join();
    for (const auto& connection : _connections) connection->Close();
    _readers.clear();
    close(_socket);
}

}  // namespace engine
