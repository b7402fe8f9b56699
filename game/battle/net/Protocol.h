#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "engine/core/Text.h"

namespace Photon {

using Bytes = std::vector<uint8_t>;
/// Received bytes that are still to be read.
using ByteView = std::span<const uint8_t>;

/// Writes numbers and texts as bytes: the highest byte first, texts in UTF-8 after their length. Reading
/// removes the bytes from the view. When there are too few, it is an error.
class Protocol {
public:
    static void Serialize(uint8_t value, Bytes& target) { target.push_back(value); }
    static void Serialize(int16_t value, Bytes& target);
    static void Serialize(int value, Bytes& target);
    static void Serialize(float value, Bytes& target);
    /// Writes up to 32767 bytes.
    static void Serialize(ByteView value, Bytes& target);
    /// Writes a text. An absent one becomes an empty one.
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
