#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>

struct MHD_Daemon;

/// Answers HTTP requests. By default it only accepts those of programs on this machine.
class HttpServer {
public:
    struct Request {
        std::string path;
        std::map<std::string, std::string, std::less<>> fields;  // the fields of a posted form
        std::string body;                                        // any other posted data
        // The name by which the client calls this server.
        std::string host;
    };
    struct Answer {
        std::string body;
        unsigned status = 200;
        /// The path of a file that is sent instead of `body`. A client that has its beginning can ask for the
        /// rest.
        std::string file = {};
    };
    using Handler = std::function<Answer(const Request&)>;

    /// A port that is taken is an error. 0 means any free port.
    HttpServer(int port, Handler handler, const std::string& address = "127.0.0.1");
    HttpServer(const HttpServer&) = delete;

    int Port() const;
    /// Handles requests for so many seconds. It returns earlier when something has arrived, also at the other
    /// socket.
    void Serve(float seconds, int otherSocket = -1);

private:
    struct Stop {
        void operator()(MHD_Daemon* daemon) const;
    };

    Handler _handler;
    std::unique_ptr<MHD_Daemon, Stop> _daemon;
};
