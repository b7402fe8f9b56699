#include "engine/net/TcpServer.h"

#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include <cerrno>
#include <chrono>

#include "engine/core/Error.h"

namespace engine {

TcpServer::TcpServer(int port, TcpConnection::LineHandler handler, std::string greeting)
    : _handler(std::make_shared<TcpConnection::LineHandler>(std::move(handler))),
      _greeting(std::move(greeting)),
      _socket(socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0)) {
    const int yes = 1;
    setsockopt(_socket, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof(yes));
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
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
    while (true) {
        const int socket = accept4(_socket, nullptr, nullptr, SOCK_CLOEXEC);
        if (socket >= 0)
            Add(socket);
        else if (errno == EINVAL)  // it was shut down
            return;
        else
            std::this_thread::sleep_for(std::chrono::milliseconds(100));
    }
}

void TcpServer::Add(int socket) {
    const auto connection = Make<TcpConnection>(socket);
    if (!_greeting.empty()) connection->Write(_greeting);
    std::lock_guard lock(_mutex);
    std::erase_if(_clients, [](const Client& client) { return !client.connection; });
    Client& client = _clients.emplace_back(connection);
    client.reader = std::jthread([this, &client] { Read(client); });
}

void TcpServer::Read(Client& client) {
    TcpConnection::ReadLines(client.connection, _handler);
    std::lock_guard lock(_mutex);
    client.connection = nullptr;
}

TcpServer::~TcpServer() {
    shutdown(_socket, SHUT_RDWR);
    _accepting.join();
    {
        std::lock_guard lock(_mutex);
        for (const Client& client : _clients)
            if (client.connection) client.connection->Close();
    }
    _clients.clear();
    close(_socket);
}

}  // namespace engine
