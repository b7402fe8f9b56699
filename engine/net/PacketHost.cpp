/*
 * Keeps numbered connections to other hosts over UDP with ENet. Connect opens an IP address at
 * once and has a name looked up by a job, which later calls of Next follow up. Next then lets the
 * library send and receive, and turns its events into news. Each peer carries its connection
 * number in its data, and _connections leads from the number back to the peer; both must change
 * together. A peer without a number was closed here, and its events are swallowed.
 */
#include "engine/net/PacketHost.h"

#include <enet/enet.h>
#include <enet/time.h>
#include <fcntl.h>

#include <algorithm>

#include "engine/core/Error.h"

namespace engine {
namespace {

using Clock = std::chrono::steady_clock;

/// Each kind of packet has a channel, so that none has to wait for one of the other kind.
constexpr int Channels = 2;
/// Longer ones are refused, and end the connection when others send them.
constexpr size_t LongestPacket = 64 * 1024;

// With the same minimum and maximum, the time alone decides when a connection is lost, and not the
// number of attempts. The 0 keeps the library's default for these.
void SetPatience(ENetPeer* peer, float seconds) {
    const auto milliseconds = static_cast<enet_uint32>(seconds * 1000);
    enet_peer_timeout(peer, 0, milliseconds, milliseconds);
}

// 0 for a peer without data, which is why connection numbers begin with 1.
intptr_t NumberOf(const ENetPeer* peer) { return reinterpret_cast<intptr_t>(peer->data); }

}  // namespace

PacketHost::PacketHost(const PacketOptions& options) : _patience(options.patience) {
    ENetAddress address{ENET_HOST_ANY, static_cast<enet_uint16>(options.port)};
    const bool listens = !options.address.empty();
    if (listens && enet_address_set_host_ip(&address, options.address.c_str()) != 0)
        throw Error("\"" + options.address + "\" is no IP address");
    // Without an address the host is not bound to the given port, and others cannot connect to it.
    _host = enet_host_create(listens ? &address : nullptr, options.maxConnections, Channels, 0, 0);
    if (!_host) throw Error("port " + std::to_string(options.port) + " cannot be opened for packets");
    fcntl(_host->socket, F_SETFD, FD_CLOEXEC);  // or a program started from here keeps the port
    if (options.hasChecksums) _host->checksum = enet_crc32;
    _host->duplicatePeers = static_cast<size_t>(options.maxPerAddress);
    _host->maximumPacketSize = LongestPacket;
    _host->maximumWaitingData = 4 * LongestPacket;
}

// Packets still queued go out first. Then each peer is told without waiting for its answer, since
// the host ends right after.
PacketHost::~PacketHost() {
    DropPacket();
    enet_host_flush(_host);
    for (const auto& [number, peer] : _connections) enet_peer_disconnect_now(peer, 0);
    enet_host_destroy(_host);
}

// The number is valid at once, even while the name is being looked up. Only an IP address can fail
// here for too many connections; after a search, Next reports that as Closed.
int PacketHost::Connect(const std::string& host, int port) {
    const int connection = ++_lastConnection;
    const auto address = std::make_shared<ENetAddress>(ENET_HOST_ANY, static_cast<enet_uint16>(port));
    if (enet_address_set_host_ip(address.get(), host.c_str()) != 0) {
        // Looking up a name can block, so it runs apart. The job shares the address, which
        // therefore outlives a search that is given up.
        const auto lookUp = [=] { enet_address_set_host(address.get(), host.c_str()); };
        const auto patience =
            std::chrono::duration_cast<Clock::duration>(std::chrono::duration<float>(_patience));
        _searches[connection] = {Job::RunApart(lookUp), address, Clock::now() + patience};
    } else if (!Open(connection, *address)) {
        throw Error("too many connections");
    }
    return connection;
}

// Handles at most one search per call; others that are over wait for the next call.
std::optional<int> PacketHost::FollowSearches() {
    const auto isOver = [now = Clock::now()](const auto& each) {
        return each.second.job->IsDone() || now >= each.second.end;
    };
    const auto found = std::ranges::find_if(_searches, isOver);
    if (found == _searches.end()) return std::nullopt;
    // A copy, because the erase destroys the entry.
    const auto [connection, search] = *found;
    _searches.erase(found);
    // The job must be done before the address is read, as it may still be writing it when the time
    // has run out. A failed search leaves ENET_HOST_ANY.
    const bool isFound = search.job->IsDone() && search.address->host != ENET_HOST_ANY;
    return isFound && Open(connection, *search.address) ? std::nullopt : std::optional(connection);
}

/// False when there are too many connections.
bool PacketHost::Open(int connection, const ENetAddress& address) {
    ENetPeer* peer = enet_host_connect(_host, &address, Channels, 0);
    if (peer) Add(connection, peer);
    return peer;
}

void PacketHost::Add(int connection, ENetPeer* peer) {
    SetPatience(peer, _patience);
    _connections[connection] = peer;
    peer->data = reinterpret_cast<void*>(static_cast<intptr_t>(connection));
}

// Works for a connection that is still being searched, too. Without its number the peer reports
// nothing more, while the library still delivers what was queued before it disconnects.
void PacketHost::Close(int connection) {
    _searches.erase(connection);
    ENetPeer* peer = Find(connection);
    if (!peer) return;
    _connections.erase(connection);
    peer->data = nullptr;
    enet_peer_disconnect_later(peer, 0);
}

std::optional<PacketNews> PacketHost::Next() {
    // This ends the validity of the bytes in the previous news.
    DropPacket();
    if (const auto failed = FollowSearches()) return PacketNews{PacketNews::Closed, *failed};
    ENetEvent event;
    while (enet_host_service(_host, &event, 0) > 0) {
        _packet = event.packet;
        // Open has numbered the connections begun here, so a peer without a number comes from
        // outside.
        if (event.type == ENET_EVENT_TYPE_CONNECT && !event.peer->data) Add(++_lastConnection, event.peer);
        const int number = static_cast<int>(NumberOf(event.peer));
        if (number == 0) {  // the connection was closed here
            DropPacket();
            continue;
        }
        switch (event.type) {
            case ENET_EVENT_TYPE_CONNECT:
                // Since frames have different lengths, the network would look bad to the library, and it
                // would hold packets back.
                event.peer->packetThrottleDeceleration = 0;
                return PacketNews{PacketNews::Connected, number};
            case ENET_EVENT_TYPE_RECEIVE:
                return PacketNews{PacketNews::Received, number, {_packet->data, _packet->dataLength}};
            // The other end has closed, fell silent or never answered. The library may use the
            // peer again for another connection, so the pointer must be forgotten.
            default:
                _connections.erase(number);
                event.peer->data = nullptr;
                return PacketNews{PacketNews::Closed, number};
        }
    }
    // Reached once the events have run out, so callers should call Next until it returns none.
    HurryNewcomers();
    return std::nullopt;
}

/// Gives whoever asks for a connection a short time to confirm that he is there. The library would keep his
/// place for half a minute.
void PacketHost::HurryNewcomers() {
    constexpr float LongestGreeting = 3;
    for (ENetPeer& peer : std::span(_host->peers, _host->peerCount))
        if (peer.state == ENET_PEER_STATE_ACKNOWLEDGING_CONNECT)
            SetPatience(&peer, std::min(_patience, LongestGreeting));
}

void PacketHost::DropPacket() {
    if (_packet) enet_packet_destroy(std::exchange(_packet, nullptr));
}

void PacketHost::Send(int connection, std::span<const uint8_t> bytes, Delivery delivery) {
    ENetPeer* peer = Find(connection);
    if (!peer) return;
    const bool isSure = delivery == Delivery::Sure;
    // Without the second flag, the library would send a fast packet reliably when it is too long
    // for one datagram.
    ENetPacket* packet =
        enet_packet_create(bytes.data(), bytes.size(),
                           isSure ? ENET_PACKET_FLAG_RELIABLE : ENET_PACKET_FLAG_UNRELIABLE_FRAGMENT);
    // On success the library owns the packet; otherwise it must be destroyed here. A peer that is
    // not connected yet or any more also refuses it, which is passed over in silence.
    if (enet_peer_send(peer, isSure ? 0 : 1, packet) == 0) return;
    enet_packet_destroy(packet);
    if (bytes.size() > LongestPacket)
        throw Error("a packet of " + std::to_string(bytes.size()) + " bytes is too long");
}

void PacketHost::Flush() { enet_host_flush(_host); }

int PacketHost::RoundTripTime(int connection) const {
    const ENetPeer* peer = Find(connection);
    return peer ? static_cast<int>(peer->roundTripTime) : 0;
}

float PacketHost::Silence(int connection) const {
    const ENetPeer* peer = Find(connection);
    if (!peer || peer->lastReceiveTime == 0) return 0;
    const enet_uint32 now = enet_time_get();  // it goes back when the device's clock is corrected
    // The macro gives the distance in either direction: 4900 and 5000 give 0.1 seconds, where a
    // plain unsigned subtraction would give weeks.
    return static_cast<float>(ENET_TIME_DIFFERENCE(now, peer->lastReceiveTime)) / 1000;
}

// Asks the socket, as the system chooses the port when the options say 0.
int PacketHost::Port() const {
    ENetAddress address{};
    enet_socket_get_address(_host->socket, &address);
    return address.port;
}

int PacketHost::Socket() const { return _host->socket; }

ENetPeer* PacketHost::Find(int connection) const {
    const auto found = _connections.find(connection);
    return found != _connections.end() ? found->second : nullptr;
}

}  // namespace engine
