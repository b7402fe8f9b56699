#pragma once

#include <tuple>

#include "game/battle/net/RoomTable.h"
#include "game/battle/net/RoomValue.h"

namespace Photon {

/// The messages between players' devices and the server of the rooms, with the values that belong to each.
/// Rooms know their players by number.
enum class RoomOperation : uint8_t {
    // Requests of a device.
    LogIn,           // user id, version of the game, signature of the server's number: the first one
    Introduce,       // the player's name and properties in the next room
    CreateRoom,      // name, number of players, visible, open, empty time, player time, properties, lobby,
                     // properties by which strangers search
    JoinRoom,        // name, whether the player returns
    JoinRandomRoom,  // lobby, filter
    LeaveRoom,

    // Answers.
    Greet,  // a number that the player's device has to sign; it comes first, without a request
    LoggedIn,
    Refused,   // the reason; the connection ends
    Failed,    // the request, error code, message
    Entering,  // name, number of players, visible, open, properties, number of the player and of the master;
               // then come all players
    Entered,   // whether the player has created the room
    Left,      // also when the player is sent away

    // News of a room.
    Player,            // number, name, inactive, properties: a player has come, perhaps again
    PlayerLeft,        // number, whether he may come back
    PlayerProperties,  // number, all properties; a device leaves out the number, which is its player's
    RoomProperties,    // whether players may still come, changed properties

    // What players and the server tell in a room.
    Event,   // code, content, the sender's number; a device leaves it out
    States,  // see UnitStates

    Clock  // the device's clock in milliseconds; the answer adds the server's
};

/// A RoomOperation with its values as bytes.
class RoomMessage {
public:
    template <class... Values>
    static Bytes Write(RoomOperation operation, const Values&... values) {
        Bytes bytes{static_cast<uint8_t>(operation)};
        (RoomValue::Write(values, bytes), ...);
        return bytes;
    }

    /// Reads a message that has arrived; an empty one is an error.
    explicit RoomMessage(ByteView bytes);

    RoomOperation Operation() const { return _operation; }
    ByteView Content() const { return _content; }
    /// Reads the values. More, fewer or other ones are an error:
    /// `const auto [number, name] = message.Read<int, Text>();`
    template <class... Values>
    std::tuple<Values...> Read() const {
        ByteView rest = _content;
        std::tuple<Values...> values{Take<Values>(rest)...};
        CheckEnd(rest);
        return values;
    }

private:
    template <class T>
    static T Take(ByteView& source) {
        engine::Boxed value = RoomValue::Take(source);
        if constexpr (std::is_same_v<T, engine::Boxed>)
            return value;
        else if constexpr (std::is_same_v<T, engine::Text>)
            return value.IsNone() ? engine::Text() : value.As<T>();
        else
            return value.As<T>();
    }
    static void CheckEnd(ByteView rest);

    RoomOperation _operation;
    ByteView _content;
};

}  // namespace Photon
