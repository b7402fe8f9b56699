/*
 * Converts between the room's clock in seconds and 32-bit milliseconds that wrap around.
 */
#include "game/battle/net/RoomClock.h"

#include <cmath>
#include <cstdint>

namespace Photon {

int RoomClock::ToMilliseconds(double seconds) {
    return static_cast<int>(static_cast<int64_t>(std::floor(seconds * 1000)));
}

double RoomClock::ClosestTo(double time, int milliseconds) {
    // Unsigned subtraction wraps, which gives the shorter way round: from -1 to 5 it is 6.
    const auto difference = static_cast<uint32_t>(milliseconds) - static_cast<uint32_t>(ToMilliseconds(time));
    return (std::floor(time * 1000) + static_cast<int>(difference)) / 1000;
}

}  // namespace Photon
