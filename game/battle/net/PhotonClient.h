#pragma once

#include "game/battle/net/RoomClient.h"
#include "game/battle/net/RoomResult.h"

namespace Photon {

/// Leads into rooms, with one result for the whole way, and tells things there.
class PhotonClient {
public:
    using Result = engine::Ref<RoomResult>;

    /// Leaves the room in which the player is. When he is connected to another server, this fails, and the
    /// next try succeeds.
    static Result ConnectToPhotonAsync(const engine::Text& serverAddress, int port);

    // Without a name the server chooses one.
    static Result ConnectToPhotonAndCreateRoomAsync(const engine::Text& serverAddress, int port,
                                                    const engine::Text& roomName,
                                                    const RoomOptions& roomOptions,
                                                    const engine::Text& lobby = {});
    static Result CreatRoomAsync(const engine::Text& roomName, const RoomOptions& roomOptions,
                                 const engine::Text& lobby = {});

    /// Tries one to three searches in turn, then makes a room.
    static Result ConnectToPhotonAndJoinRandomOrCreateRoomAsync(
        const engine::Text& serverAddress, int port, const engine::Text& lobby,
        const std::vector<engine::Text>& sqlLobbyFilters, const engine::Text& roomName,
        const RoomOptions& roomOptions);
    static Result JoinRandomRoomAsync(const engine::Text& lobby, const engine::Text& sqlLobbyFilter);

    static Result ConnectToPhotonAndJoinRoomAsync(const engine::Text& serverAddress, int port,
                                                  const engine::Text& roomName);
    /// Into a room that he has left.
    static Result ConnectToPhotonAndRejoinRoomAsync(const engine::Text& serverAddress, int port,
                                                    const engine::Text& roomName);
    /// After the connection was lost: into the room on the last server.
    static Result ReconnectAndRejoinRoomAsync(const engine::Text& roomName);
    static Result JoinRoomAsync(const engine::Text& roomName, bool reJoin);

    static void RaiseEvent(uint8_t eventCode, const engine::Boxed& eventContent);
    static void KickOutPlayer(int actorNr);
};

}  // namespace Photon
