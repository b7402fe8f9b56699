/*
 * Gives a new connection a number to sign, a time by which to log in, and an allowance for its
 * messages. The allowance grows with time, and each message takes from it.
 */
#include "localserver/DeviceLogin.h"

#include "engine/core/Error.h"
#include "engine/data/Format.h"
#include "engine/scene/Time.h"
#include "game/common/Identifys.h"

using namespace engine;

namespace {

/// The limit for a message, in bytes.
constexpr size_t LongestMessage = 16 * 1024;
constexpr double BytesPerCount = 256;
/// Seconds within which a device has to log in.
constexpr double Shyness = 5;

}  // namespace

DeviceLogin::DeviceLogin(double mostPerSecond)
    : _number(Identifys::NewUuid()),
      _mostPerSecond(mostPerSecond),
      _allowance(mostPerSecond),
      _connectedAt(Time::SinceStart()),
      _lastHeard(_connectedAt) {}

bool DeviceLogin::IsOverdue() const { return Time::SinceStart() > _connectedAt + Shyness; }

void DeviceLogin::CheckAmount(size_t bytes) {
    if (bytes > LongestMessage) throw Error(Format("a message of {0} bytes is too long", bytes));
    const double now = Time::SinceStart();
    // Adds what the time since the last message has earned, but never above one second's worth, so
    // a long silence can't be saved up for a flood.
    _allowance =
        std::min(_allowance + (now - std::exchange(_lastHeard, now)) * _mostPerSecond, _mostPerSecond);
    // A message of 512 bytes costs 1 + 512 / 256 = 3.
    _allowance -= 1 + static_cast<double>(bytes) / BytesPerCount;
    if (_allowance < 0) throw Error("the device sends too many messages");
}
