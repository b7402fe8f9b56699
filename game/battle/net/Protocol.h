#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "engine/core/Text.h"

namespace Photon {

using Bytes = std::vector<uint8_t>;
/// Bytes that have arrived, from the next one to be read to the last.
using ByteView = std::span<const uint8_t>;

/// Numbers and texts as bytes: the highest byte first, texts in UTF-8 behind their length. Reading takes the
/// bytes from the view; more than there are is an error.
class Protocol {
public:
    static void Serialize(uint8_t value, Bytes& target) { target.push_back(value); }
    static void Serialize(int16_t value, Bytes& target);
    static void Serialize(int value, Bytes& target);
    static void Serialize(float value, Bytes& target);
    /// Up to 32767 bytes.
    static void Serialize(ByteView value, Bytes& target);
    /// An absent text becomes an empty one.
    static void Serialize(const engine::Text& value, Bytes& target);

    static void Deserialize(uint8_t& value, ByteView& source);
    static void Deserialize(int16_t& value, ByteView& source);
    static void Deserialize(int& value, ByteView& source);
    static void Deserialize(float& value, ByteView& source);
    static void Deserialize(ByteView& value, ByteView& source);
    static void Deserialize(engine::Text& value, ByteView& source);

private:
    static ByteView Take(size_t count, ByteView& source);
    static void WriteWhole(uint32_t value, int width, Bytes& target);
    static uint32_t ReadWhole(int width, ByteView& source);
};

}  // namespace Photon
