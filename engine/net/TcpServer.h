#pragma once

#include <atomic>
#include <memory>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

#include "engine/core/Callable.h"

namespace engine {

/// One end of a connection that speaks in lines. It may be written to from any thread.
class TcpConnection {
public:
    explicit TcpConnection(int socket) : _socket(socket) {}
    ~TcpConnection();
    TcpConnection(const TcpConnection&) = delete;

    /// None when nobody answers there.
    static std::shared_ptr<TcpConnection> Open(const std::string& host, int port);

    /// False when the other side is gone.
    bool Write(std::string_view text);
    void Close();

    using LineHandler = std::function<void(const std::shared_ptr<TcpConnection>&, std::string line)>;
    /// Reads until the connection ends and hands each line to the main thread. Endless lines end the
    /// connection.
    static void ReadLines(const std::shared_ptr<TcpConnection>& connection, const LineHandler& handler);

private:
    int _socket;
    std::mutex _writing;
};

/// Listens on a port and reads every client on a thread of its own.
class TcpServer {
public:
    /// An error when the port is taken. Port 0 takes any free one.
    TcpServer(int port, TcpConnection::LineHandler handler, std::string greeting = {});
    ~TcpServer();
    TcpServer(const TcpServer&) = delete;

    int Port() const { return _port; }

private:
    void Accept();

    TcpConnection::LineHandler _handler;
    std::string _greeting;
    int _socket;
    int _port;
    std::mutex _mutex;
    std::vector<std::shared_ptr<TcpConnection>> _connections;
    std::vector<std::jthread> _readers;
    std::jthread _accepting;
};

}  // namespace engine
