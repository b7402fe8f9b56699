#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

struct MHD_Connection;
struct MHD_Daemon;

struct HttpServerOptions {
    /// By default only programs on this machine reach the server; "0.0.0.0" stands for all networks.
    std::string address = "127.0.0.1";
    /// The most connections that it has with one address, so that nobody can take all.
    int maxPerAddress = 32;
    /// Seconds after which a connection on which nothing happens is closed.
    int patience = 15;
    /// Seconds in which a request has to arrive completely. The game waits no longer for its answer.
    int longestArrival = 30;
};

/// Answers HTTP requests. Work that takes long is done in turns, so that nobody waits for somebody else's.
class HttpServer {
public:
    struct Request {
        std::string path;
        std::map<std::string, std::string, std::less<>> fields;  // the fields of a posted form
        std::string body;                                        // any other posted data
        // The name by which the client calls this server.
        std::string host;
        bool isFromHere = false;  // from a program on this machine

        /// One of the form's fields. It is an error when that is missing.
        const std::string& Field(std::string_view name) const;
    };
    struct Answer {
        std::string body;
        unsigned status = 200;
        /// The path of a file that is sent instead of `body`. A client that has its beginning can ask for the
        /// rest.
        std::string file = {};
        /// Set while there is no answer yet: does the next part of the work on it.
        std::function<Answer()> goOn = {};
    };
    using Handler = std::function<Answer(const Request&)>;

    /// The limit for what comes with a request. The game lets only few deeds wait when it has no connection.
    static constexpr size_t MostBytes = 1024 * 1024;

    /// A port that is taken is an error. 0 means any free port.
    HttpServer(int port, Handler handler, const HttpServerOptions& options = {});
    HttpServer(const HttpServer&) = delete;
    ~HttpServer();

    int Port() const;
    /// Handles requests for so many seconds. It returns earlier when something has arrived, also at one of
    /// the other sockets.
    void Serve(float seconds, std::initializer_list<int> otherSockets = {});

private:
    struct Callbacks;
    struct Incoming;
    struct Stop {
        void operator()(MHD_Daemon* daemon) const;
    };

    void CloseLateOnes();
    void Queue(Incoming& incoming);
    void WorkOnAnswers();
    void WorkOn(Incoming& incoming);

    Handler _handler;
    int _longestArrival;
    /// The connections that have sent no complete request yet, and since when the server waits for it.
    std::map<MHD_Connection*, double> _arriving;
    /// The requests that have arrived and wait for their answers.
    std::vector<Incoming*> _waiting;
    /// The addresses for which the server has just worked. Until then, requests of others go first.
    std::map<uint32_t, double> _othersFirst;
    std::unique_ptr<MHD_Daemon, Stop> _daemon;
};
