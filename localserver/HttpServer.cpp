#include "localserver/HttpServer.h"

#include <arpa/inet.h>
#include <fcntl.h>
#include <microhttpd.h>
#include <poll.h>
#include <sys/socket.h>

#include <algorithm>
#include <filesystem>
#include <optional>

#include "engine/core/Error.h"
#include "engine/core/FindOr.h"
#include "engine/core/Log.h"
#include "engine/data/Numbers.h"
#include "engine/scene/Time.h"

using namespace engine;

namespace {

constexpr size_t MostFields = 100;  // of a form

/// Fewer than the files that a program may have open, since the players' files need some, too.
constexpr unsigned MostConnections = 512;
/// Those that have sent no complete request yet leave room for others.
constexpr size_t MostArriving = 256;

/// How many seconds the server works on answers before it looks at its sockets again.
constexpr double Turn = 0.02;
/// Each second of work lets requests pass that have arrived so many seconds later, also before further ones
/// of the same address: so nobody waits for all connections of another player.
constexpr double Courtesy = 40;
/// The work that a request is at first expected to be, by its bytes: a megabyte takes 25 milliseconds.
constexpr double WorkPerByte = 0.025e-6;

}  // namespace

/// A request that is being received, and then waits for its answer.
struct HttpServer::Incoming {
    MHD_Connection* connection;
    Request request;
    uint32_t address;
    MHD_PostProcessor* form = nullptr;
    size_t bytes = 0;
    std::function<Answer()> work = {};
    double due = 0;  // the earliest has its turn first
    std::optional<Answer> answer = {};

    ~Incoming() {
        if (form) MHD_destroy_post_processor(form);
    }
    /// Takes the next piece of the body. One that is too long ends the connection.
    MHD_Result Take(const char* piece, size_t size) {
        bytes += size;
        if (bytes > MostBytes) return MHD_NO;
        if (form) return MHD_post_process(form, piece, size);
        request.body.append(piece, size);
        return MHD_YES;
    }
    void Work() {
        Answer next{"", MHD_HTTP_INTERNAL_SERVER_ERROR};
        Contain([&] { next = work(); });
        if (next.goOn)
            work = std::move(next.goOn);
        else
            answer = std::move(next);
    }
};

namespace {

std::string Header(MHD_Connection* connection, const char* name) {
    const char* value = MHD_lookup_connection_value(connection, MHD_HEADER_KIND, name);
    return value ? value : "";
}

uint32_t AddressOf(MHD_Connection* connection) {
    const auto* info = MHD_get_connection_info(connection, MHD_CONNECTION_INFO_CLIENT_ADDRESS);
    return reinterpret_cast<const sockaddr_in*>(info->client_addr)->sin_addr.s_addr;
}

/// Whether a program on this machine asks. When it uses the machine's address in the network, both ends have
/// that one.
bool IsFromHere(MHD_Connection* connection) {
    const uint32_t address = AddressOf(connection);
    const auto* info = MHD_get_connection_info(connection, MHD_CONNECTION_INFO_CONNECTION_FD);
    sockaddr_in own{};
    socklen_t size = sizeof own;
    getsockname(info->connect_fd, reinterpret_cast<sockaddr*>(&own), &size);
    return address == own.sin_addr.s_addr || ntohl(address) >> 24 == IN_LOOPBACKNET;
}

MHD_Result Send(MHD_Connection* connection, unsigned status, MHD_Response* response) {
    const MHD_Result queued = MHD_queue_response(connection, status, response);
    MHD_destroy_response(response);
    return queued;
}

MHD_Result SendText(MHD_Connection* connection, unsigned status, const std::string& text) {
    auto* bytes = const_cast<char*>(text.data());
    return Send(connection, status,
                MHD_create_response_from_buffer(text.size(), bytes, MHD_RESPMEM_MUST_COPY));
}

/// How much of a file the client has already: 1000 for "bytes=1000-". For other ranges the answer is 0.
uint64_t BytesBefore(std::string_view range) {
    if (!range.starts_with("bytes=") || !range.ends_with('-')) return 0;
    return ReadNumber<uint64_t>(range.substr(6, range.size() - 7)).value_or(0);
}

MHD_Result SendFile(MHD_Connection* connection, const std::string& path) {
    const uint64_t begin = BytesBefore(Header(connection, MHD_HTTP_HEADER_RANGE));
    std::error_code missing;
    const uint64_t size = std::filesystem::file_size(path, missing);
    if (begin > 0 && begin >= size) return SendText(connection, MHD_HTTP_RANGE_NOT_SATISFIABLE, "");
    const int file = open(path.c_str(), O_RDONLY | O_CLOEXEC);
    if (missing || file < 0) return SendText(connection, MHD_HTTP_NOT_FOUND, "the file is gone");
    MHD_Response* rest = MHD_create_response_from_fd_at_offset64(size - begin, file, begin);
    if (begin == 0) return Send(connection, MHD_HTTP_OK, rest);
    const std::string last = std::to_string(size - 1);
    const std::string range = "bytes " + std::to_string(begin) + "-" + last + "/" + std::to_string(size);
    MHD_add_response_header(rest, MHD_HTTP_HEADER_CONTENT_RANGE, range.c_str());
    return Send(connection, MHD_HTTP_PARTIAL_CONTENT, rest);
}

}  // namespace

