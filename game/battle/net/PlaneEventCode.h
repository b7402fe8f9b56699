/*
 * Gives the room's events their numbers and tells which of them are reserved for the server.
 * PhotonPluginServer uses the same numbers when it answers offline, so both kinds of room reach
 * the game by the same codes. The number is what travels, so a constant may be renamed here but
 * not renumbered without the server.
 */
#pragma once

#include <cstdint>

namespace Photon {

/// The events of a room. Servers know them by number.
class PlaneEventCode {
public:
    static constexpr uint8_t PlayerJoinBattlefiled = 0;
    static constexpr uint8_t PlayerLeaveBattlefiled = 1;
    // Offline, this is the first event after joining; it brings a list with one PlayerGameData.
    static constexpr uint8_t PlayerJoinGame = 2;
    static constexpr uint8_t PlayerLeaveGameBeforStart = 3;
    static constexpr uint8_t ChangeOpinion = 4;
    // Sent by the player. The offline server answers it with UnitJoinBattlefield.
    static constexpr uint8_t ChangeSceneState = 5;
    static constexpr uint8_t KickoutPlayer = 6;
    static constexpr uint8_t LoadingSceneUnloaded = 7;
    static constexpr uint8_t UpdateBattleState = 11;
    static constexpr uint8_t UpdateDamageContent = 12;
    static constexpr uint8_t UpdatePlayerGameState = 14;
    // The offline server sends a table with the terrain's name along with it, read from the room's
    // properties.
    static constexpr uint8_t StartLoadBattlefield = 15;
    static constexpr uint8_t BeforStartLoadBattlefield = 16;
    static constexpr uint8_t PlayerDie = 18;
    static constexpr uint8_t ReviveNow = 19;
    // Its content is a list of tables, one for each unit; offline the list is empty.
    static constexpr uint8_t UnitJoinBattlefield = 20;
    static constexpr uint8_t RoundOver = 22;
    static constexpr uint8_t NextRound = 23;
    static constexpr uint8_t EnteringOvertime = 30;
    // This and the two firing events below are not reserved for the server, so IsServersOnly gives
    // false for them.
    static constexpr uint8_t ApplyDamage = 47;
    static constexpr uint8_t CannonFire = 48;
    static constexpr uint8_t MissileFire = 49;
    static constexpr uint8_t SyncTime = 50;
    static constexpr uint8_t SpeedUp = 52;
    static constexpr uint8_t Aerobatics = 53;
    static constexpr uint8_t EventResponse = 54;
    static constexpr uint8_t SetMissileTargetNull = 55;
    static constexpr uint8_t Broadcast = 60;
    static constexpr uint8_t BroadcastDelay = 62;
    static constexpr uint8_t UpdateBattlefieldInfo = 63;
    static constexpr uint8_t FetchTimestampAdvance = 98;
    static constexpr uint8_t FetchTimestamp = 99;
    static constexpr uint8_t GameOver = 100;
    static constexpr uint8_t GiveUp = 101;
    static constexpr uint8_t Rematch = 102;
    static constexpr uint8_t ChangeMasterClient = 103;
    // The codes have gaps and must fit into 8 bits, so a new one can be at most 255.
    static constexpr uint8_t Debug = 150;

    /// Whether only the server may send the event.
    static constexpr bool IsServersOnly(uint8_t code) {
        // A new event of the server has to be added to this list, as nothing else marks it.
        // SyncTime (50) gives true, CannonFire (48) gives false.
        switch (code) {
            case PlayerJoinBattlefiled:
            case PlayerLeaveBattlefiled:
            case PlayerJoinGame:
            case PlayerLeaveGameBeforStart:
            case UpdateBattleState:
            case UpdateDamageContent:
            case UpdatePlayerGameState:
            case StartLoadBattlefield:
            case BeforStartLoadBattlefield:
            case UnitJoinBattlefield:
            case RoundOver:
            case NextRound:
            case EnteringOvertime:
            case SyncTime:
            case EventResponse:
            case UpdateBattlefieldInfo:
            case FetchTimestampAdvance:
            case FetchTimestamp:
            case GameOver:
            case ChangeMasterClient:
                return true;
            default:
                // Numbers without a constant end here too, so false does not mean that the code is
                // known.
                return false;
        }
    }
};

}  // namespace Photon
