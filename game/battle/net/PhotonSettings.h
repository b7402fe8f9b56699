#pragma once

#include "engine/scene/Component.h"
#include "game/battle/net/PhotonParams.h"

/// Chooses how often the states of units are sent, by the connection's round trip.
class PhotonSettings : public engine::Component {
public:
    void OnCreated() override;

    /// How many times a second states are sent. The ping is in milliseconds.
    static int GetSendRateOnSerialize(int ping, const PhotonParams& params);

private:
    void CheckNetworkHealth();
    void UpdatePhotonParam() const;

    int _sendRateOnSerialize = 10;
};
