#include "localserver/HttpServer.h"

#include <arpa/inet.h>
#include <fcntl.h>
#include <microhttpd.h>
#include <poll.h>

#include <filesystem>

#include "engine/core/Error.h"
#include "engine/core/Log.h"
#include "engine/data/Numbers.h"

using namespace engine;

namespace {

/// The limits for what comes with a request. A player who comes back after a long time without a connection
/// sends all that he has done.
constexpr size_t MostBytes = 4 * 1024 * 1024, MostFields = 100;

/// Fewer than the files that a program may have open, since the players' files need some, too.
constexpr unsigned MostConnections = 512;

/// A request that is being received.
struct Incoming {
    HttpServer::Request request;
    MHD_PostProcessor* form = nullptr;
    size_t bytes = 0;

    ~Incoming() {
        if (form) MHD_destroy_post_processor(form);
    }
};

MHD_Result AddToField(void* incoming, MHD_ValueKind, const char* name, const char*, const char*, const char*,
                      const char* part, uint64_t, size_t size) {
    auto& fields = static_cast<Incoming*>(incoming)->request.fields;
    fields[name].append(part, size);
    return fields.size() <= MostFields ? MHD_YES : MHD_NO;
}

std::string Header(MHD_Connection* connection, const char* name) {
    const char* value = MHD_lookup_connection_value(connection, MHD_HEADER_KIND, name);
    return value ? value : "";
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

/// Takes the next piece of a body. One that is too long ends the connection.
MHD_Result Take(Incoming& incoming, const char* piece, size_t size) {
    incoming.bytes += size;
    if (incoming.bytes > MostBytes) return MHD_NO;
    if (incoming.form) return MHD_post_process(incoming.form, piece, size);
    incoming.request.body.append(piece, size);
    return MHD_YES;
}

/// The library calls this for the head of a request, for each piece of its body, and at its end.
MHD_Result Receive(void* handler, MHD_Connection* connection, const char* path, const char*, const char*,
                   const char* body, size_t* size, void** memory) {
    if (!*memory) {
        auto* incoming = new Incoming{{path, {}, {}, Header(connection, MHD_HTTP_HEADER_HOST)}};
        incoming->form = MHD_create_post_processor(connection, 4096, AddToField, incoming);
        *memory = incoming;
        return MHD_YES;
    }
    auto* incoming = static_cast<Incoming*>(*memory);
    if (*size > 0) return Take(*incoming, body, std::exchange(*size, 0));
    HttpServer::Answer answer{"", MHD_HTTP_INTERNAL_SERVER_ERROR};
    Contain([&] { answer = (*static_cast<HttpServer::Handler*>(handler))(incoming->request); });
    return answer.file.empty() ? SendText(connection, answer.status, answer.body)
                               : SendFile(connection, answer.file);
}

void Forget(void*, MHD_Connection*, void** memory, MHD_RequestTerminationCode) {
    delete static_cast<Incoming*>(*memory);
}

}  // namespace

const std::string& HttpServer::Request::Field(std::string_view name) const {
    const auto field = fields.find(name);
    if (field == fields.end()) throw Error("the form of " + path + " needs the field " + std::string(name));
    return field->second;
}

HttpServer::HttpServer(int port, Handler handler, const HttpServerOptions& options)
    : _handler(std::move(handler)) {
    sockaddr_in place{};
    place.sin_family = AF_INET;
    place.sin_port = htons(static_cast<uint16_t>(port));
    if (inet_pton(AF_INET, options.address.c_str(), &place.sin_addr) != 1)
        throw Error(options.address + " is no address");
    _daemon.reset(MHD_start_daemon(
        MHD_USE_EPOLL, 0, nullptr, nullptr, &Receive, &_handler, MHD_OPTION_SOCK_ADDR, &place,
        MHD_OPTION_NOTIFY_COMPLETED, &Forget, nullptr, MHD_OPTION_CONNECTION_LIMIT, MostConnections,
        MHD_OPTION_PER_IP_CONNECTION_LIMIT, static_cast<unsigned>(options.maxPerAddress),
        MHD_OPTION_CONNECTION_TIMEOUT, static_cast<unsigned>(options.patience), MHD_OPTION_END));
    if (!_daemon) throw Error("port " + std::to_string(port) + " is taken");
}

int HttpServer::Port() const { return MHD_get_daemon_info(_daemon.get(), MHD_DAEMON_INFO_BIND_PORT)->port; }

void HttpServer::Serve(float seconds, std::initializer_list<int> otherSockets) {
    const int own = MHD_get_daemon_info(_daemon.get(), MHD_DAEMON_INFO_EPOLL_FD)->epoll_fd;
    std::vector<pollfd> sockets{{own, POLLIN, 0}};
    for (const int socket : otherSockets) sockets.push_back({socket, POLLIN, 0});
    auto longest = static_cast<MHD_UNSIGNED_LONG_LONG>(seconds * 1000);
    MHD_UNSIGNED_LONG_LONG due;  // when the next silent connection has to be closed
    if (MHD_get_timeout(_daemon.get(), &due) == MHD_YES) longest = std::min(longest, due);
    poll(sockets.data(), sockets.size(), static_cast<int>(longest));
    MHD_run(_daemon.get());
}

void HttpServer::Stop::operator()(MHD_Daemon* daemon) const { MHD_stop_daemon(daemon); }
