#pragma once

#include "engine/core/Text.h"

/// A device that has connected to a server of packets. It has to prove whose it is, and may not send more
/// than the game does.
class DeviceLogin {
public:
    /// `mostPerSecond` is for short messages; long ones count as several.
    explicit DeviceLogin(double mostPerSecond);

    /// The number that the device has to sign.
    const engine::Text& Number() const { return _number; }
    /// Whether the device should have logged in by now.
    bool IsOverdue() const;
    /// It is an error when the device sends more than it may.
    void CheckAmount(size_t bytes);

private:
    engine::Text _number;
    double _mostPerSecond;
    double _allowance;  // how many more messages it may send now
    double _connectedAt, _lastHeard;
};
