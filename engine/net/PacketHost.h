#pragma once

#include <chrono>
#include <cstdint>
#include <map>
#include <memory>
#include <optional>
#include <span>
#include <string>
#include <unordered_map>

#include "engine/threads/Job.h"

struct _ENetAddress;
struct _ENetHost;
struct _ENetPacket;
struct _ENetPeer;

namespace engine {

/// What happens to a packet that gets lost.
enum class Delivery {
    Sure,  // it is sent again, and arrives after all earlier ones of this kind
    Fast   // it is lost; a packet that a later one has overtaken is dropped, too
};

/// An event of a PacketHost.
struct PacketNews {
    enum Kind { Connected, Received, Closed };

    Kind kind;
    int connection;
    /// The received bytes, which are valid until the next event.
    std::span<const uint8_t> bytes = {};
};

struct PacketOptions {
    /// The address at which others can reach this host; "0.0.0.0" is for all networks. Without an address it
    /// can only connect to others.
    std::string address;
    int port = 0;  // 0 means any free port
    int maxConnections = 1;
    /// The most connections that others can open from one address, so that nobody can take all.
    int maxPerAddress = 32;
    /// Whether damaged packets are detected and dropped. Both ends need the same setting.
    bool hasChecksums = true;
    /// Seconds without an answer after which a connection is lost.
    float patience = 10;
};

/// Exchanges packets with other hosts over the network (UDP). No call waits, and everything happens in Next.
/// Each connection has a number of its own.
class PacketHost : public Shared {
public:
    /// A port that is taken is an error.
    explicit PacketHost(const PacketOptions& options);
    /// Tells the other ends that the connections are closed.
    ~PacketHost() override;
    PacketHost(const PacketHost&) = delete;

    /// Begins to connect to a machine, by its name or IP address. Next reports the result as Connected or
    /// Closed.
    int Connect(const std::string& host, int port);
    /// Closes a connection. Packets that were sent before still arrive, but Next does not report anything
    /// about it any more.
    void Close(int connection);

    /// Sends and receives. Returns the next event; none when there are no more.
    std::optional<PacketNews> Next();
    /// Sends a packet with the next Flush or Next. Does nothing when the connection is closed.
    void Send(int connection, std::span<const uint8_t> bytes, Delivery delivery);
    void Flush();

    /// The time for the way to the other end and back, in milliseconds.
    int RoundTripTime(int connection) const;
    /// The seconds since the other end has confirmed anything, which it does at least twice a second; 0
    /// before the first time.
    float Silence(int connection) const;

    int Port() const;
    /// The socket, which becomes readable when something has arrived.
    int Socket() const;

private:
    /// A connection whose machine is still being looked up by its name.
    struct Search {
        Ref<Job> job;
        std::shared_ptr<const _ENetAddress> address;  // written by the job, unless nobody knows the name
        std::chrono::steady_clock::time_point end;
    };

    /// Goes on with the next connection whose search is over. Returns it when it has failed.
    std::optional<int> FollowSearches();
    bool Open(int connection, const _ENetAddress& address);
    void Add(int connection, _ENetPeer* peer);
    void HurryNewcomers();
    _ENetPeer* Find(int connection) const;
    void DropPacket();

    _ENetHost* _host;
    const float _patience;
    std::unordered_map<int, _ENetPeer*> _connections;
    std::map<int, Search> _searches;
    int _lastConnection = 0;
    _ENetPacket* _packet = nullptr;  // the packet of the last event
};

}  // namespace engine
