/*
 * Writes and reads packets of unit states. Begin writes the operation byte and the time, and Add
 * appends pairs of number and state. The reader expects the content without the operation byte:
 * its constructor takes the time, and Next eats pairs until nothing is left.
 */
#include "game/battle/net/UnitStates.h"

#include "game/battle/net/RoomMessage.h"
#include "game/battle/net/Unit.h"

namespace Photon {
namespace {

constexpr int IdsPerPlayer = 10'000;

}  // namespace

int UnitStates::ViewId(int actorNr) {
    // Player 3 gets 30001, which DriverNr divides back to 3. Other units keep their own number.
    return Unit::IsVirtual(actorNr) ? actorNr : actorNr * IdsPerPlayer + 1;
}

int UnitStates::DriverNr(int viewId, int masterActorNr) {
    return viewId < IdsPerPlayer ? masterActorNr : viewId / IdsPerPlayer;
}

void UnitStates::Begin(uint32_t sentAt, Bytes& packet) {
    // Replaces whatever the buffer held, so one buffer can serve many packets.
    packet.assign(1, static_cast<uint8_t>(RoomOperation::States));
    Protocol::Serialize(static_cast<int>(sentAt), packet);
}

void UnitStates::Add(int viewId, ByteView state, Bytes& packet) {
    Protocol::Serialize(viewId, packet);
    Protocol::Serialize(state, packet);
}

UnitStates::UnitStates(ByteView content) : _rest(content) {
    int sentAt;
    Protocol::Deserialize(sentAt, _rest);
    _sentAt = static_cast<uint32_t>(sentAt);
}

bool UnitStates::Next(int& viewId, ByteView& state) {
    if (_rest.empty()) return false;
    Protocol::Deserialize(viewId, _rest);
    Protocol::Deserialize(state, _rest);
    return true;
}

}  // namespace Photon
