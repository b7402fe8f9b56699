/*
 * Accepts connections on one port and reads each client on its own thread. The constructor listens
 * first and only then starts the accepting thread, which adds a Client for every connection. Where
 * a key is set, a client gets the greeting and has its lines handed over only after sending it.
 * The threads share the client list under _mutex, and the destructor ends accepting before it ends
 * reading.
 */
#include "engine/net/TcpServer.h"

#include <arpa/inet.h>
#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include <cerrno>
#include <chrono>
#include <system_error>

#include "engine/core/Error.h"
#include "engine/data/Texts.h"
#include "engine/system/Digest.h"

namespace engine {

TcpServer::TcpServer(int port, TcpConnection::LineHandler handler, TcpOptions options)
    : _handler(std::make_shared<TcpConnection::LineHandler>(std::move(handler))),
      _options(std::move(options)),
      _socket(socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0)) {
    try {
        Listen(port);
    } catch (...) {
        // The destructor doesn't run when a constructor throws, so the socket is closed here.
        close(_socket);
        throw;
    }
    _accepting = std::jthread([this] { Accept(); });
}

void TcpServer::Listen(int port) {
    const std::string host = _options.address.empty() ? "127.0.0.1" : _options.address;
    if (!_options.address.empty() && _options.key.empty())
        throw Error("a server that listens at " + host + " needs a key");
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_port = htons(static_cast<uint16_t>(port));
    if (inet_pton(AF_INET, host.c_str(), &address.sin_addr) != 1)
        throw Error("\"" + host + "\" is no IP address");

    const int yes = 1;
    setsockopt(_socket, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof(yes));
    socklen_t size = sizeof(address);
    auto* generic = reinterpret_cast<sockaddr*>(&address);
    if (bind(_socket, generic, size) != 0 || listen(_socket, 8) != 0)
        throw Error("a server cannot listen at " + host + ":" + std::to_string(port) + ": " +
                    std::generic_category().message(errno));
    // For port 0 the system picks the port, so the real one is asked for.
    getsockname(_socket, generic, &size);
    _port = ntohs(address.sin_port);
}

void TcpServer::Accept() {
    while (true) {
        // Other failures, such as too many open files, may pass, so it tries again after 100 ms.
        const int socket = accept4(_socket, nullptr, nullptr, SOCK_CLOEXEC);
        if (socket >= 0)
            Add(socket);
        else if (errno == EINVAL)  // the server was shut down
            return;
        else
            std::this_thread::sleep_for(std::chrono::milliseconds(100));
    }
}

void TcpServer::Add(int socket) {
    const auto connection = Make<TcpConnection>(socket);
    std::lock_guard lock(_mutex);
    // Such a client's thread is past its last use of _mutex, so joining it under the lock can't
    // deadlock.
    std::erase_if(_clients, [](const Client& client) { return !client.connection; });
    // The thread keeps a reference to this entry, which holds because a std::list never moves its
    // elements.
    Client& client = _clients.emplace_back(connection);
    client.reader = std::jthread([this, &client] { Read(client); });
}

void TcpServer::Read(Client& client) {
    if (LetsIn(*client.connection)) {
        client.connection->Write(_options.greeting);
        TcpConnection::ReadLines(client.connection, _handler, _options.lineEnd);
    }
    std::lock_guard lock(_mutex);
    client.connection = nullptr;
}

bool TcpServer::LetsIn(TcpConnection& connection) const {
    std::string key;
    return _options.key.empty() ||
           (connection.ReadLine(key, _options.lineEnd) && IsSameSecret(Trim(key, "\r\n"), _options.key));
}

TcpServer::~TcpServer() {
    // Makes accept4 fail with EINVAL, which ends Accept.
    shutdown(_socket, SHUT_RDWR);
    _accepting.join();
    {
        std::lock_guard lock(_mutex);
        for (const Client& client : _clients)
            if (client.connection) client.connection->Close();
    }
    // Not under the lock: this joins the readers, which take _mutex before they end.
    _clients.clear();
    close(_socket);
}

}  // namespace engine
