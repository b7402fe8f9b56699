/*
 * Turns numbers, texts and byte blocks into the room's byte format and back. Whole numbers go most
 * significant byte first, floats as their bit pattern, and texts as a 16-bit length followed by
 * their bytes. Writing appends to the target. Reading goes through Take, which moves the source
 * forward, so values must be read in the order in which they were written.
 */
#include "game/battle/net/Protocol.h"

#include <bit>
#include <limits>

#include "engine/core/Error.h"

using namespace engine;

namespace Photon {

void Protocol::WriteWhole(uint32_t value, int width, Bytes& target) {
    // Starts with the highest byte: 258 with a width of 2 becomes 1, 2.
    for (int shift = (width - 1) * 8; shift >= 0; shift -= 8)
        target.push_back(static_cast<uint8_t>(value >> shift));
}

uint32_t Protocol::ReadWhole(int width, ByteView& source) {
    uint32_t value = 0;
    // Each byte pushes the earlier ones up by 8 bits: 1, 2 becomes 1 * 256 + 2 = 258. More than 4
    // bytes would not fit.
    for (const uint8_t byte : Take(static_cast<size_t>(width), source)) value = value << 8 | byte;
    return value;
}

ByteView Protocol::Take(size_t count, ByteView& source) {
    // Checked before anything is taken, so a failed read leaves the source where it was.
    if (count > source.size()) throw Error("what the room has sent ends too early");
    // A view, not a copy: it is valid only as long as the bytes behind the source.
    const ByteView taken = source.first(count);
    source = source.subspan(count);
    return taken;
}

void Protocol::Serialize(int16_t value, Bytes& target) {
    // The unsigned step keeps the bits of negative numbers: -1 is written as two bytes of 255 and
    // read back as -1.
    WriteWhole(static_cast<uint16_t>(value), 2, target);
}
void Protocol::Serialize(int value, Bytes& target) { WriteWhole(static_cast<uint32_t>(value), 4, target); }
void Protocol::Serialize(float value, Bytes& target) {
    WriteWhole(std::bit_cast<uint32_t>(value), 4, target);
}

void Protocol::Serialize(ByteView value, Bytes& target) {
    // The length must fit the signed 16-bit prefix. As this is checked first, a refused value
    // leaves nothing in the target.
    if (value.size() > std::numeric_limits<int16_t>::max())
        throw Error(
            "Strings that exceed a UTF8-encoded byte-length of 32767 (short.MaxValue) are not supported. "
            "Yours "
            "is: " +
            std::to_string(value.size()));
    Serialize(static_cast<int16_t>(value.size()), target);
    target.insert(target.end(), value.begin(), value.end());
}

void Protocol::Serialize(const Text& value, Bytes& target) {
    // The length counts bytes, not characters, so a text with many multi-byte characters reaches
    // the limit sooner.
    Serialize(ByteView(reinterpret_cast<const uint8_t*>(value.Str().data()), value.Size()), target);
}

void Protocol::Deserialize(uint8_t& value, ByteView& source) {
    value = static_cast<uint8_t>(ReadWhole(1, source));
}
void Protocol::Deserialize(int16_t& value, ByteView& source) {
    value = static_cast<int16_t>(ReadWhole(2, source));
}
void Protocol::Deserialize(int& value, ByteView& source) { value = static_cast<int>(ReadWhole(4, source)); }
void Protocol::Deserialize(float& value, ByteView& source) {
    value = std::bit_cast<float>(ReadWhole(4, source));
}

void Protocol::Deserialize(ByteView& value, ByteView& source) {
    int16_t size;
    Deserialize(size, source);
    // Cast to size_t, a negative length would become a huge count.
    if (size < 0) throw Error("the room has sent a text of less than no bytes");
    value = Take(static_cast<size_t>(size), source);
}

void Protocol::Deserialize(Text& value, ByteView& source) {
    ByteView bytes;
    Deserialize(bytes, source);
    // Copies the bytes, so the text outlives the received data, unlike the view read above.
    value = std::string(bytes.begin(), bytes.end());
}

}  // namespace Photon