/// What the library calls.
struct HttpServer::Callbacks {
    static void Notice(void* server, MHD_Connection* connection, void**,
                       MHD_ConnectionNotificationCode news) {
        auto& arriving = static_cast<HttpServer*>(server)->_arriving;
        if (news == MHD_CONNECTION_NOTIFY_STARTED)
            arriving[connection] = Time::SinceStart();
        else
            arriving.erase(connection);
    }

    static MHD_Result AddToField(void* incoming, MHD_ValueKind, const char* name, const char*, const char*,
                                 const char*, const char* part, uint64_t, size_t size) {
        auto& fields = static_cast<Incoming*>(incoming)->request.fields;
        fields[name].append(part, size);
        return fields.size() <= MostFields ? MHD_YES : MHD_NO;
    }

    /// For the head of a request, for each piece of its body, at its end, and when it has its answer.
    static MHD_Result Receive(void* server, MHD_Connection* connection, const char* path, const char*,
                              const char*, const char* body, size_t* size, void** memory) {
        if (!*memory) {
            auto* incoming = new Incoming{
                connection, {path, {}, {}, Header(connection, MHD_HTTP_HEADER_HOST)}, AddressOf(connection)};
            incoming->request.isFromHere = IsFromHere(connection);
            incoming->form = MHD_create_post_processor(connection, 4096, AddToField, incoming);
            *memory = incoming;
            return MHD_YES;
        }
        auto& incoming = *static_cast<Incoming*>(*memory);
        if (*size > 0) return incoming.Take(body, std::exchange(*size, 0));
        if (!incoming.answer) {
            static_cast<HttpServer*>(server)->Queue(incoming);
            return MHD_YES;
        }
        const auto& [text, status, file, goOn] = *incoming.answer;
        return file.empty() ? SendText(connection, status, text) : SendFile(connection, file);
    }

    static void Forget(void* server, MHD_Connection* connection, void** memory, MHD_RequestTerminationCode) {
        delete static_cast<Incoming*>(*memory);
        static_cast<HttpServer*>(server)->_arriving[connection] = Time::SinceStart();
    }
};

const std::string& HttpServer::Request::Field(std::string_view name) const {
    const auto field = fields.find(name);
    if (field == fields.end()) throw Error("the form of " + path + " needs the field " + std::string(name));
    return field->second;
}

