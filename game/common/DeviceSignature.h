#pragma once

#include "engine/core/Text.h"

/// Proves to a server that a message comes from a certain device. Only these two know the device's secret.
class DeviceSignature {
public:
    // Each kind has signatures of its own, so that a server of rooms can't have the player's requests signed.

    /// For the requests that a device sends together, as they are sent.
    static engine::Text OfBatch(const engine::Text& secret, const engine::Text& data);
    /// For the number with which a server of rooms asks who the player is.
    static engine::Text OfRoomNumber(const engine::Text& secret, const engine::Text& number);
};
