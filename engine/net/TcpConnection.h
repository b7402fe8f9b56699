#pragma once

#include <atomic>
#include <functional>
#include <memory>
#include <mutex>
#include <string>
#include <string_view>

#include "engine/core/Shared.h"

namespace engine {

/// One end of a connection over which lines of text are sent. It may be written to from any thread, and ends
/// when nobody refers to it any more.
class TcpConnection : public Shared {
public:
    explicit TcpConnection(int socket) : _socket(socket) {}
    ~TcpConnection() override;

    /// None when nobody answers there. It waits for the answer, so a far host is a job for a worker.
    static Ref<TcpConnection> Open(const std::string& host, int port);

    /// Sends a text without waiting. The part that the other side can't receive yet is sent later.
    void Write(std::string_view text);
    /// Closes the connection immediately. Text that is still to be sent is lost.
    void Close();
    /// False once it was closed here, or something was written that the other side no longer takes.
    bool IsOpen() const { return _isOpen; }

    /// Waits for the next line. False when there are no more. Only one thread may read. A line without an end
    /// closes the connection.
    bool ReadLine(std::string& line, std::string_view end = "\n");

    using LineHandler = std::function<void(const Ref<TcpConnection>&, const std::string& line)>;
    /// Reads lines until the other side closes the connection. Each line is handed to the main thread, as
    /// long as the handler exists.
    static void ReadLines(const Ref<TcpConnection>& connection,
                          const std::weak_ptr<const LineHandler>& handler, std::string_view end = "\n");

private:
    void SendRest();
    size_t Send(std::string_view text, int flags);

    int _socket;
    std::atomic<bool> _isOpen = true;
    std::string _unread;
    std::mutex _mutex;
    std::string _unsent;  // while there is any, a thread sends it
};

}  // namespace engine