HttpServer::HttpServer(int port, Handler handler, const HttpServerOptions& options)
    : _handler(std::move(handler)), _longestArrival(options.longestArrival) {
    sockaddr_in place{};
    place.sin_family = AF_INET;
    place.sin_port = htons(static_cast<uint16_t>(port));
    if (inet_pton(AF_INET, options.address.c_str(), &place.sin_addr) != 1)
        throw Error(options.address + " is no address");
    _daemon.reset(MHD_start_daemon(
        MHD_USE_EPOLL | MHD_ALLOW_SUSPEND_RESUME, 0, nullptr, nullptr, &Callbacks::Receive, this,
        MHD_OPTION_SOCK_ADDR, &place, MHD_OPTION_NOTIFY_CONNECTION, &Callbacks::Notice, this,
        MHD_OPTION_NOTIFY_COMPLETED, &Callbacks::Forget, this, MHD_OPTION_CONNECTION_LIMIT, MostConnections,
        MHD_OPTION_PER_IP_CONNECTION_LIMIT, static_cast<unsigned>(options.maxPerAddress),
        MHD_OPTION_CONNECTION_TIMEOUT, static_cast<unsigned>(options.patience), MHD_OPTION_END));
    if (!_daemon) throw Error("port " + std::to_string(port) + " is taken");
}

HttpServer::~HttpServer() {
    for (const Incoming* incoming : _waiting) MHD_resume_connection(incoming->connection);
}

int HttpServer::Port() const { return MHD_get_daemon_info(_daemon.get(), MHD_DAEMON_INFO_BIND_PORT)->port; }

void HttpServer::Serve(float seconds, std::initializer_list<int> otherSockets) {
    const int own = MHD_get_daemon_info(_daemon.get(), MHD_DAEMON_INFO_EPOLL_FD)->epoll_fd;
    std::vector<pollfd> sockets{{own, POLLIN, 0}};
    for (const int socket : otherSockets) sockets.push_back({socket, POLLIN, 0});
    auto longest = static_cast<MHD_UNSIGNED_LONG_LONG>(_waiting.empty() ? seconds * 1000 : 0);
    MHD_UNSIGNED_LONG_LONG due;  // when the next silent connection has to be closed
    if (MHD_get_timeout(_daemon.get(), &due) == MHD_YES) longest = std::min(longest, due);
    poll(sockets.data(), sockets.size(), static_cast<int>(longest));
    MHD_run(_daemon.get());
    CloseLateOnes();
    if (_waiting.empty()) return;
    WorkOnAnswers();
    MHD_run(_daemon.get());
}

/// Closes connections whose requests take too long to arrive, also when others need their places.
void HttpServer::CloseLateOnes() {
    while (!_arriving.empty()) {
        const auto first =
            std::ranges::min_element(_arriving, {}, &std::pair<MHD_Connection* const, double>::second);
        if (_arriving.size() <= MostArriving && Time::SinceStart() - first->second < _longestArrival) return;
        shutdown(MHD_get_connection_info(first->first, MHD_CONNECTION_INFO_CONNECTION_FD)->connect_fd,
                 SHUT_RDWR);
        _arriving.erase(first);
    }
}

/// The request has arrived, and gets its answer when it is its turn.
void HttpServer::Queue(Incoming& incoming) {
    _arriving.erase(incoming.connection);
    incoming.work = [this, &incoming] { return _handler(incoming.request); };
    const double now = Time::SinceStart();
    incoming.due = now + Courtesy * WorkPerByte * static_cast<double>(incoming.bytes);
    std::erase_if(_othersFirst, [now](const auto& address) { return address.second < now; });
    _waiting.push_back(&incoming);
    MHD_suspend_connection(incoming.connection);
}

void HttpServer::WorkOnAnswers() {
    const double end = Time::SinceStart() + Turn;
    while (!_waiting.empty() && Time::SinceStart() < end) {
        const auto next = std::ranges::min_element(_waiting, {}, [this](const Incoming* each) {
            return std::pair(FindOr(_othersFirst, each->address, 0.0), each->due);
        });
        WorkOn(**next);
        if (!(*next)->answer) continue;
        MHD_resume_connection((*next)->connection);
        _waiting.erase(next);
    }
}

void HttpServer::WorkOn(Incoming& incoming) {
    const double start = Time::SinceStart();
    incoming.Work();
    const double now = Time::SinceStart(), courtesy = Courtesy * (now - start);
    incoming.due += courtesy;
    double& end = _othersFirst[incoming.address];
    end = std::max(end, now) + courtesy;
}

void HttpServer::Stop::operator()(MHD_Daemon* daemon) const { MHD_stop_daemon(daemon); }
