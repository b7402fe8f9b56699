#pragma once

#include "game/battle/matching/RoomSearch.h"
#include "game/battle/net/Room.h"
#include "game/battle/net/RoomResult.h"

namespace Photon {

/// Starts battles, for all pages that offer one. After that, the room decides what happens.
class PhotonHelper {
public:
    /// Searches for a battle with others, for the plane that the player flies or has chosen for a weekly
    /// battle. The stage is what he has won so far in a challenge. An error for modes without other players.
    static engine::Ref<RoomResult> NormalAutoMatch(GameMode gameMode, ActMode actMode, int stage);
    static engine::Ref<RoomResult> AutoMatch(GameMode gameMode, ActMode actMode, const engine::Text& plane,
                                             int stage);
    static engine::Ref<RoomResult> AutoMatch(GameSetupParam gsParam, const MatchParam& match);

    /// Opens a room for the player's team-mates, which nobody else finds. An error for battles that are not
    /// fought against others.
    static engine::Ref<RoomResult> CreateFriendlyBattle(GameMode gameMode);
    /// Joins the room of a team-mate.
    static engine::Ref<RoomResult> JoinFriendlyBattle(GameMode gameMode, const engine::Text& roomName,
                                                      const engine::Text& server, int port);

    /// Starts a battle without other players, with the plane that the player flies. The extra properties
    /// replace those of the same keys. An error for modes of several players.
    static engine::Ref<RoomResult> CreatSinglePlayerRoomForGameMode(
        GameMode gameMode, TerrainName terrainName, const RoomProperties& extraRoomProperties = {});
    static engine::Ref<RoomResult> CreatSinglePlayerRoomForGameMode(
        const GameSetupParam& gsParam, const RoomProperties& extraRoomProperties = {});

    /// The settings of the last room that was asked for; none before the first.
    static const GameSetupParam* TemporaryGameSetupParam() {
        return *_temporaryGameSetupParam ? &**_temporaryGameSetupParam : nullptr;
    }

private:
    static GameSetupParam PrepareFriendlyBattle(GameMode gameMode);
    static void SetPlayerProperties(const GameSetupParam& gsParam, const MatchParam& match = {},
                                    const std::vector<engine::Text>& sqlLobbyFilters = {});
    static RoomOptions SetUpRoomOptions(const GameSetupParam& gsParam, const MatchParam& match = {});
    static engine::Text DrawRoomName(int lowest, int end);

    inline static engine::PerRun<std::optional<GameSetupParam>> _temporaryGameSetupParam;
};

}  // namespace Photon
