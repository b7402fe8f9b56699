#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>

struct MHD_Daemon;

struct HttpServerOptions {
    /// By default only programs on this machine reach the server; "0.0.0.0" stands for all networks.
    std::string address = "127.0.0.1";
    /// The most connections that it has with one address, so that nobody can take all.
    int maxPerAddress = 32;
    /// Seconds after which a connection on which nothing happens is closed.
    int patience = 15;
};

/// Answers HTTP requests.
class HttpServer {
public:
    struct Request {
        std::string path;
        std::map<std::string, std::string, std::less<>> fields;  // the fields of a posted form
        std::string body;                                        // any other posted data
        // The name by which the client calls this server.
        std::string host;

        /// One of the form's fields. It is an error when that is missing.
        const std::string& Field(std::string_view name) const;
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
    HttpServer(int port, Handler handler, const HttpServerOptions& options = {});
    HttpServer(const HttpServer&) = delete;

    int Port() const;
    /// Handles requests for so many seconds. It returns earlier when something has arrived, also at one of
    /// the other sockets.
    void Serve(float seconds, std::initializer_list<int> otherSockets = {});

private:
    struct Stop {
        void operator()(MHD_Daemon* daemon) const;
    };

    Handler _handler;
    std::unique_ptr<MHD_Daemon, Stop> _daemon;
};
