#include "game/battle/net/PhotonSettings.h"

int PhotonSettings::GetSendRateOnSerialize(int ping, const PhotonParams& params) {
    int rate = params.MaxSendRateSerialize;
    for (const auto& [longest, its] : params.SendRateSerializeOfPing)
        if (longest >= ping) rate = std::min(rate, its);
    return rate;
}
