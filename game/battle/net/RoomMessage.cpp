/*
 * Splits a message into its operation, the first byte, and a view of the rest, whose bytes must
 * outlive the message.
 */
#include "game/battle/net/RoomMessage.h"

#include "engine/core/Error.h"

using namespace engine;

namespace Photon {

RoomMessage::RoomMessage(ByteView bytes) {
    uint8_t operation;
    Protocol::Deserialize(operation, bytes);
    _operation = static_cast<RoomOperation>(operation);
    _content = bytes;
}

void RoomMessage::CheckEnd(ByteView rest) {
    if (!rest.empty()) throw Error("the message has more values than its operation");
}

}  // namespace Photon
