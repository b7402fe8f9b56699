#pragma once

#include <list>
#include <memory>
#include <mutex>
#include <string>
#include <thread>

#include "engine/net/TcpConnection.h"

namespace engine {

/// Listens on a port of this machine, for programs of this machine only, and reads every client on a thread
/// of its own.
class TcpServer {
public:
    /// An error when the port is taken. Port 0 takes any free one.
    TcpServer(int port, TcpConnection::LineHandler handler, std::string greeting = {});
    /// Ends all connections; no line is handed over any more.
    ~TcpServer();
    TcpServer(const TcpServer&) = delete;

    int Port() const { return _port; }

private:
    struct Client {
        Ref<TcpConnection> connection;  // none once it was read to its end
        std::jthread reader;
    };

    void Accept();
    void Add(int socket);
    void Read(Client& client);

    std::shared_ptr<const TcpConnection::LineHandler> _handler;
    std::string _greeting;
    int _socket;
    int _port;
    std::mutex _mutex;
    std::list<Client> _clients;
    std::jthread _accepting;
};

}  // namespace engine
