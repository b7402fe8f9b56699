#include "game/battle/net/PlaneAgent.h"

#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/net/RoomClient.h"

using namespace engine;
using Photon::GameRoomMgr;
using Photon::RoomClient;

void PlaneAgent::SerializeState(Photon::FieldStream& stream, uint32_t sentAt) {
    const bool isThere = GameRoomMgr::Inst()->IsInBattle() && IsAlive() && Bridge && Bridge->RootObject();
    if (!isThere || stream.IsWriting() == IsMirror()) return;
    State state = stream.IsWriting() ? GetState() : State();
    stream(state.life, state.position, state.angles, state.ping, state.flags);
    const bool isOfThisLife = state.life == static_cast<uint8_t>(DieCount);
    if (!stream.IsWriting() && isOfThisLife) Bridge->SetCoord({state.position, state.angles});
}

PlaneAgent::State PlaneAgent::GetState() const {
    const auto& plane = dynamic_cast<const PlaneBridge&>(*Bridge);
    int flags = 0;
    if (plane.IsActive()) flags |= ActiveFlag;
    if (plane.IsAerobatic()) flags |= AerobaticFlag;
    if (plane.IsSpeedUp()) flags |= SpeedUpFlag;
    return {static_cast<uint8_t>(DieCount), plane.Position(), plane.EulerAngles(),
            RoomClient::Inst()->RoundTripTime(), static_cast<uint8_t>(flags)};
}
