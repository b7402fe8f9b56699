/*
 * Signs messages with HMAC under the device's secret; "7" is signed as "batch 7" or "room 7".
 */
#include "game/common/DeviceSignature.h"

#include "engine/system/Digest.h"
#include "engine/system/Encoding.h"

using namespace engine;

Text DeviceSignature::OfBatch(const Text& secret, const Text& data) {
    return ToHex(Hmac(secret, "batch " + data.Str()));
}

Text DeviceSignature::OfRoomNumber(const Text& secret, const Text& number) {
    return ToHex(Hmac(secret, "room " + number.Str()));
}
