/*
 * A small HTTP server on a loopback socket, for tests that need to see what a client really posts.
 * ReceiveRequest waits for a connection and reads one whole request, Receive also decodes its body
 * as a form, and Answer replies and hangs up. One client is held at a time, so a request has to be
 * answered before the next is received.
 */
#pragma once

#include <netinet/in.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include <map>
#include <string>
#include <utility>

/// Receives HTTP requests on this machine, one after another. It only works while the test calls it.
class PostServer {
public:
    using Form = std::map<std::string, std::string>;
    // The head keeps its closing blank line. Both parts are empty when no whole request arrived.
    struct Request {
        std::string head, body;
    };

    PostServer() {
        // The port stays 0, so the system picks a free one; getsockname reads it back after bind
        // for the address.
        sockaddr_in address{};
        address.sin_family = AF_INET;
        address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        socklen_t size = sizeof(address);
        auto* generic = reinterpret_cast<sockaddr*>(&address);
        bind(_socket, generic, size);
        // Up to this point nobody can connect. From here on the system queues clients, so one may
        // connect before the test calls Receive.
        listen(_socket, 8);
        getsockname(_socket, generic, &size);
        _address = "http://127.0.0.1:" + std::to_string(ntohs(address.sin_port));
    }
    ~PostServer() {
        Close();
        close(_socket);
    }

    const std::string& Address() const { return _address; }

    /// The next posted form; empty when none comes in time.
    Form Receive(int milliseconds = 60'000) { return ReadForm(ReceiveRequest(milliseconds).body); }
    /// The next request as it was sent.
    Request ReceiveRequest(int milliseconds = 60'000) {
        Close();
        // Anything but 1 is a timeout or an error. Waiting here keeps accept from blocking for
        // ever.
        pollfd waiting{_socket, POLLIN, 0};
        if (poll(&waiting, 1, milliseconds) != 1) return {};
        _client = accept(_socket, nullptr, nullptr);
        std::string text;
        size_t body = 0, size = 0;
        // The offset of the body is 0 until the head is complete. With a head of 100 bytes and a
        // length of 20, reading ends at 120 bytes.
        while (body == 0 || text.size() < body + size) {
            char part[4096];
            const ssize_t count = recv(_client, part, sizeof(part), 0);
            if (count <= 0) return {};
            text.append(part, static_cast<size_t>(count));
            if (body > 0 || text.find("\r\n\r\n") == text.npos) continue;
            body = text.find("\r\n\r\n") + 4;
            // 16 is the length of the searched text; the header is expected in exactly this
            // spelling.
            size = std::stoul(text.substr(text.find("Content-Length: ") + 16));
        }
        return {text.substr(0, body), text.substr(body)};
    }
    /// Answers the last request.
    void Answer(const std::string& body, const std::string& status = "200 OK") {
        const std::string text = "HTTP/1.1 " + status +
                                 "\r\nConnection: close\r\nContent-Length: " + std::to_string(body.size()) +
                                 "\r\n\r\n" + body;
        // Without MSG_NOSIGNAL, a client that has hung up would end the test process with SIGPIPE.
        send(_client, text.data(), text.size(), MSG_NOSIGNAL);
        Close();
    }

private:
    void Close() {
        // Setting -1 first makes a second call harmless, as the number may by then belong to
        // another descriptor.
        if (_client >= 0) close(std::exchange(_client, -1));
    }

    // Characters go to wherever target points: the name up to '=', then the value in the map. So
    // "id=7&t=a%20b" gives id "7" and t "a b".
    static Form ReadForm(const std::string& text) {
        Form form;
        std::string name, *target = &name;
        for (size_t i = 0; i < text.size(); ++i) {
            if (text[i] == '=') {
                target = &form[name];
            } else if (text[i] == '&') {
                name.clear();
                target = &name;
            } else if (text[i] == '%') {
                *target += static_cast<char>(std::stoi(text.substr(i + 1, 2), nullptr, 16));
                i += 2;
            } else {
                *target += text[i];
            }
        }
        return form;
    }

    int _socket = socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0);
    int _client = -1;
    std::string _address;
};
