#pragma once

namespace Photon {

/// How times of the room's clock travel: as milliseconds that begin anew every 49 days. So only the
/// difference to another time says anything.
class RoomClock {
public:
    static int ToMilliseconds(double seconds);
    /// Of all times with these milliseconds the one that is closest to `time`, in seconds.
    static double ClosestTo(double time, int milliseconds);
};

}  // namespace Photon
