#pragma once

#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <unordered_map>

#include "engine/core/Shared.h"

struct _ENetHost;
struct _ENetPacket;
struct _ENetPeer;

namespace engine {

/// How a packet travels.
enum class Delivery {
    Sure,  // it arrives, after all that were sent so before it
    Fast   // it may be lost; one that a later one has overtaken is dropped
};

/// What has happened at a PacketHost.
struct PacketNews {
    enum Kind { Connected, Received, Closed };

    Kind kind;
    int connection;
    /// What was received: there until the next news.
    std::span<const uint8_t> bytes = {};
};

struct PacketOptions {
    /// Where others reach it; "0.0.0.0" is for all networks. Without one, it only connects to others.
    std::string address;
    int port = 0;  // 0 takes any free one
    int maxConnections = 1;
    /// Damaged packets are dropped. Both ends must agree on it.
    bool hasChecksums = true;
    /// Seconds without an answer after which a connection is lost.
    float patience = 10;
};

/// Speaks with others in packets over the network (UDP). It never waits, and nothing moves but by Next.
/// Connections have numbers, each its own.
class PacketHost : public Shared {
public:
    /// An error when the port is taken.
    explicit PacketHost(const PacketOptions& options);
    /// The others hear that it goes.
    ~PacketHost() override;
    PacketHost(const PacketHost&) = delete;

    /// "Connected" or "Closed" tells how it ends. None when the name is not known.
    std::optional<int> Connect(const std::string& host, int port);
    /// What was sent before still arrives. There is no more news of it.
    void Close(int connection);

    /// Sends and receives; none when there is no more to tell.
    std::optional<PacketNews> Next();
    /// It leaves with the next Flush or Next. To a connection that is closed already it does nothing.
    void Send(int connection, std::span<const uint8_t> bytes, Delivery delivery);
    void Flush();

    /// Of the way to the other end and back, in milliseconds.
    int RoundTripTime(int connection) const;
    /// Seconds since the other end was last heard; it says something twice a second at least.
    float Silence(int connection) const;

    int Port() const;
    /// Readable when something has arrived.
    int Socket() const;

private:
    int Add(_ENetPeer* peer);
    _ENetPeer* Find(int connection) const;
    void DropPacket();

    _ENetHost* _host;
    const float _patience;
    std::unordered_map<int, _ENetPeer*> _connections;
    int _lastConnection = 0;
    _ENetPacket* _packet = nullptr;  // of the last news
};

}  // namespace engine
