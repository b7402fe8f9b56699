#include "localserver/HttpServer.h"

#include <arpa/inet.h>
#include <microhttpd.h>

#include "engine/core/Error.h"
#include "engine/core/Log.h"

using namespace engine;

namespace {

/// One request while it comes in.
struct Incoming {
    HttpServer::Request request;
    MHD_PostProcessor* form = nullptr;

    ~Incoming() {
        if (form) MHD_destroy_post_processor(form);
    }
};

MHD_Result AddToField(void* incoming, MHD_ValueKind, const char* name, const char*, const char*, const char*,
                      const char* part, uint64_t, size_t size) {
    static_cast<Incoming*>(incoming)->request.fields[name].append(part, size);
    return MHD_YES;
}

MHD_Result Send(MHD_Connection* connection, const HttpServer::Answer& answer) {
    auto* body = const_cast<char*>(answer.body.data());
    MHD_Response* response = MHD_create_response_from_buffer(answer.body.size(), body, MHD_RESPMEM_MUST_COPY);
    const MHD_Result queued = MHD_queue_response(connection, answer.status, response);
    MHD_destroy_response(response);
    return queued;
}

/// Called once for the head of a request, for each piece of its body, and at its end.
MHD_Result Receive(void* handler, MHD_Connection* connection, const char* path, const char*, const char*,
                   const char* body, size_t* size, void** memory) {
    if (!*memory) {
        auto* incoming = new Incoming{{path, {}}};
        incoming->form = MHD_create_post_processor(connection, 4096, AddToField, incoming);
        *memory = incoming;
        return MHD_YES;
    }
    auto* incoming = static_cast<Incoming*>(*memory);
    if (*size > 0) {
        if (incoming->form) MHD_post_process(incoming->form, body, *size);
        *size = 0;
        return MHD_YES;
    }
    HttpServer::Answer answer{"", MHD_HTTP_INTERNAL_SERVER_ERROR};
    Contain([&] { answer = (*static_cast<HttpServer::Handler*>(handler))(incoming->request); });
    return Send(connection, answer);
}

void Forget(void*, MHD_Connection*, void** memory, MHD_RequestTerminationCode) {
    delete static_cast<Incoming*>(*memory);
}

}  // namespace

HttpServer::HttpServer(int port, Handler handler) : _handler(std::move(handler)) {
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_port = htons(static_cast<uint16_t>(port));
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    _daemon.reset(MHD_start_daemon(MHD_NO_FLAG, 0, nullptr, nullptr, &Receive, &_handler,
                                   MHD_OPTION_SOCK_ADDR, &address, MHD_OPTION_NOTIFY_COMPLETED, &Forget,
                                   nullptr, MHD_OPTION_END));
    if (!_daemon) throw Error("port " + std::to_string(port) + " is taken");
}

int HttpServer::Port() const { return MHD_get_daemon_info(_daemon.get(), MHD_DAEMON_INFO_BIND_PORT)->port; }

void HttpServer::Serve(float seconds) { MHD_run_wait(_daemon.get(), static_cast<int>(seconds * 1000)); }

void HttpServer::Stop::operator()(MHD_Daemon* daemon) const { MHD_stop_daemon(daemon); }
