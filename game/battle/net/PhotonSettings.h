#pragma once

#include "engine/scene/Component.h"
#include "game/battle/net/PhotonParams.h"

/// Chooses how often units' states travel, by how long their way is.
class PhotonSettings : public engine::Component {
public:
    void OnCreated() override;

    /// Times a second. The ping is in milliseconds.
    static int GetSendRateOnSerialize(int ping, const PhotonParams& params);

private:
    void CheckNetworkHealth();
    void UpdatePhotonParam() const;

    int _sendRateOnSerialize = 10;
};
