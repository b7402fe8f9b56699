/*
 * Adapts the rate at which states are serialized to the measured round trip. OnCreated applies the
 * starting rate, and CheckNetworkHealth later replaces it, but only inside a room.
 */
#include "game/battle/net/PhotonSettings.h"

#include "game/battle/net/RoomClient.h"

using Photon::RoomClient;

void PhotonSettings::OnCreated() {
    UpdatePhotonParam();
    CallLater({this, &PhotonSettings::CheckNetworkHealth}, 1, 1);
}

void PhotonSettings::CheckNetworkHealth() {
    const auto client = RoomClient::Inst();
    if (!client->IsInRoom()) return;
    _sendRateOnSerialize = GetSendRateOnSerialize(client->RoundTripTime(), PhotonParams::Inst());
    UpdatePhotonParam();
}

void PhotonSettings::UpdatePhotonParam() const {
    const auto client = RoomClient::Inst();
    client->SerializeRate = _sendRateOnSerialize;
    client->SendRate = PhotonParams::Inst().SendRate;
}

int PhotonSettings::GetSendRateOnSerialize(int ping, const PhotonParams& params) {
    int rate = params.MaxSendRateSerialize;
    // The table need not be sorted, as each entry is looked at. A ping longer than all entries
    // keeps the maximum rate.
    for (const auto& [longest, its] : params.SendRateSerializeOfPing)
        if (longest >= ping) rate = std::min(rate, its);
    return rate;
}
