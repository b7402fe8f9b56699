#pragma once

#include <list>
#include <memory>
#include <mutex>
#include <string>
#include <thread>

#include "engine/net/TcpConnection.h"

namespace engine {

/// The settings of a TcpServer.
struct TcpOptions {
    std::string greeting;
    std::string lineEnd = "\n";
    /// The address at which it listens. Without one, only programs of this machine reach it; "0.0.0.0" is for
    /// all networks. With an address, the key must be set too.
    std::string address;
    /// The first line that clients must send. Others are disconnected without an answer.
    std::string key;
};

/// Listens on a port of this machine and reads every client on a thread of its own.
class TcpServer {
public:
    /// A port that is taken is an error. 0 means any free port.
    TcpServer(int port, TcpConnection::LineHandler handler, TcpOptions options = {});
    /// Closes all connections. No more lines are handed over.
    ~TcpServer();
    TcpServer(const TcpServer&) = delete;

    int Port() const { return _port; }

private:
    struct Client {
        Ref<TcpConnection> connection;  // none when it was read to its end
        std::jthread reader;
    };

    void Listen(int port);
    void Accept();
    void Add(int socket);
    void Read(Client& client);
    bool LetsIn(TcpConnection& connection) const;

    std::shared_ptr<const TcpConnection::LineHandler> _handler;
    const TcpOptions _options;
    int _socket;
    int _port;
    std::mutex _mutex;
    std::list<Client> _clients;
    std::jthread _accepting;
};

}  // namespace engine
