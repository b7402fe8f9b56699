#pragma once

#include "game/battle/net/RoomClient.h"
#include "game/battle/net/RoomResult.h"

namespace Photon {

/// Connects to servers and enters rooms, with one result for the whole way, and sends events there.
class PhotonClient {
public:
    using Result = engine::Ref<RoomResult>;

    /// Connects to the server, and leaves the present room for that. While the player is connected to another
    /// server, this fails, but the next try succeeds.
    static Result ConnectToPhotonAsync(const engine::Text& serverAddress, int port);

    // Without a name the server chooses one.
    static Result ConnectToPhotonAndCreateRoomAsync(const engine::Text& serverAddress, int port,
                                                    const engine::Text& roomName,
                                                    const RoomOptions& roomOptions,
                                                    const engine::Text& lobby = {});
    static Result CreatRoomAsync(const engine::Text& roomName, const RoomOptions& roomOptions,
                                 const engine::Text& lobby = {});

    /// Tries one to three searches in turn, and creates a room when none succeeds.
    static Result ConnectToPhotonAndJoinRandomOrCreateRoomAsync(
        const engine::Text& serverAddress, int port, const engine::Text& lobby,
        const std::vector<engine::Text>& sqlLobbyFilters, const engine::Text& roomName,
        const RoomOptions& roomOptions);
    static Result JoinRandomRoomAsync(const engine::Text& lobby, const engine::Text& sqlLobbyFilter);

    static Result ConnectToPhotonAndJoinRoomAsync(const engine::Text& serverAddress, int port,
                                                  const engine::Text& roomName);
    /// Returns to a room that the player has left.
    static Result ConnectToPhotonAndRejoinRoomAsync(const engine::Text& serverAddress, int port,
                                                    const engine::Text& roomName);
    /// Returns to a room on the last server, after the connection was lost.
    static Result ReconnectAndRejoinRoomAsync(const engine::Text& roomName);
    static Result JoinRoomAsync(const engine::Text& roomName, bool reJoin);

    static void RaiseEvent(uint8_t eventCode, const engine::Boxed& eventContent);
    /// Sends a team-mate away whom the player has invited. For scripts.
    static void KickOutPlayer(int actorNr);
};

}  // namespace Photon
