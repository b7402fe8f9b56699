#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>

struct MHD_Daemon;

/// Answers HTTP requests; without another address, those of programs on this machine.
class HttpServer {
public:
    struct Request {
        std::string path;
        std::map<std::string, std::string, std::less<>> fields;  // of a posted form
        std::string body;                                        // of anything else that is posted
        std::string host;                                        // this server, as the client calls it
    };
    struct Answer {
        std::string body;
        unsigned status = 200;
        /// The path of a file to send instead. A client that has its beginning can ask for the rest.
        std::string file = {};
    };
    using Handler = std::function<Answer(const Request&)>;

    /// An error when the port is taken. Port 0 takes any free one.
    HttpServer(int port, Handler handler, const std::string& address = "127.0.0.1");
    HttpServer(const HttpServer&) = delete;

    int Port() const;
    /// Handles what comes in within so many seconds; returns early when something did, there or at another
    /// socket.
    void Serve(float seconds, int otherSocket = -1);

private:
    struct Stop {
        void operator()(MHD_Daemon* daemon) const;
    };

    Handler _handler;
    std::unique_ptr<MHD_Daemon, Stop> _daemon;
};
