#pragma once

#include <functional>
#include <memory>
#include <mutex>
#include <string>
#include <string_view>

#include "engine/core/Shared.h"

namespace engine {

/// One end of a connection that speaks in lines. It may be written to from any thread, and ends when nobody
/// refers to it any more.
class TcpConnection : public Shared {
public:
    explicit TcpConnection(int socket) : _socket(socket) {}
    ~TcpConnection() override;

    /// None when nobody answers there. It waits for the answer, so a far host is a job for a worker.
    static Ref<TcpConnection> Open(const std::string& host, int port);

    /// Never waits: what the other side does not take yet is sent later.
    void Write(std::string_view text);
    /// At once; what is still to be sent is lost.
    void Close();

    using LineHandler = std::function<void(const Ref<TcpConnection>&, const std::string& line)>;
    /// Reads until the other side has said all, and hands each line to the main thread as long as the
    /// handler exists. An endless line ends the connection.
    static void ReadLines(const Ref<TcpConnection>& connection,
                          const std::weak_ptr<const LineHandler>& handler);

private:
    void SendRest();

    int _socket;
    std::mutex _mutex;
    std::string _unsent;  // while there is any, a thread sends it
};

}  // namespace engine
