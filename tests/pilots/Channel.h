#pragma once

#include <string>

#include "engine/data/Json.h"

/// One end of a connection between two programs, which send each other JSON values over it.
class Channel {
public:
    explicit Channel(int socket) : _socket(socket) {}
    ~Channel();
    Channel(const Channel&) = delete;

    void Send(const engine::Json& value) const;
    /// Waits for the next value; null when the other program has ended.
    engine::Json Receive() const;

private:
    bool Read(char* bytes, size_t size) const;

    const int _socket;
};
